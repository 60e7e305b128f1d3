using System.Globalization;
using DataLibrary;
using LogicLibrary;

namespace Lantern;

/// <summary>The card of a symbol of the divine weapons.</summary>
public partial class ShenBingLLingItemTipView : SigilTipView
{
    protected override TrigramArrayLogic Array => Logic;

    protected static ShenBingPracticeSpiritPanelLogic Logic => ModelManager.Instance.Get<ShenBingPracticeSpiritPanelLogic>();

    /// <summary>The trigram into which it fits; 0 for what is no symbol.</summary>
    protected static int SlotOf(LianLingItemData? piece) => Logic.GetSymbolDB(piece?.dataItem?.mTypeID ?? 0)?._array_id ?? 0;

    public void InitInfoShow(LlingItemTipPanelData tip) => Show(tip);

    /// <summary>Only the first two can gain.</summary>
    protected override long GainOf(LianLingItemData piece, int line)
    {
        var key = TrigramArrayLogic.FirstExtraKey + line;
        if (key > TrigramArrayLogic.LastExtraKey) return 0;
        var gain = TrigramArrayLogic.ParametersOf(piece.extraData, TrigramArrayLogic.OwnBlock).FirstOrDefault(pair => pair.subKey == key);
        return double.TryParse(gain?.value, CultureInfo.InvariantCulture, out var value) ? (long)Math.Round(value) : 0;
    }

    protected override IEnumerable<LlingItemTipAttrData> AddedLines(LianLingItemData piece)
    {
        var lines = Logic.GetFuJiaAttrInfos(piece, true);
        foreach (var line in lines) line.guaId = Logic.GetSymbolDB(piece.dataItem!.mTypeID)?._smallIconName;
        return lines;
    }

    /// <summary>What its signs add to the weapon, and what the next ones would.</summary>
    protected override (string Text, string Sign) BonusOf(LianLingItemData piece, itemdefDB row)
    {
        var symbol = Logic.GetSymbolDB(row._item_id);
        var weapon = Logic.GetgGodWeaponBaseDB(symbol?._type ?? 0)?._name ?? "";
        var signs = Logic.GetFuJiaAttrInfos(piece, false).Sum(line => line.guaNum);
        var steps = Logic.GetAddGodweaponAttr(signs).Split('|', StringSplitOptions.RemoveEmptyEntries);
        string[] lines = (steps, IsGood) switch
        {
            ([], _) => [Global.GetTip("ShenBingLianLingPanel_Tip_12")],
            ([var reached, var next], false) when reached != next =>
                [Line("ShenBingLianLingPanel_Tip_5", reached), Line("ShenBingLianLingPanel_Tip_6", next)],
            ([var last, _], false) => [Line("ShenBingLianLingPanel_Tip_5", last)],
            ([var first, ..], _) => [Global.GetTip("ShenBingLianLingPanel_Tip_12"), Line("ShenBingLianLingPanel_Tip_6", first)],
        };
        return (string.Join('\n', lines), symbol?._smallIconName ?? "");

        string Line(string word, string step) => TrigramLevel.Pairs(step).FirstOrDefault() is var (_, needed, bonus)
            ? Global.GetTip(word, needed, weapon, Logic.AttrValueGetPercent(bonus, 1, 100)) : "";
    }

    protected override (UtilButtonParam[] Upper, UtilButtonParam[] Lower) ActionsOf(LianLingItemData piece, bool worn)
    {
        var (place, slot) = (piece.mPosition, SlotOf(piece));
        var fuse = Button("WingLianLing_Tip_16", () => UIManager.OpenPanel("shenbinglingfurhpanel", piece.dataItem));
        return worn
            ? ([Button("ShenBingLianLingPanel_Tip_14", () => Choose(slot)), fuse],
                [Button("WingLianLing_Tip_19", () => Logic.AskPiece(TrigramArrayLogic.msgId3_Type2, place, 0))])
            : ([Button("WingLianLing_Tip_15", () => Logic.AskPiece(TrigramArrayLogic.msgId3_Type1, place, slot)), fuse],
                [Button("WingLianLing_Tip_18", () => UIManager.OpenPanel("shenbingfenjiepanel", place))]);
    }

    private static void Choose(int slot) => UIManager.OpenPanel("shenbinglingfuselectpanel", new ShenBingLianLingSelectPanelData
    {
        selectPos = slot, msgId = ShenBingPracticeSpiritPanelLogic.msgId_3, msgId_Type = TrigramArrayLogic.msgId3_Type1,
    });
}

/// <summary>The tip of a symbol. One that is not worn stands beside the symbol whose place it would take.</summary>
public sealed partial class ShenBingLLingItemTipPanelView : ShenBingLLingItemTipView
{
    public const string panelName = "shenbingllingitemtippanel";

    /// <summary>How far two cards stand from the middle.</summary>
    private const int Aside = 212;

    public override void Init(object? param)
    {
        if (param is not LlingItemTipPanelData tip) return;
        if (!ShowIsOtherItemData(tip))
        {
            Show(tip);
            return;
        }
        var worn = Logic.GetBaGuaItemDataDic()[SlotOf(tip.itemData)];
        Show(new LlingItemTipPanelData { itemData = worn });
        descPanel_tf.QXSetX(-Aside);
        var other = itemTipPrefab.Copy(otherDescPanel_tf).Get<ShenBingLLingItemTipView>()!;
        other.Node.SetActive(true);
        other.InitInfoShow(tip);
        other.descPanel_tf.QXSetX(Aside);
    }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    public void MaskCloseClick() => ClosePanel();

    protected override void OnCreate() => this.Listen(ItemTipsViewData.CloseTips, ClosePanel);

    private static bool ShowIsOtherItemData(LlingItemTipPanelData tip) =>
        tip.itemData is { } piece && !Logic.IsSlot(piece.mPosition) && Logic.GetBaGuaItemDataDic().ContainsKey(SlotOf(piece));
}
