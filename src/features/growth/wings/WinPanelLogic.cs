using Lantern;
using Wing;

namespace LogicLibrary;

/// <summary>Sends what the page of the wings asks for, and keeps by how much the wings are raised.</summary>
public sealed class WinPanelLogic : ModelBase
{
    public const string systemName = "Wing";
    public const int msgId_1 = 100, msgId_2 = 101, msgId_3 = 102;
    public const int clickType_1 = 1, clickType_2 = 2;
    public const string WinPanel_BackInfo = "WinPanel_BackInfo";

    private const float Whole = 10000;

    /// <summary>What was asked last: to cultivate or to break through; 0 once it is answered.</summary>
    public int curClickType;

    /// <summary>So many stars were lit when one was celebrated last.</summary>
    public int lastShowXxNum = -999;
    public float wingAddValue;

    public float GetWingAddValue { get => wingAddValue; set => wingAddValue = value; }

    /// <summary>For scripts, which hand over texts as well; a request that lacks a number is not sent.</summary>
    public void SendMsg(int msgId, object? param1 = null, object? param2 = null)
    {
        var first = int.TryParse(param1?.ToString(), out var one);
        if (msgId == msgId_1) ToServer.Wing.WingPanel();
        if (msgId == msgId_2 && first && int.TryParse(param2?.ToString(), out var buys))
        {
            curClickType = one;
            ToServer.Wing.CultivateOrBreakThroughWing(new() { nClickType = one, bSelectBuy = buys });
        }
        if (msgId == msgId_3 && first) ToServer.Wing.HideOrShowWing(new() { nClickResult = one });
    }

    public void UpdateWinPanelInfo(S_C_OpenPanel? info)
    {
        if (info is null) return;
        wingAddValue = info.nWingAdd / Whole;
        MsgDispatch.SendMsg(WinPanel_BackInfo, info, true);
    }
}
