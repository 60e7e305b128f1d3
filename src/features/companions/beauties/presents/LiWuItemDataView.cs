namespace Lantern;

/// <summary>A kind of present. A tap gives one, or shows where to get it.</summary>
public sealed partial class LiWuItemDataView : Component
{
    public int WuPid;

    /// <summary>How much one of it pleases her.</summary>
    public int addIntimacyvalue;

    /// <summary>How many the player has.</summary>
    public int LiWuNum;
    public MeiRenItemDataView curSelectItemData = null!;
    public MeiRenPeiYangView panelData = null!;

    public void Init(int WupId, int addNum, MeiRenPeiYangView panelData, MeiRenItemDataView meirenItem)
    {
        (WuPid, addIntimacyvalue, this.panelData, curSelectItemData) = (WupId, addNum, panelData, meirenItem);
        Show();
        label_LiWuNum.Text = Global.GetTip("MeiRen_AddIntimacy", addNum);
    }

    public void Show()
    {
        LiWuNum = InterItemDef.GetItemNumInBag(WuPid);
        ItemCell.Show(sprite_WuPIcon.Node, new UtilItemParam
        {
            mTypeID = WuPid, mZipNum = LiWuNum, mAlwaysShowNum = true, CanClick = false, IsSetGrey = LiWuNum < 1,
        });
    }

    public void ClickLiWuItem()
    {
        if (LiWuNum < 1) Global.ShowItemTips(WuPid);
        else Give(all: false);
    }

    public void Give(bool all) => ToServer.BeautySystem.GiveGiftsToBeauty(
        new() { nBeautyId = curSelectItemData.mData.t_id, bSelectAllSend = all, nItemId = WuPid });
}
