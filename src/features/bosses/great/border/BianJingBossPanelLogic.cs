using BorderBoss;
using Lantern;

namespace LogicLibrary;

/// <summary>Asks for the border bosses and hands on what the server says of them. Those that it leaves out are added as unknown.</summary>
public sealed class BianJingBossPanelLogic : ModelBase
{
    public const string InitPanelInfo = "BjingBoss_InitPanelInfo";
    public const string ClickBossItemBg = "BjingBoss_ClickBossItemBg";
    public const string RefreshPanelInfo = "BjingBoss_RefreshPanelInfo";

    public const int Show = 100, Go = 101;

    private const int Unknown = -1;

    /// <summary>For scripts: the list itself travels on the bus.</summary>
    public readonly List<sBorderBossInfo> borderBossDataInfoList = [];

    public List<sBorderBossInfo> GetBorderBossList => borderBossDataInfoList;

    /// <param name="param">100 asks for the list; 101 and a boss leads to it.</param>
    public void SendMsg(object? param)
    {
        var texts = (param as System.Collections.IEnumerable)?.Cast<object?>().Select(part => part?.ToString()).ToArray() ?? [];
        if (!int.TryParse(texts.FirstOrDefault(), out var operation)) return;
        if (operation == Show)
        {
            MyDebugLog("请求边境Boss列表");
            ToServer.BorderBoss.StatesOfBorderBosses();
        }
        else if (operation == Go && int.TryParse(texts.ElementAtOrDefault(1), out var boss))
        {
            MyDebugLog("请求前往边境boss==nBorderBossID-->" + boss);
            ToServer.BorderBoss.GoToBorderBoss(new() { nBorderBossID = boss });
        }
    }

    public void Receive_BroderBossInfo(Msg_S2C_Notify_BroderBossInfo? stream)
    {
        if (stream is null) MyDebugLog("数据返回==边境Boss全部信息==数据为空");
        var list = stream ?? new();
        foreach (var boss in list.BroderBossInfo) MyDebugLog("Boss状态-->" + boss.nState);
        var told = list.BroderBossInfo.Select(boss => boss.nBorderBossID).ToHashSet();
        list.BroderBossInfo.AddRange(InitBossListInfo().Where(boss => !told.Contains(boss.nBorderBossID)));
        MyDebugLog("数据返回==边境Boss全部信息==DataCount-->" + list.BroderBossInfo.Count);
        MsgDispatch.SendMsg(InitPanelInfo, list);
        foreach (var boss in list.BroderBossInfo) MyDebugLog("数据返回==边境Boss全部信息==BossId-->" + boss.nBorderBossID);
    }

    public IEnumerable<sBorderBossInfo> InitBossListInfo() => JsonDB.BorderBossDBDict.Values.Select(row => new sBorderBossInfo
    {
        nId = row._boss_id, nBorderBossID = row._boss_id, nState = Unknown, sKillCountryName = "", sKillPlayerName = "",
        sKillPlayerCountryId = 0,
    });

    public BorderBossDB? GetGetBorderBossDbFromBossId(int bossId) =>
        JsonDB.BorderBossDBDict.Values.FirstOrDefault(row => row._boss_id == bossId);

    public BorderBossDB? GetBorderBossDB(int key) => JsonDB.Get_BorderBossDB(key);

    public mapinfoDB? GetMapinfoDB(string mapId) => JsonDB.Get_mapinfoDB(mapId);

    public buff_msgDB? GetBuffMsgDB(int buffId) => JsonDB.Get_buff_msgDB(buffId);

    public string GetCountryName(int countryId) => Global.GetCountryName(countryId.ToString());

    public void MyDebugLog(string text) => LoggerHelper.Debug("边境Boss" + text);

    public void MyDebugError(string text) => LoggerHelper.Error("边境Boss" + text);
}
