/*
 * Shows one piece as a cell with its icon and a row of stars, and opens its tip on a click. A
 * scroll list fills it by index through DataConfig, other callers hand the piece to InitShow; both
 * ways end in ShowXingXingInfo. The symbols of the divine weapons reuse all this and override only
 * where pieces come from, which tip opens, and what is drawn beside the stars.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>A talisman, in the bag or in its trigram.</summary>
public partial class WingLianLingRItemView : PaneScrollItemBase
{
    public int Index;
    public bool showIsRightBtn;
    public Action? selfClickEvent;

    public LianLingItemData? GetSelfItemData { get; private set; }

    public InterItem? GetInterItem => GetSelfItemData?.dataItem;

    /// <summary>
    /// DataConfig takes its pieces from here, so an override is enough to list another array.
    /// </summary>
    protected virtual TrigramArrayLogic Array => ModelManager.Instance.Get<WingLianLingPanelLogic>();

    /// <param name="clickEvent">In place of the tip.</param>
    public void InitShow(LianLingItemData data, bool showRightBtn, Action? clickEvent)
    {
        (GetSelfItemData, showIsRightBtn, selfClickEvent) = (data, showRightBtn, clickEvent);
        // The click goes through ItemBgOnClick, which looks at the fields only when it happens, so
        // a reused cell acts for the piece it shows then.
        ItemCell.Show(rItem_tf, new UtilItemParam { mTypeID = GetInterItem?.mTypeID ?? 0, BgClick = _ => ItemBgOnClick() });
        ShowXingXingInfo();
    }

    public override void DataConfig(int index)
    {
        Index = index;
        // An index past the end leaves the cell with what it showed before.
        if (Array.lingFuItemDataDic.Values.ElementAtOrDefault(index) is { } piece) InitShow(piece, true, null);
    }

    public void ItemBgOnClick()
    {
        if (selfClickEvent is not null) selfClickEvent();
        else if (GetSelfItemData is { } piece) ShowTip(piece);
    }

    protected virtual void ShowTip(LianLingItemData piece) => UIManager.GetInstance().Open(
        LLingItemTipPanelView.panelName, new LlingItemTipPanelData { showIsRightBtn = showIsRightBtn, itemData = piece }, 1000);

    /// <summary>A star for each attribute that was added. Those that are marked with the trigram where it lies are bright.</summary>
    protected virtual void ShowXingXingInfo()
    {
        if (GetSelfItemData is not { } piece) return;
        foreach (var (i, star) in xingX_grid.Node.Children.Index())
        {
            // The mark at the star's own index is compared with the piece's position. With marks 3
            // and 5 at position 5, the first star is dim and the second bright.
            var isAtHome = piece.haveGuaIds.ElementAtOrDefault(i) == piece.mPosition;
            star.SetActive(i < piece.nStar1);
            star.Get<Sprite>()!.SpriteName = isAtHome ? SigilTipView.Bright : SigilTipView.Dim;
        }
        xingX_grid.Reposition();
    }
}

/// <summary>A symbol of the divine weapons; it also says how many signs it bears.</summary>
public sealed partial class ShenBingPracticeSpiritRItemView : WingLianLingRItemView
{
    protected override TrigramArrayLogic Array => Logic;

    private static ShenBingPracticeSpiritPanelLogic Logic => ModelManager.Instance.Get<ShenBingPracticeSpiritPanelLogic>();

    protected override void ShowTip(LianLingItemData piece) => UIManager.GetInstance().Open(
        ShenBingLLingItemTipPanelView.panelName,
        new ShenBingLlingItemTipPanelData { showIsRightBtn = showIsRightBtn, itemData = piece }, 1000);

    protected override void ShowXingXingInfo()
    {
        base.ShowXingXingInfo();
        var signs = Logic.GetFuJiaAttrInfos(GetSelfItemData, false).Sum(line => line.guaNum);
        // The number is hidden for a piece without signs, and for one whose showIsGuaNum is above
        // 0.
        guaNum_lbl.SetActive(signs > 0 && GetSelfItemData is not ShenBingLianLingItemData { showIsGuaNum: > 0 });
        // Without signs the icons are not needed. Past this point the piece must have an item,
        // since its type is read.
        if (signs < 1) return;
        guaIcon_spr.SpriteName = Logic.GetSymbolDB(GetInterItem!.mTypeID)?._smallIconName ?? "";
        numIcon_spr.SpriteName = Logic.GuaNumIconName(signs);
    }
}
