using HelpSystem;

namespace Lantern;

/// <summary>The calls for help that the player may publish.</summary>
public sealed partial class HelpUpgradeTwoPanelView : Component
{
    public readonly List<HelpTwoItemView> twoItems_list = [];

    public List<xuanShangInfo> itemInfo_list { get; private set; } = [];

    public void SetData(List<xuanShangInfo> list, int maxLevel)
    {
        itemInfo_list = list;
        maxtargetLv_lbl.Text = Global.GetTotalLevelString(maxLevel, false, false, false);
        Build();
    }

    protected override void OnEnable() => Build();

    private void Build()
    {
        for (var i = 0; i < itemInfo_list.Count; i++)
        {
            if (i == twoItems_list.Count)
            {
                var made = Global.AddWidget<HelpTwoItemView>(item_grid.Node, TwoItem_pre)!;
                made.Node.SetActive(true);
                twoItems_list.Add(made);
            }
            twoItems_list[i].Init(itemInfo_list[i]);
        }
        item_grid.Reposition();
    }
}
