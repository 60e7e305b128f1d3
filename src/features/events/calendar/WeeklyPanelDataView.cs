namespace Lantern;

/// <summary>The week as a table: a row for each time of day, and today's column in a light of its own.</summary>
public sealed partial class WeeklyPanelDataView : CustomBehavior
{
    private const int RowsAtOnce = 4, RowHeight = 57;
    private const int ColumnWidth = 107, BeforeMonday = -326, TopOfTable = 215;

    private int made;

    /// <summary>Monday is 1.</summary>
    public static int Today => Clock.Wall.GetLocalNow().DayOfWeek is var day && day == DayOfWeek.Sunday ? 7 : (int)day;

    public void SetTodayIcon()
    {
        sprite_now_spr.Node.SetParent(listDays[Today - 1].Node);
        sprite_now_spr.Node.LocalPosition = default;
        sprite_now_spr.Node.SetActive(true);
        sprite_Select.Node.LocalPosition = new(Today * ColumnWidth + BeforeMonday, TopOfTable, 0);
    }

    /// <summary>The first frame makes one row more than those that follow.</summary>
    public void CreateItems()
    {
        foreach (var row in JsonDB.huodongzhouDBDict.Values.Skip(made).Take(made == 0 ? RowsAtOnce + 1 : RowsAtOnce))
        {
            if (Global.AddWidget<WeeklyItemDataView>(grid_itemsParent_grid.Node, Go_WeeklyItem) is not { } line) return;
            line.Node.SetActive(true);
            line.SetData(row, made++);
        }
        grid_itemsParent_grid.Reposition();
        if (made < JsonDB.huodongzhouDBDict.Count)
        {
            After(0, CreateItems);
            return;
        }
        (sprite_Select.Width, sprite_Select.Height) = (104, RowHeight * grid_itemsParent_grid.Node.ChildCount);
        sv_Items.ResetPosition();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        label_despTip_lbl.Text = Global.GetTip("TIP_WEEKLYPANEL_DESP");
        CreateItems();
        SetTodayIcon();
    }
}
