using Lantern;

namespace LogicLibrary;

/// <summary>Crusade orders: what both of their panels ask of the server, and what they hear.</summary>
public sealed class SyntheticPanelLogic : ModelBase
{
    public const string RefreshShowInfo = "RefreshShowInfo";
    public const string RefreshShow = "RefreshShow";
    public const string SyntheticRefresh = "SyntheticRefresh";

    private const int Use = 100, Merge = 200, Ask = 300;

    public static void MyDebugLog(string text) => LoggerHelper.Debug("强敌讨伐令页面==" + text);

    public static void MyDebugError(string text) => LoggerHelper.Error("强敌讨伐令页面==" + text);

    /// <summary>The recipe that makes the next order out of this one.</summary>
    public static FusionSystemDB? GetFusionItemData(int id) =>
        JsonDB.FusionSystemDBDict.Values.FirstOrDefault(row => row._mergeID == id + 1);

    /// <summary>Sends nothing when a value is missing or no number.</summary>
    public void SendMsg(int id, object? param1 = null, object? param2 = null)
    {
        if (id == Ask)
        {
            ToServer.TaskQdtf.CrusadeOrderPanel();
            return;
        }
        if (!int.TryParse(param1?.ToString(), out var item) || !int.TryParse(param2?.ToString(), out var count)) return;
        if (id == Merge) ToServer.TaskQdtf.ComposeCrusadeOrders(new() { nCompositeId = item, nNum = count });
        else if (id == Use) ToServer.TaskQdtf.UseCrusadeOrders(new() { taoFaLingId = item, nNum = count });
    }

    public void PanelDataBack(TaskQdtf.S_C_PanelData? data)
    {
        if (data is not null) MsgDispatch.SendMsg(RefreshShowInfo, data);
    }

    public void SyntheticResultBack(Fusionsystem.Fusionsystem? result)
    {
        MsgDispatch.SendMsg(RefreshShow, result);
        if (result?.windowparam == 1) MsgDispatch.SendMsg(SyntheticRefresh, null);
    }
}
