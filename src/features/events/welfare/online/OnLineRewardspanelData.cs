using OnLineReward;

namespace Lantern;

/// <summary>The gifts for time online, with the time that each still takes.</summary>
public sealed partial class OnLineRewardspanelData : Component
{
    private const int Window = 56, All = 1;
    private const int Claimed = 2, Counting = 3;
    private const int Page = 3;

    public List<OnLineItemPrefabData> caCheItems { get; private set; } = [];

    public Msg_S2C_OnLine_SendOnLineRewardAllInfo? info { get; private set; }

    public static void SendLuaMsg(int msgid, string text) => My.Session.LuaMsg("OnLineReward", msgid, text);

    protected override void OnCreate()
    {
        this.ListenRecord<Msg_S2C_OnLine_SendOnLineRewardAllInfo>(Window, All, news =>
        {
            info = news;
            Show();
        });
        // The clocks stand still on a hidden page.
        this.Listen<int>(FuLiPanelLogic.FULIPANELDATA_LEFT_CLICK, page =>
        {
            if (page == Page) SendLuaMsg(100, "");
        });
    }

    protected override void OnFirstFrame() => Show();

    private void Show()
    {
        var states = (info?.OnLineRewardAllInfo ?? []).GroupBy(entry => entry.nIndex).ToDictionary(same => same.Key, same => same.Last());
        var gifts = JsonDB.online_rewardDBDict.Values.Select(row => Describe(row, states.GetValueOrDefault(row._id)));
        caCheItems = GiftList.Fill<OnLineItemPrefabData>(m_Grid, OnLineItemPrefab_pref, gifts, id => SendLuaMsg(101, id.ToString()));
    }

    private static ListedGift Describe(online_rewardDB row, sOnLineRewardInfo? entry)
    {
        var title = Global.GetTip("O_L_R_D_11395", row._time / 60);
        return (entry?.nState ?? Counting) switch
        {
            Counting => new(row._id, title, row._reward, RewardState.Waiting, Seconds: entry?.nCountTime ?? 0),
            Claimed => new(row._id, title, row._reward, RewardState.Claimed),
            _ => new(row._id, title, row._reward, RewardState.Ready),
        };
    }
}

/// <summary>The mark of a row in there.</summary>
public sealed class OnLineItemPrefabData : GiftRowData;
