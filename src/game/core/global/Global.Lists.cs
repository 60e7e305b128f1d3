namespace Lantern;

public enum UtilScrollDic
{
    Down = -1,
    None = 0,
    Up = 1,
}

/// <summary>Scroll views and the lists in them.</summary>
public static partial class Global
{
    /// <summary>Which line an item stands on, from 1.</summary>
    public static int GetIndexLine(int index, int maxPerLine) => maxPerLine < 1 ? index + 1 : index / maxPerLine + 1;

    /// <summary>The value of the scroll bar that brings the item's line to the beginning of the view.</summary>
    public static float GetScrollBarValue(Grid? mGrid, ScrollView? mScrollView, Node itemTrans)
    {
        if (!mGrid || !mScrollView || mScrollView.Movement > ScrollMovement.Vertical) return 0;
        var vertical = mScrollView.Movement == ScrollMovement.Vertical;
        var window = mScrollView.Panel.BaseClipRegion;
        var cell = vertical ? mGrid.CellHeight : mGrid.CellWidth;
        var shown = mGrid.Node.Children.Count(child => child.ActiveSelf);
        var hidden = cell * GetIndexLine(shown - 1, mGrid.MaxPerLine) - (vertical ? window.W : window.Z);
        if (hidden == 0) hidden = 0.0001f;
        return Math.Clamp(cell * (GetIndexLine(mGrid.GetIndex(itemTrans), mGrid.MaxPerLine) - 1) / hidden, 0, 1);
    }

    public static void SetScroll(ScrollView? sv, UtilScrollDic dic, float delta)
    {
        if (sv && dic != UtilScrollDic.None) sv.Scroll((int)dic * delta);
    }

    /// <summary>Glides until the target stands in the middle, or as near as the ends of the list allow.</summary>
    public static void CenterOnScrollView(ScrollView? mScrollView, Node target)
    {
        if (mScrollView) mScrollView.CentreOn(target);
    }

    /// <summary>Lights the stars of a row; every full row more raises their colour.</summary>
    public static void SetStar(int value, List<Sprite> star_list, bool show_grey)
    {
        var count = star_list.Count;
        for (var i = 0; i < count; i++)
        {
            var rest = value - i;
            var star = star_list[i];
            star.Node.SetActive(rest >= 1 || show_grey);
            star.SpriteName = rest switch
            {
                _ when rest > 5 * count => "img_xingcaise",
                _ when rest > 4 * count => "img_xingfense",
                _ when rest > 3 * count => "img_xinghongse",
                _ when rest > 2 * count => "img_xingzise",
                _ when rest > count => "img_lanxing",
                >= 1 => "img_xing1",
                _ => "img_xingyinying",
            };
        }
    }

    /// <summary>How many stars the conversion rate of a mount shows, from -1.</summary>
    public static int SetMountRateStar(long sum)
    {
        var stars = -1;
        foreach (var step in SplitItemConfig(JsonDB.Get_MountPublicCfgDB(1)?._conversionRateStarRule ?? ""))
        {
            if (sum / 5 < step.X) break;
            stars = (int)step.Y - 1;
        }
        return stars;
    }
}
