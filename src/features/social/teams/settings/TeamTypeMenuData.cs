namespace Lantern;

/// <summary>The list of targets in the settings of a team.</summary>
public sealed partial class TeamTypeMenuData() : TeamHost("TeamTypeMenu")
{
    public int selectId;

    public XuanzItemsView? curSelectData => Targets.Chosen;

    internal TeamTargets<XuanzItemsView> Targets { get; private set; } = null!;

    internal DropDown List { get; private set; } = null!;

    /// <summary>For scripts.</summary>
    public void ClickXuanItem1(XuanzItemsView item) => Targets.Choose(item);

    /// <summary>For scripts.</summary>
    public void GuanBHuoDongSelect() => List.IsOpen = false;

    protected override void OnCreate()
    {
        List = DropDown.On(opener_go, HuoDongType, jiantou);
        Targets = new(itemGrid, XuanzItem, ItemType, List, type => MsgDispatch.SendMsg("TeamTypeMenu_SelectType", type.small_type, true));
        base.OnCreate();
    }
}

public sealed partial class XuanzItemsView : TeamTargetItem;
