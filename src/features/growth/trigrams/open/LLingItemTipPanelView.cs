using DataLibrary;
using LogicLibrary;

namespace Lantern;

/// <summary>The tip of a talisman of the wings.</summary>
public sealed partial class LLingItemTipPanelView : SigilTipView
{
    public const string panelName = "llingitemtippanel";

    private const int Above = 1000;

    protected override TrigramArrayLogic Array => Logic;

    private static WingLianLingPanelLogic Logic => ModelManager.Instance.Get<WingLianLingPanelLogic>();

    public override void Init(object? param)
    {
        if (param is LlingItemTipPanelData tip) Show(tip);
    }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    public void MaskCloseClick() => ClosePanel();

    protected override void OnCreate() => this.Listen(ItemTipsViewData.CloseTips, ClosePanel);

    /// <summary>In the trigram that it is marked with, an attribute gives more.</summary>
    protected override IEnumerable<LlingItemTipAttrData> AddedLines(LianLingItemData piece)
    {
        return TrigramArrayLogic.AttributesOf(piece.attrData, TrigramArrayLogic.AddedBlock).Select((pair, i) => new LlingItemTipAttrData
        {
            attrId = pair.subKey, sortIndex = SortOf(pair.subKey),
            attrValue = pair.value + Parameter(TrigramArrayLogic.FirstExtraKey + i),
            guaId = Parameter(i + 1).ToString(),
        });

        int Parameter(int key) => TrigramArrayLogic.ParameterOf(piece.extraData, TrigramArrayLogic.AddedBlock, key);
    }

    protected override (string Text, string Sign) BonusOf(LianLingItemData piece, itemdefDB row)
    {
        var (trigram, kind) = WingLianLingPanelLogic.Wish(piece);
        var place = Logic.Row(trigram);
        var met = !IsGood && Logic.GuaItemIsGetToCondition(kind, place?.Slot ?? 0);
        var word = met ? "LlItemTip_4" : "LlItemTip_5";
        var text = Global.GetTip(word, place?.Name ?? "", Logic.KindName(kind), Logic.ChainBonus(row._quality));
        return (text, WingLianLingPanelLogic.SignOf(trigram));
    }

    protected override (UtilButtonParam[] Upper, UtilButtonParam[] Lower) ActionsOf(LianLingItemData piece, bool worn)
    {
        var place = piece.mPosition;
        UtilButtonParam[] both =
        [
            Button("WingLianLing_Tip_16", () => UIManager.GetInstance().Open("winglingfurhpanel", piece.dataItem, Above)),
            Button("WingLianLing_Tip_17", () => UIManager.GetInstance().Open("winglingfugzpanel", place, Above)),
        ];
        return worn
            ? (both, [Button("WingLianLing_Tip_19", () => Logic.AskPiece(TrigramArrayLogic.msgId3_Type2, place, 0))])
            : ([Button("WingLianLing_Tip_15", () => Wear(place)), .. both],
                [Button("WingLianLing_Tip_18", () => UIManager.OpenPanel("wingfenjiepanel", place))]);
    }

    private static void Wear(int place)
    {
        if (Logic.GetWearGuaItemPosition(true) is > 0 and var slot) Logic.AskPiece(TrigramArrayLogic.msgId3_Type1, place, slot);
        else Global.Alert(Global.GetTip("TRIGRAM_ALL_TAKEN"));
    }
}
