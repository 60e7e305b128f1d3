using Arena;

namespace Lantern;

/// <summary>Some ranks of the ladder, and what they bring.</summary>
public sealed partial class ArenaRewardItemInfo : Component
{
    private const string OpenEnd = "~0";
    private const int LastMedal = 3;

    public static string GetRank(int rank) => rank switch { 1 => "img_phb_dymicon", 2 => "img_phb_demicon", _ => "img_phb_dsmicon" };

    public void Show(sArenaAwardInfo bracket)
    {
        var ranks = bracket.strRank ?? "";
        var medal = int.TryParse(ranks, out var rank) && rank <= LastMedal;
        var awards = bracket.itemList.Select(item => new CommonAwardInfo { typeId = item.nItemID, num = item.nCount });
        var row = new RewardRow(row_spr.Node).Show(medal ? "" : Words(ranks, bracket.bSelf), awards);
        if (bracket.bSelf && !medal) row.Remark(Global.GetTip("ARENA_YOUR_PLACE"));
        else progress_spr.Node.Parent!.SetActive(false);
        Rank1Sprite.Node.SetActive(medal);
        if (medal) Rank1Sprite.SpriteName = GetRank(rank);
        if (bracket.bSelf) row_spr.SpriteName = "row-jade";
    }

    private static string Words(string ranks, bool own)
    {
        if (!ranks.Contains(OpenEnd)) return Global.GetTip(own ? "Arean_RankAwardTip_1" : "A_P_L_10563", ranks);
        var places = Global.GetTip("A_P_L_10561") + ranks.Replace(OpenEnd, Global.GetTip("A_P_L_10562"));
        return own ? Global.GetTip("Arean_RankAwardTip_2") + places : places;
    }
}
