using System.Globalization;
using fashion;
using Lantern;

namespace LogicLibrary;

/// <summary>Requests and answers of the tabs with looks, and the red points of those tabs.</summary>
public sealed class FashionSurfacePanelLogic : ModelBase
{
    public const string systemName = "fashion";
    public const int msgId_1 = 100;
    public const int msgId_2 = 101;
    public const int msgId_3 = 102;
    public const int msgId_4 = 105;
    public const int msgId_5 = 106;

    public const string FashionSurfacePanel_ResPartInfo = "FashionSurfacePanel_ResPartInfo";
    public const string FashionSurfacePanel_ResRedPointInfo = "FashionSurfacePanel_ResRedPointInfo";
    public const string FashionSurfacePanel_UpdateFashionInfo = "FashionSurfacePanel_UpdateFashionInfo";
    public const string FashionSurfacePanel_ResFashionActAllAttr = "FashionSurfacePanel_ResFashionActAllAttr";
    public const string FashionSurfacePanel_RefreshFashionInfoStars = "FashionSurfacePanel_RefreshFashionInfoStars";

    private const int NoStars = -1;

    /// <summary>The tabs show by themselves what has come.</summary>
    private static readonly string[] Tabs =
        ["fashionsurfacepanel", "fashionchibangpanel", "fashionzuoqipanel", "fashiontouxiangpanel", "fashionliaotianpanel"];

    /// <summary>Every red point of a tab that was ever told.</summary>
    public readonly List<int> allMenuRedPointId = [];

    public readonly Dictionary<int, int> allMenuRedPoints = [];

    /// <summary>Hundredths of a percent as a text: 1234 is 12.34%.</summary>
    public static string AttrValueGetPercent(long attrValue, int decimalPlaces) =>
        (attrValue / 100f).ToString(decimalPlaces switch { 2 => "0.00", 1 => "0.0", _ => "0" }, CultureInfo.InvariantCulture) + "%";

    /// <summary>Sends nothing when a value that the request needs is no number.</summary>
    public void SendMsg(int msgId, object? param1 = null, object? param2 = null)
    {
        if (msgId == msgId_4) ToServer.fashion.AttributesOfAllActiveLooks();
        if (!int.TryParse(param1?.ToString(), out var first)) return;
        switch (msgId)
        {
            case msgId_1 when int.TryParse(param2?.ToString(), out var second):
                ToServer.fashion.LooksOfTab(new() { nType = first, nParam1 = second });
                break;
            case msgId_2:
                LoggerHelper.Debug($"时装界面红点==请求数据=={first}");
                ToServer.fashion.RedPointsOfFashionPages(new() { nType = first });
                break;
            case msgId_3: ToServer.fashion.ActivateWearOrTakeOffLook(new() { nFashionID = first }); break;
            case msgId_5: ToServer.fashion.RaiseLookByOneStar(new() { nFashionID = first }); break;
        }
    }

    public void ResHuanHuaZhuangBanInfo(S_C_ResHuanHuaZhuangBanInfo? record) =>
        MsgDispatch.SendMsg(FashionSurfacePanel_ResPartInfo, record);

    public void UpdateFashionInfo(S_C_UpdateFashionInfo? record) => MsgDispatch.SendMsg(FashionSurfacePanel_UpdateFashionInfo, record);

    public void ResFashionActAllAttr(S_C_ResFashionActAllAttr? record) =>
        MsgDispatch.SendMsg(FashionSurfacePanel_ResFashionActAllAttr, record);

    public void ResRedPointInfo(S_C_ResRedPointInfo? record)
    {
        foreach (var point in record?.redPointList ?? [])
        {
            if (JsonDB.Get_fashionpartDB(point.nID) is not { _redPointId: var id }) continue;
            allMenuRedPoints[id] = point.nRPNum;
            if (id > 0 && !allMenuRedPointId.Contains(id)) allMenuRedPointId.Add(id);
        }
        MsgDispatch.SendMsg(LocalMsgType.FRESH_RED_POINT);
    }

    /// <summary>With no tab open, a look that has come is celebrated.</summary>
    public void RefreshFashionInfoStars(S_C_FashionInfo? record)
    {
        if (record is null) return;
        MsgDispatch.SendMsg(FashionSurfacePanel_RefreshFashionInfoStars, record);
        if (record.FashionList is not [{ nStar: not NoStars } first, ..] || Array.Exists(Tabs, tab => Scene.Find(tab))) return;
        if (JsonDB.Get_fashionsystemDB(first.nFashionID) is not { } look) return;
        LoggerHelper.Debug("体验特效");
        SystemOpenUtil.OpenPanel(Functions.Presentation, new UnlockParam { configID = look._unlock_id });
    }

    public bool IsMenuRedPoint(int id) => allMenuRedPointId.Contains(id);

    public bool GetFashionMenuRedPointState(int redPointId) => allMenuRedPoints.GetValueOrDefault(redPointId) > 0;
}
