using FuBenDisplayInfo;

namespace Lantern;

/// <summary>What a place in a battle is paid.</summary>
public sealed partial class MatchPreviewAwardItemData : Component
{
    private const string Empty = "TIP_MATCH_PREVIEW_TOP";
    private const float Scale = 0.9f;

    /// <param name="tipType">Chooses the text of a place without awards.</param>
    public void Init(otherReward reward, int tipType, bool showIsAwardLab)
    {
        var hasAwards = reward.itemList is [_, ..];
        normal_go.SetActive(hasAwards);
        empty_go.SetActive(!hasAwards);
        if (!hasAwards)
        {
            empty_lbl.Text = Global.GetTip(tipType < 1 ? Empty : Empty + tipType);
            return;
        }
        awardLabel_lbl.Text = showIsAwardLab ? reward.strAwardDes ?? "" : "";
        if (!showIsAwardLab) awardGrid_grid.Node.QXSetY(0);
        ItemCell.Fill(awardGrid_grid, reward.itemList!.Select(item => new UtilItemParam
        {
            mTypeID = item.nItemID, mZipNum = item.nItemMinNum > 1 ? item.nItemMinNum : 0, mLocalScale = new(Scale, Scale, Scale),
        }));
    }

    public void PlaySound() => Global.OpenCloseSound();
}
