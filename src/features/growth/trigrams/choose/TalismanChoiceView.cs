using LogicLibrary;

namespace Lantern;

/// <summary>Lists the pieces of the bag that can be worn in a trigram, or fused into another piece.</summary>
public abstract partial class TalismanChoiceView : CustomBehavior
{
    public WingLianLingSelectPanelData panelData = new();

    protected abstract TrigramArrayLogic Array { get; }

    public override void Init(object? param)
    {
        PopupFrame.Around(this, Global.GetTip("TRIGRAM_CHOOSE_TITLE"), 712, 540);
        panelData = param as WingLianLingSelectPanelData ?? panelData;
        InitPanelInfo();
    }

    public void InitPanelInfo()
    {
        // The one that receives is no choice.
        var pieces = Array.GetLianLingItemDataDic().Values.Where(piece => piece.mPosition != panelData.selectPos && Fits(piece)).ToList();
        Rows.Fill<WingSelectLingFuItemView, LianLingItemData>(
            selectItem_grid, selectItem, pieces, (row, piece) => row.InitShowInfo(this, piece));
        selectItem_sv.ResetPosition();
        SettingNoTipState(LacksPieces(pieces.Count));
    }

    public void SettingNoTipState(bool showState) => none_tf.SetActive(showState);

    public void Choose(LianLingItemData piece)
    {
        Take(piece);
        UIManager.GetInstance().Close(UIManager.GetInstance().GetPanelName(Node));
    }

    protected virtual bool Fits(LianLingItemData piece) => true;

    /// <summary>Whether to say that there is nothing to choose from.</summary>
    protected virtual bool LacksPieces(int listed) => listed == 0;

    protected abstract void Take(LianLingItemData piece);
}

public sealed class WingLingFuSelectPanelView : TalismanChoiceView
{
    public const string panelName = "winglingfuselectpanel";

    protected override TrigramArrayLogic Array => ModelManager.Instance.Get<WingLianLingPanelLogic>();

    /// <summary>The bag is not empty while the one that receives lies in it.</summary>
    protected override bool LacksPieces(int listed) => !Array.IsHaveLingFu();

    protected override void Take(LianLingItemData piece)
    {
        switch (panelData.msgId, panelData.msgId_Type)
        {
            case (WingLianLingPanelLogic.msgId_4, TrigramArrayLogic.msgId4_Type1):
                MsgDispatch.SendMsg(WingLingFuRhPanelView.WingLianLingRuHeSelectRefresh, piece.mPosition);
                break;
            case (WingLianLingPanelLogic.msgId_3, TrigramArrayLogic.msgId3_Type1) when Array.ConfirmWearPosition(panelData.selectPos, true):
                Array.AskPiece(TrigramArrayLogic.msgId3_Type1, piece.mPosition, panelData.selectPos);
                break;
        }
    }
}

/// <summary>A symbol fits one trigram alone, and takes up only what others of its kind have.</summary>
public sealed class ShenBingLingFuSelectPanelView : TalismanChoiceView
{
    public const string panelName = "shenbinglingfuselectpanel";

    protected override TrigramArrayLogic Array => Logic;

    private static ShenBingPracticeSpiritPanelLogic Logic => ModelManager.Instance.Get<ShenBingPracticeSpiritPanelLogic>();

    protected override bool Fits(LianLingItemData piece)
    {
        var wanted = (panelData.msgId, panelData.msgId_Type) switch
        {
            (ShenBingPracticeSpiritPanelLogic.msgId_4, 1) => SlotOf((panelData as ShenBingLianLingSelectPanelData)?.leftItemId ?? 0),
            (ShenBingPracticeSpiritPanelLogic.msgId_3, 1) => panelData.selectPos,
            _ => null,
        };
        return wanted is not null && SlotOf(piece.dataItem?.mTypeID ?? 0) == wanted;
    }

    protected override void Take(LianLingItemData piece)
    {
        if (panelData.msgId_Type != 1) return;
        if (panelData.msgId == ShenBingPracticeSpiritPanelLogic.msgId_4)
        {
            MsgDispatch.SendMsg(ShenBingPracticeSpiritPanelLogic.ShenBingLianLingRuHeSelectRefresh, piece.mPosition);
        }
        else if (panelData.msgId == ShenBingPracticeSpiritPanelLogic.msgId_3)
        {
            Array.AskPiece(TrigramArrayLogic.msgId3_Type1, piece.mPosition, panelData.selectPos);
        }
    }

    private static int? SlotOf(int type) => Logic.GetSymbolDB(type)?._array_id;
}

public partial class WingSelectLingFuItemView : Component
{
    public LianLingItemData? selfData;

    private TalismanChoiceView panel = null!;

    public void InitShowInfo(TalismanChoiceView owner, LianLingItemData data)
    {
        (panel, selfData) = (owner, data);
        piece.InitShow(data, false, null);
        name_lbl.Text = ItemName.Of(data.dataItem?.mTypeID ?? 0);
        zhanLi_lbl.Text = Global.GetTip("WingLianLing_Tip_11", data.nCe);
        int[] blocks = [TrigramArrayLogic.OwnBlock, TrigramArrayLogic.AddedBlock];
        var gifts = blocks.SelectMany(block => TrigramArrayLogic.AttributesOf(data.attrData, block));
        gives_lbl.Text = string.Join(", ", gifts.GroupBy(pair => pair.subKey, pair => pair.value).Select(same =>
            Global.GetTip("WingLianLing_Tip_9", Global.GetAttributeName(same.Key), Global.GetAttributeNum(same.Key, same.Sum()))));
    }

    private void SelectClick()
    {
        if (selfData is { } chosen) panel.Choose(chosen);
    }
}

public sealed class ShenBingSelectLingFuItemView : WingSelectLingFuItemView;
