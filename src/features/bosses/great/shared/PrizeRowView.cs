namespace Lantern;

/// <summary>What a place in a ranking of damage brings.</summary>
public partial class PrizeRowView : Component
{
    /// <param name="rank">With a medal for the first three; 0 for none.</param>
    /// <param name="words">In place of the medal.</param>
    protected void Show(int rank, string words, IEnumerable<CommonAwardInfo> awards, float scale)
    {
        var medal = Global.GetRankIconStr(rank);
        rank_spr.Node.SetActive(medal.Length > 0);
        if (medal.Length > 0) rank_spr.SpriteName = medal;
        tip_lbl.Text = medal.Length > 0 ? "" : words;
        ItemCell.Fill(item_grid, awards.Select(award =>
            new UtilItemParam { mTypeID = award.typeId, mZipNum = award.num, mLocalScale = new(scale, scale, scale) }));
    }
}
