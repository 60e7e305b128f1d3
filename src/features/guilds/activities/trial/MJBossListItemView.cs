using GuildActivity;

namespace Lantern;

/// <summary>Somebody who hurt the warden of the trial.</summary>
public sealed partial class MJBossListItemView : Component
{
    /// <param name="lastIs">He struck the last blow.</param>
    public void InitShowInfo(ScrollView scrollView, GuildSecretPlaceRankNode? rankData, bool lastIs)
    {
        Node.Need<DragScroll>().ScrollView = scrollView;
        if (rankData is null) return;
        kuang_spr.Node.SetActive(lastIs);
        RankPlace.Show(medal_spr, rank_lbl, lastIs ? 0 : rankData.nRank, Global.GetTip("BpAct_MiJing_1"));
        roleName_lbl.Text = StringHelper.GetShortName(rankData.sName) ?? "";
        ground_spr.SpriteName = roleName_lbl.Text == StringHelper.GetShortName(My.Character.mName) ? "row-jade" : "row";
        totalDamage_lbl.Text = rankData.nDmg.ToString();
    }
}
