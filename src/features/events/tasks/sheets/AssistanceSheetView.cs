using System.Collections;
using HelpSystem;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>The view of the assistance hub that waits for something to be missed.</summary>
public sealed partial class AssistanceSheetView : CustomBehavior
{
    private const string Hub = "helpupgradebasepanel";

    public override void Init(object? param)
    {
        UIManager.OpenPanel(Hub, true);
        StartRoutine(Show());
    }

    protected override void OnDestroy() => UIManager.GetInstance().Close(Hub);

    private static IEnumerator Show()
    {
        // The server answers first what is due.
        yield return DelayWaitCache.Delay_03;
        MsgDispatch.SendMsg(HelpUpgradeLogic.OpenPanelData_HelpBase, new S_C_OpenPanel { openType = 2 });
        yield return DelayWaitCache.Delay_01;
        var prices = new ResourceRecover.S_C_ResourcePanel { nTotalSilverPrice = 4200, nTotalGoldPrice = 42 };
        MsgDispatch.SendMsg(WinLookingForPanelLogic.RefreshPanelShow, prices);
    }
}
