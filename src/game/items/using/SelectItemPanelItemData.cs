namespace Lantern;

/// <summary>One of the things in a box of choice.</summary>
public sealed partial class SelectItemPanelItemData : Component
{
    public const string Clicked = "SelectItemPanelItemData_ClickItem";
    public const string Marked = "SelectItemPanelItemData_RefreshSelectState";
    public const int Unfilled = -1;

    /// <summary>What the server is told: the first is 1.</summary>
    public int mIndex = Unfilled;
    public CommonSpace.AwardItemNode? mInfo;

    public void SetInfo(CommonSpace.AwardItemNode info, int index)
    {
        (mInfo, mIndex) = (info, index);
        InitDefault();
    }

    public void InitDefault()
    {
        if (mInfo is null) return;
        select_spr.Node.SetActive(false);
        ItemCell.Show(itemParent_tf, mInfo.nItemID);
        name_lbl.Text = ItemName.Of(mInfo.nItemID);
        LuaCall();
    }

    /// <summary>For scripts to patch.</summary>
    public void LuaCall()
    {
    }

    public void ClickItem() => MsgDispatch.SendMsg(Clicked, this, true);

    protected override void OnCreate() => this.Listen<SelectItemPanelItemData>(Marked, RefreshSelectState);

    private void RefreshSelectState(SelectItemPanelItemData marked) => select_spr.Node.SetActive(marked == this);
}
