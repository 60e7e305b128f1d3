using LogicLibrary;
using Wing;

namespace Lantern;

public sealed partial class WingLingFuRhPanelView : TalismanFusionView
{
    public const string panelName = "winglingfurhpanel", WingLianLingRuHeSelectRefresh = "WingLianLingRuHeSelectRefresh";

    protected override TrigramArrayLogic Array => Logic;

    protected override int Help => 247;

    protected override int MostLocked => 1;

    protected override bool KeepsLocks => true;

    private static WingLianLingPanelLogic Logic => ModelManager.Instance.Get<WingLianLingPanelLogic>();

    protected override void OnCreate()
    {
        this.Listen<int>(WingLianLingRuHeSelectRefresh, SelectLingFuRefreshShow);
        this.Listen<S_C_SpiritSymbolFusionTransform>(WingLianLingPanelLogic.RefreshWingRhPanel, OperateBackRefresh);
    }

    /// <summary>The second thing pays for the lock.</summary>
    protected override ((int Item, int Count) Fusion, (int Item, int Count) Locks) CostOf(int type, int locks) =>
        TrigramLevel.Pairs(Logic.GetSymbolDB(type)?._costInfo4 ?? "").ToArray() is [var fusion, var locking, ..]
            ? ((fusion.Kind, fusion.Amount), (locking.Kind, locks > 0 ? locking.Amount : 0)) : default;

    protected override IEnumerable<(int Attribute, long Value, string Sign, int Number)> PartsOf(LianLingItemData piece) =>
        TrigramArrayLogic.AttributesOf(piece.attrData, TrigramArrayLogic.AddedBlock).Select((pair, i) => (pair.subKey, pair.value,
            WingLianLingPanelLogic.SignOf(TrigramArrayLogic.ParameterOf(piece.extraData, TrigramArrayLogic.AddedBlock, i + 1)), 0));

    protected override void OpenChoice(LianLingItemData target) => UIManager.GetInstance().Open(WingLingFuSelectPanelView.panelName,
        new WingLianLingSelectPanelData
        {
            msgId = WingLianLingPanelLogic.msgId_4, msgId_Type = TrigramArrayLogic.msgId4_Type1, selectPos = target.mPosition,
        }, 1000);

    protected override void Send(int target, int assist) => Logic.SendMsg(
        [WingLianLingPanelLogic.msgId_4, TrigramArrayLogic.msgId4_Type1, target, assist, Picked, Locked.FirstOrDefault(), IsBuying]);

    private void OperateBackRefresh(S_C_SpiritSymbolFusionTransform answer)
    {
        if (answer is { nType: TrigramArrayLogic.msgId4_Type1, nResult: 1 }) Fused();
    }
}
