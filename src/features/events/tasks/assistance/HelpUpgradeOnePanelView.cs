using LogicLibrary;

namespace Lantern;

/// <summary>What was missed, all at once: for gold or for silver.</summary>
public sealed partial class HelpUpgradeOnePanelView : Component
{
    private const int Silver = 1, Gold = 2;

    public int jinZiNum { get; private set; }

    public int yinBiNum { get; private set; } = 200;

    /// <summary>From the first press on, the hub follows every answer.</summary>
    public bool isClick { get; private set; }

    private static WinLookingForPanelLogic Logic => ModelManager.Instance.Get<WinLookingForPanelLogic>();

    public void RefreshPanelShow(ResourceRecover.S_C_ResourcePanel? panel)
    {
        if (panel is null) return;
        if (isClick) ToServer.HelpSystem.AssistancePanel();
        (jinZiNum, yinBiNum) = (panel.nTotalGoldPrice, panel.nTotalSilverPrice);
        jinZiTxt_lbl.Text = jinZiNum.ToString();
        yinBiTxt_lbl.Text = yinBiNum.ToString();
    }

    protected override void OnCreate()
    {
        this.Listen<ResourceRecover.S_C_ResourcePanel>(WinLookingForPanelLogic.RefreshPanelShow, RefreshPanelShow);
        Logic.SendMsg(100);
    }

    private void JinZiClick()
    {
        Global.OpenCloseSound();
        Retrieve(Gold);
    }

    private void YinBiClick()
    {
        Global.OpenCloseSound();
        if (My.Character.mYinzi < yinBiNum) HelpTwoItemView.LacksSilver();
        else Retrieve(Silver);
    }

    private void Retrieve(int way)
    {
        Logic.SendMsg(300, way);
        isClick = true;
    }
}
