using DiGongGuaJi;
using Lantern;

namespace LogicLibrary;

/// <summary>The caves in which one hunts at leisure, and the incense that makes it pay more.</summary>
public sealed partial class PlaceHangUpPanelLogic : ModelBase
{
    public const string updatePanelMultExpData = "UpdatePanelMultExpData";

    private const string System = "DiGongGuaJi";
    private const int PanelData = 100, Transfer = 101, Freeze = 102;

    /// <summary>The clock beside the little map is that of all dungeons.</summary>
    private const int DungeonCountdown = 204;

    public static PlaceHangUpPanelLogic Instance => ModelManager.Instance.Get<PlaceHangUpPanelLogic>();

    public void GetPanelData(S_C_PanelData? data) => Tell(data?.multExpInfo);

    public void UpdateMultExpInfo(S_C_UpdateMultExpInfo? data) => Tell(data?.multExpInfo);

    public void CopyCountdown(S_C_CopyCountdown? data)
    {
        if (data is null) return;
        Global.mInterClient.OrNull()?.dispatchMsg(DungeonCountdown, new Dictionary<string, object?> { ["limittime"] = data.nRemainTime });
    }

    public void SendMsg(int id, object? param1, object? param2)
    {
        if (id is PanelData or Freeze) Global.SendLuaMsg(System, id, "");
        if (id != Transfer || !int.TryParse(param1?.ToString(), out var layer) || !int.TryParse(param2?.ToString(), out var spot)) return;
        LoggerHelper.Debug($"地宫挂机==前往=={layer}==层==怪物编号{spot}");
        ToServer.DiGongGuaJi.GoToMonsterSpotOfLayer(new() { nLayer = layer, nMonIndex = spot });
    }

    public void MyDebugLog(string content) => LoggerHelper.Debug("地宫挂机==" + content);

    public void MyDebugError(string content) => LoggerHelper.Error("地宫挂机==" + content);

    private static void Tell(MultExpNode? bonus)
    {
        if (bonus is not null) MsgDispatch.SendMsg(updatePanelMultExpData, bonus, true);
    }
}
