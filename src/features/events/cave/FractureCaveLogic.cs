using Lantern;
using lxmk;

namespace LogicLibrary;

/// <summary>Which floor of the rift he has reached, and how it ended.</summary>
public sealed partial class FractureCaveLogic : ModelBase
{
    public const string CiBiLianDou_UpTierAward = "CiBiLianDou_UpTierAward";

    private const int TipSeconds = 3;

    /// <summary>The last that the server told of.</summary>
    public FloorTips? floorData;

    /// <summary>The main screen names the floor.</summary>
    public void ShowFloorTips(FloorTips floor) =>
        MsgDispatch.SendMsg(LocalMsgType.TOPTIPS_SHOW, new Dictionary<string, object> { ["key"] = 0, ["floor"] = floor.nFloor });

    /// <summary>The first floor is no rise.</summary>
    public void CiBiUpTierAward(FloorTips floor)
    {
        floorData = floor;
        if (floor.nFloor > 1)
        {
            var tip = new FractureCaveTipsData { tierNum = floor.nFloor, nCountDown = TipSeconds };
            UIManager.OpenPanel(FractureCaveTipsView.panelName, tip);
        }
        MsgDispatch.SendMsg(CiBiLianDou_UpTierAward, floor);
    }

    public void ShowAccount(AwardPanel end) => UIManager.OpenPanel(PanguAccountPanelData.panelName, end);
}
