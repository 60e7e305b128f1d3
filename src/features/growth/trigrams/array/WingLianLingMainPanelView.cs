using LogicLibrary;
using Wing;

namespace Lantern;

public sealed partial class WingLianLingMainPanelView : TrigramArrayView
{
    public const string panelName = "winglianlingmainpanel";

    protected override TrigramArrayLogic Array => Logic;

    protected override int Help => 246;

    private static WingLianLingPanelLogic Logic => ModelManager.Instance.Get<WingLianLingPanelLogic>();

    public void ReceivePanelInfo(S_C_RefineSpiritPanel panel)
    {
        SetPower(panel.nCe, true);
        Refresh();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<S_C_RefineSpiritPanel>(WingLianLingPanelLogic.WingLL_PanelInfo, ReceivePanelInfo);
    }

    protected override string LevelText(bool all) => Global.GetTip(
        all ? "WingLianLing_Tip_1" : "TRIGRAM_WINGS_GAIN", Logic.GetGuaLevel(), Logic.AttrValueGetPercent(Logic.GetWingAttrAdd, 1, 100));

    protected override void ChoosePiece(int slot)
    {
        var purpose = new WingLianLingSelectPanelData
        {
            selectPos = slot, msgId = WingLianLingPanelLogic.msgId_3, msgId_Type = TrigramArrayLogic.msgId3_Type1,
        };
        UIManager.GetInstance().Open(WingLingFuSelectPanelView.panelName, purpose, Above);
    }

    protected override void OpenLevels(TrigramEntry? entry) => UIManager.GetInstance().Open(GwUpLvPanelView.panelName, entry, Above);

    protected override void MiddleClick() => Logic.SendMsg([WingLianLingPanelLogic.msgId_5]);

    protected override void OneKeyFJClick() => UIManager.OpenPanel(WingLianLingOneKeyFjPanelView.panelName);
}
