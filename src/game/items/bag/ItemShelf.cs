namespace Lantern;

/// <summary>What bag and depot have in common: four tabs over a scrolling list of cells.</summary>
public abstract partial class ItemShelf : Component
{
    public const int All = 0;
    public const int Equipment = 1;
    public const int Material = 2;
    public const int Box = 3;

    public List<Sprite> mButtonBG = [];
    public List<Label> mButtonFont = [];
    public string SelectedButtonName = "img_bb_yqxz1";
    public string unSelectedButtonName = "img_bb_yqxz";
    public Colour SelectedButtonFont = Colour.White;
    public Colour unSelectedButtonFont = Colour.White;
    public PaneInfiniteScroll? scroll;
    public Node? roleBagItem_pref;

    private Action? pending;

    /// <summary>The tab that shows things of this type; <see cref="All"/> when there is no other.</summary>
    public static int SetShowType(int typeID) =>
        InterItemDef.IsEquip(typeID) ? Equipment : InterItemDef.IsBaoXiang(typeID) ? Box : InterItemDef.IsMaterial(typeID) ? Material : All;

    public static bool Shows(int tab, int typeID) => tab == All || tab == SetShowType(typeID);

    public void SetButtonBG(int tab)
    {
        for (var i = 0; i < mButtonBG.Count; i++)
        {
            mButtonBG[i].SpriteName = i == tab ? SelectedButtonName : unSelectedButtonName;
            mButtonFont[i].Colour = i == tab ? SelectedButtonFont : unSelectedButtonFont;
        }
    }

    /// <summary>Makes the cells the first time; from then on they read their records again.</summary>
    public void ShowCells(Node parent, int count, object? param = null)
    {
        if (!scroll || !roleBagItem_pref) return;
        if (parent.Get<RecycledList>() is not { } list) scroll.InitCellData(count, roleBagItem_pref, parent, param);
        else foreach (var (index, cell) in list.Cells) cell.Get<roleBagItemView>()!.DataConfig(index);
    }

    /// <summary>What a tab shows begins in the first cell, so the list has to be there too.</summary>
    public void ScrollToTop() => scroll.OrNull()?.Node.Get<ScrollView>().OrNull()?.ResetPosition();

    /// <summary>Items change by the dozen within one frame; the list is built once for them all.</summary>
    public void RefreshSoon(Action refresh) => pending = refresh;

    protected override void OnLateUpdate()
    {
        if (pending is not { } refresh || !My.HasSession) return;
        pending = null;
        refresh();
    }
}
