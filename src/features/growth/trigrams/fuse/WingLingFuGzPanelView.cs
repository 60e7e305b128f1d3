using LogicLibrary;
using Wing;

namespace Lantern;

public sealed partial class WingLingFuGzPanelView : CustomBehavior
{
    public const string panelName = "winglingfugzpanel";

    private const int Help = 248;

    public int mPosition;

    public LianLingItemData? GetSelfItemData { get; private set; }

    public bool GetAutoBuyState
    {
        get => gou_spr.Node.ActiveSelf;
        set
        {
            gou_spr.Node.SetActive(value);
            GaiZaoCostInfo();
        }
    }

    private static WingLianLingPanelLogic Logic => ModelManager.Instance.Get<WingLianLingPanelLogic>();

    /// <param name="param">Where the talisman lies.</param>
    public override void Init(object? param)
    {
        PopupFrame.Around(this, Global.GetTip("TRIGRAM_TRANSFORM_TITLE"), 580, 440);
        if (param is null) return;
        mPosition = param.ToString().QXToInt();
        Refresh();
        GetAutoBuyState = false;
    }

    public void ShowPanelInfo()
    {
        if (GetSelfItemData is not { } piece) return;
        var cell = item1_tf.ChildCount > 0 ? item1_tf.Children[0] : fuItem.Copy(item1_tf);
        cell.SetActive(true);
        cell.Get<WingLianLingRItemView>()!.InitShow(piece, false, null);
        nameItem1_lbl.Text = ItemName.Of(piece.dataItem?.mTypeID ?? 0);
        var ((trigram, kind), met) = (WingLianLingPanelLogic.Wish(piece), Logic.GuaIsActive(piece));
        activeCondition1_lbl.Text = Global.GetTip(met ? "WingLianLing_Tip_27" : "WingLianLing_Tip_26", Logic.Row(trigram)?.Name ?? "");
        activeCondition2_lbl.Text = Global.GetTip(met ? "WingLianLing_Tip_28" : "WingLianLing_Tip_23", Logic.KindName(kind));
        guaIcon_spr.SpriteName = WingLianLingPanelLogic.SignOf(trigram);
    }

    public void GaiZaoCostInfo()
    {
        if (Logic.GetSymbolDB(GetSelfItemData?.dataItem?.mTypeID ?? 0) is not { } row) return;
        foreach (var (_, item, count) in TrigramLevel.Pairs(row._costInfo1)) costItem1.Show(item, count, GetAutoBuyState, atLeastOne: true);
        foreach (var (_, money, amount) in TrigramLevel.Pairs(row._costInfo3)) PriceTag.ShowCost(costInfo2, costNum2_lbl, money, amount);
    }

    protected override void OnCreate() =>
        this.Listen<S_C_SpiritSymbolFusionTransform>(WingLianLingPanelLogic.RefreshWingGzPanel, OperateBackRefresh);

    private void Refresh()
    {
        GetSelfItemData = Logic.GetLianLingItemData(mPosition) ?? GetSelfItemData;
        ShowPanelInfo();
    }

    private void OperateBackRefresh(S_C_SpiritSymbolFusionTransform answer)
    {
        if (answer is not { nType: TrigramArrayLogic.msgId4_Type2, nResult: 1 }) return;
        readFirst.Answered();
        Refresh();
        GaiZaoCostInfo();
        Global.Alert(Global.GetTip("WingLianLing_Tip_29"));
    }

    private void GouClick() => GetAutoBuyState = !GetAutoBuyState;

    private void GaiZaoClick()
    {
        // The second tap of two would pay for another wish in place of one that nobody has seen.
        readFirst.Begin(ReadFirst.UntilAnswered);
        Logic.SendMsg([WingLianLingPanelLogic.msgId_4, TrigramArrayLogic.msgId4_Type2, mPosition, 0, 0, 0, GetAutoBuyState]);
    }

    private void HelpClick() => Global.ShowHelp(Help);
}
