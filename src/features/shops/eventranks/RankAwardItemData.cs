namespace Lantern;

/// <summary>A band of places and what it is paid.</summary>
public sealed partial class RankAwardItemData : Component
{
    public void Init(string rankName, int awardId, ScrollView? scrollView)
    {
        var medal = rankName is "1" or "2" or "3";
        if (medal) rank_spr.SpriteName = "img_xhb_hg" + rankName;
        rank_spr.Node.SetActive(medal);
        rank_lbl.Text = medal ? "" : rankName;
        SetAwards(Global.ParseAwardMsg(awardId), scrollView);
    }

    /// <param name="scrollView">The list around the row, which a drag on a thing moves.</param>
    public void SetAwards(List<CommonAwardInfo> awards, ScrollView? scrollView)
    {
        var things = awards.Select(award => new UtilItemParam { mTypeID = award.typeId, mZipNum = award.num > 1 ? award.num : 0 });
        foreach (var cell in ItemCell.Fill(item_grid, things))
        {
            if (scrollView) cell.Node.Part("quaBg_spr").Need<DragScroll>().ScrollView = scrollView;
        }
        itemScrollView_sv.ResetPosition();
    }
}
