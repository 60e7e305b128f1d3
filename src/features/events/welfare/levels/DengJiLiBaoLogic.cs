using djlb;
using Lantern;

namespace LogicLibrary;

/// <summary>Shows every gift for a level, and asks for the one that is tapped.</summary>
public sealed class DengJiLiBaoLogic
{
    private const int mWindowid = 51;
    private const string luaName = "djlb";
    private const int All = 1, One = 2;
    private const int Ready = 0, Ahead = 1, Claimed = 2;

    private readonly HostMessages<DengJiLiBaoData> host;
    private readonly Dictionary<int, int> states = [];

    public DengJiLiBaoLogic()
    {
        host = new("DengJiLiBao", Awake);
        host.Hear("Start", _ =>
        {
            Show();
            SendLuaMsg(100, "");
        });
        host.Listen("Button_Click", button =>
        {
            if (button is Node node) Claim(QXUtil.ParseInt(node.Name));
        });
    }

    public DengJiLiBaoData? DengJiLiBao => host.Host;

    public LevelStateInfo? allinfo { get; private set; }

    public List<DengjilibaoItemPrefabData> caCheItems { get; private set; } = [];

    public static void SendLuaMsg(int msgid, string data) => My.Session.LuaMsg(luaName, msgid, data);

    /// <summary>For scripts.</summary>
    public void SetRightItem() { }

    private static void Claim(int id) => SendLuaMsg(101, id.ToString());

    private void Awake(DengJiLiBaoData page)
    {
        page.ListenRecord<LevelStateInfo>(mWindowid, All, info =>
        {
            allinfo = info;
            foreach (var entry in info.vecStateInfo) states[entry.nID] = entry.nState;
            Show();
        });
        page.ListenRecord<OneLevelStateInfo>(mWindowid, One, entry =>
        {
            states[entry.nID] = entry.nState;
            Show();
        });
    }

    private void Show()
    {
        if (DengJiLiBao is not { Destroyed: false } page) return;
        var gifts = JsonDB.level_rewardDBDict.Values.Select(Describe);
        caCheItems = GiftList.Fill<DengjilibaoItemPrefabData>(page.grid, page.mObjPrefab, gifts, Claim);
    }

    private ListedGift Describe(level_rewardDB row)
    {
        var state = states.GetValueOrDefault(row._id, Ahead) switch
        {
            Ready => RewardState.Ready,
            Claimed => RewardState.Claimed,
            _ => RewardState.Waiting,
        };
        var title = Global.GetTip("FULI_LEVEL", Global.GetTotalLevelString(row._level, true, false, false));
        return new(row._id, title, row._reward, state, Level: row._level);
    }
}
