/*
 * Fills a level-up panel from a parameter bag: two levels, and a row for each attribute with its
 * value before and after. Init then makes the panel taller to fit the rows. The close button
 * closes the panel by its registered name.
 */
namespace Lantern;

/// <summary>Says that something has reached the next level, and what that brings.</summary>
public sealed partial class CommonLevelUpPanelView : CustomBehavior
{
    public override void Init(object? param)
    {
        leftLevel_lbl.Text = "Lv " + BusParam.Get<int>(param, "curLevel");
        rightLevel_lbl.Text = "Lv " + BusParam.Get<int>(param, "nextLevel");
        // Without both dictionaries only the levels are shown and the panel keeps its size.
        if (BusParam.Get(param, "attrDic") is not Dictionary<int, long> before) return;
        if (BusParam.Get(param, "nextDic") is not Dictionary<int, long> after) return;
        Rows.Fill<CommonLevelUpAttrItemView, KeyValuePair<int, long>>(
            attrItem_grid,
            CommonLevelUpAttrItem_pref,
            before.Where(attribute => after.ContainsKey(attribute.Key)),
            (row, attribute) => row.InitData(attribute.Key, attribute.Value, after[attribute.Key]));
        // Counts the rows just made, so it must follow the filling. Four rows of 30 add 120 to
        // both backgrounds and move the close button down by 120; the card is set from the new
        // height. The sizes are added to the present ones, so Init expects the layout's own
        // heights.
        var rows = (int)attrItem_grid.CellHeight * attrItem_grid.GetChildList().Count;
        bg_spr.Height += rows;
        paper_spr.Height += rows;
        close_go.QXSetY(close_go.LocalPosition.Y - rows);
        card_tf.QXSetY(bg_spr.Height / 2 - 16);
    }

    public void CloseClick(Node? go) => UIManager.GetInstance().Close("commonleveluppanel");

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => close_go.OnClick(CloseClick);
}
