namespace Lantern;

/// <summary>Above the list of teams: what they are for, and the order of their levels.</summary>
public sealed partial class LevelSelectView : Component
{
    /// <summary>For affairs of two nobody is looked for.</summary>
    private const int Couples = 5;

    private TeamTargets<HuoDongItemView> targets = null!;
    private DropDown list = null!;

    public HuoDongItemView? curSelectData => targets.Chosen;

    /// <summary>For scripts.</summary>
    public void ClickHuoDongItem(HuoDongItemView item) => targets.Choose(item);

    /// <summary>For scripts.</summary>
    public void LevelSelectClick() => list.IsOpen = !list.IsOpen;

    public void GuanBi() => list.IsOpen = false;

    public void ClickLevelChange()
    {
        jianTuo2_spr_Level.Flip = jianTuo2_spr_Level.Flip == Flip.None ? Flip.Vertical : Flip.None;
        MsgDispatch.SendMsg("LevelSortMemberList", curSelectData.OrNull()?.teamFunType ?? new TeamFunType(), true);
    }

    protected override void OnCreate()
    {
        list = DropDown.On(levelSelect_go, dengJiSelect_go, jianTuo2_spr);
        targets = new(levelGrid_grid, huodongItem_pre, selectLevel_lbl, list,
            type => MsgDispatch.SendMsg("TiaoJianChangeMemberList", type, true));
        var all = Global.GetTip("TEAM_ALL_TARGETS");
        var everything = new TeamFunType { name = all, big_type_name = all, min_level = 1, min_member = 1, max_member = 8 };
        targets.Fill([everything, .. TeamTargets<HuoDongItemView>.OfTable.Where(type => type.big_type != Couples)], 0);
        // A new list begins with the highest level again.
        this.Listen(InterProtocol.S_C_Group_Get_Group_List_By_Type, () => jianTuo2_spr_Level.Flip = Flip.None);
    }

    protected override void OnEnable() => GuanBi();
}

public sealed partial class HuoDongItemView : TeamTargetItem;
