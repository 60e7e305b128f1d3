namespace Lantern;

/// <summary>The beads of the bag, best first, for the empty slot that was tapped.</summary>
public sealed partial class DragonSelectPanelView : CustomBehavior
{
    public const string panelName = "dragonselectpanel";

    public int selectPos;

    public static int CompareBagItem(InterItem one, InterItem other) =>
        (Bead.Quality(other), other.mLevel, one.mTypeID, other.mCreateTime)
            .CompareTo((Bead.Quality(one), one.mLevel, other.mTypeID, one.mCreateTime));

    public override void Init(object? param)
    {
        selectPos = param?.ToString().QXToInt(selectPos) ?? selectPos;
        InitPanelInfo();
    }

    public void InitPanelInfo()
    {
        var beads = InterItemDef.GetDragonBeadDic().Values.ToList();
        beads.Sort(CompareBagItem);
        Rows.Fill<DragonSelectItemView, InterItem>(selectItem_grid, selectItem, beads, (row, bead) => row.InitShowInfo(bead, selectPos));
        selectItem_sv.ResetPosition();
        SettingNoTipState(beads.Count == 0);
    }

    public void SettingNoTipState(bool showState) => none_tf.SetActive(showState);

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);
}
