using LogicLibrary;

namespace Lantern;

/// <summary>Shows what a piece yields, and takes it apart.</summary>
public abstract partial class TalismanSplittingView : CustomBehavior
{
    public LianLingItemData? GetSelfItemData { get; private set; }

    protected abstract TrigramArrayLogic Array { get; }

    /// <param name="param">Where it lies.</param>
    public override void Init(object? param)
    {
        PopupFrame.Around(this, Global.GetTip("WingLianLing_Tip_18"), 460, 330);
        if (param is null) return;
        GetSelfItemData = Array.GetLianLingItemData(param.ToString().QXToInt());
        ShowItem();
    }

    public void ShowItem()
    {
        var type = GetSelfItemData?.dataItem?.mTypeID ?? 0;
        name_lbl.Text = ItemName.Of(type);
        ItemCell.Fill(getItem_grid, TrigramLevel.Pairs(Array.YieldOf(type)).Select(
            pile => new UtilItemParam { mTypeID = pile.Kind, mZipNum = pile.Amount, mAlwaysShowNum = true }));
    }

    private void ConfirmClick()
    {
        Array.MyDebugLog("请求分解");
        if (GetSelfItemData is { } piece) Array.AskPiece(TrigramArrayLogic.msgId3_Type3, piece.mPosition, 0);
        CloseClick();
    }

    private void CloseClick() => UIManager.GetInstance().Close(UIManager.GetInstance().GetPanelName(Node));
}

public sealed class WingFenJiePanelView : TalismanSplittingView
{
    protected override TrigramArrayLogic Array => ModelManager.Instance.Get<WingLianLingPanelLogic>();
}

public sealed class ShenBingFenJiePanelView : TalismanSplittingView
{
    protected override TrigramArrayLogic Array => ModelManager.Instance.Get<ShenBingPracticeSpiritPanelLogic>();
}
