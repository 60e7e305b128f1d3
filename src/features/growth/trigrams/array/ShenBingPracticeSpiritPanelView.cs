using GodWeapon;
using LogicLibrary;

namespace Lantern;

public sealed partial class ShenBingPracticeSpiritPanelView : TrigramArrayView
{
    public const string panelName = "shenbingpracticespiritpanel";

    protected override TrigramArrayLogic Array => Logic;

    protected override int Help => 288;

    private static ShenBingPracticeSpiritPanelLogic Logic => ModelManager.Instance.Get<ShenBingPracticeSpiritPanelLogic>();

    public void ReceivePanelInfo(S_C_RefineSpiritPanel panel)
    {
        SetPower(panel.nCe, true);
        Refresh();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Logic.InitBaGuaZhenAddAttributeInfo();
        this.Listen<S_C_RefineSpiritPanel>(ShenBingPracticeSpiritPanelLogic.ShenBing_PanelInfo, ReceivePanelInfo);
    }

    protected override string LevelText(bool all) => Global.GetTip("ShenBingLianLingPanel_Tip_3", all ? Logic.GetGuaLevel() : 0);

    protected override void ChoosePiece(int slot)
    {
        var purpose = new ShenBingLianLingSelectPanelData
        {
            selectPos = slot, msgId = ShenBingPracticeSpiritPanelLogic.msgId_3, msgId_Type = TrigramArrayLogic.msgId3_Type1,
        };
        UIManager.OpenPanel(ShenBingLingFuSelectPanelView.panelName, purpose);
    }

    protected override void OpenLevels(TrigramEntry? entry) => UIManager.OpenPanel(ShenBingGwUpLvPanelView.panelName, entry);

    protected override void MiddleClick() => Logic.RequestViewAttribute();

    protected override void OneKeyFJClick() => UIManager.OpenPanel(ShenBingLianLingOneKeyFjPanelView.panelName);

    /// <summary>Says which weapon the trigram waits for.</summary>
    protected override void MiddleSuoIconBtnEvent(string weapon)
    {
        var number = weapon.QXToInt();
        if (Logic.Entries.ElementAtOrDefault(number - 1) is not { IsAwake: false }) return;
        if (Logic.GetgGodWeaponBaseDB(number) is { } row) Global.Alert(Global.GetTip("ShenBingLianLingPanel_Tip_15", row._name));
    }
}
