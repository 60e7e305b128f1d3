using GodWeapon;
using LogicLibrary;

namespace Lantern;

public sealed partial class ShenBingLingFuRhPanelView : TalismanFusionView
{
    public const string panelName = "shenbinglingfurhpanel";

    protected override TrigramArrayLogic Array => Logic;

    protected override int Help => 289;

    protected override int MostLocked => Math.Max(0, (Logic.GetRefineSpirit_PublicDB(1)?._spirit_appAttr_max_num ?? 1) - 1);

    protected override bool KeepsLocks => false;

    private static ShenBingPracticeSpiritPanelLogic Logic => ModelManager.Instance.Get<ShenBingPracticeSpiritPanelLogic>();

    protected override void OnCreate()
    {
        this.Listen<int>(ShenBingPracticeSpiritPanelLogic.ShenBingLianLingRuHeSelectRefresh, SelectLingFuRefreshShow);
        this.Listen<S_C_SpiritSymbolFusionTransform>(ShenBingPracticeSpiritPanelLogic.RefreshShenBingRhPanel, _ => Fused());
    }

    protected override ((int Item, int Count) Fusion, (int Item, int Count) Locks) CostOf(int type, int locks)
    {
        var row = Logic.GetSymbolDB(type);
        return (Tier(row?._costInfo4), Tier(row?._costInfo5));

        (int, int) Tier(string? cell)
        {
            var tiers = TrigramLevel.Pairs(cell ?? "").ToArray();
            if (tiers.Length == 0) return default;
            var (_, item, count) = tiers[Math.Min(locks, tiers.Length - 1)];
            return (item, count);
        }
    }

    protected override IEnumerable<(int Attribute, long Value, string Sign, int Number)> PartsOf(LianLingItemData piece) =>
        Logic.GetFuJiaAttrInfos(piece, false).Select(line => (line.attrId, line.attrValue,
            line.guaNum > 0 ? Logic.GetSymbolDB(piece.dataItem?.mTypeID ?? 0)?._smallIconName ?? "" : "", line.guaNum));

    protected override void OpenChoice(LianLingItemData target) => UIManager.OpenPanel(ShenBingLingFuSelectPanelView.panelName,
        new ShenBingLianLingSelectPanelData
        {
            msgId = ShenBingPracticeSpiritPanelLogic.msgId_4, msgId_Type = TrigramArrayLogic.msgId4_Type1, selectPos = target.mPosition,
            leftItemId = target.dataItem?.mTypeID ?? 0,
        });

    protected override void Send(int target, int assist) => Logic.RequestSpiritSymbolFusionTransform(
        [TrigramArrayLogic.msgId4_Type1, target, assist, Picked, string.Join('_', Locked), IsBuying]);
}
