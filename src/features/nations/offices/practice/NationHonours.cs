using Country;

namespace Lantern.Practice;

/// <summary>What each one has done for his nation: the rankings of honour, and the daily reward for its heroes.</summary>
public sealed class NationHonours : Service
{
    private const int FirstChart = 144, Heroes = 10020;

    /// <summary>The function of their reward.</summary>
    private const int HeroReward = 107210;

    private const int Claimable = 1, Claimed = 2;

    /// <summary>Percent of a whole.</summary>
    private const int Whole = 100;

    /// <summary>The last place that is paid.</summary>
    private int LastPaid => Parse.Number(Starter.Setting("HGYX_GetWinRank"));

    private Offices Offices => World.Get<Offices>();

    /// <summary>He has fought in a war of his nation.</summary>
    /// <param name="beaten">Foes whom he defeated there.</param>
    public void Fought(Player player, int beaten)
    {
        var honour = player.Keep<NationHonour>();
        (honour.Wars, honour.Beaten) = (honour.Wars + 1, honour.Beaten + beaten);
    }

    protected internal override void Start()
    {
        var charts = World.Get<Charts>();
        foreach (var nation in JsonDB.country_baseDBDict.Keys) charts.Add(FirstChart + nation - 1, () => HonouredOf(nation).Select(RowOf));
        charts.Add(Heroes, HonourOf);
        World.Get<CommonCharts>().KingOf = nation => Offices.HolderOf(nation, Offices.King)?.Role.Id ?? 0;
    }

    /// <summary>Courage is earned for the nation's sake.</summary>
    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (deed == Deed.Got && of == Money.Courage) player.Keep<NationHonour>().Courage += count;
    }

    /// <summary>The company has served as long as its levels say.</summary>
    protected internal override void Outfit(Player member, Companion part)
    {
        var honour = member.Keep<NationHonour>();
        if (honour.Courage > 0 || !member.HasOpen(Court.Nation)) return;
        (honour.Courage, honour.Wars, honour.Beaten) = (part.Level * 12 + part.Id % 10 * 7, part.Level / 8, part.Level / 3);
    }

    /// <summary>Only until his place is taken: a whole ranking each second would be too much.</summary>
    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var own = HonourOf(player);
        var waits = own > 0 && !player.Today<HeroesPaid>().ContainsKey(Heroes)
            && !World.Characters.All().Where(IsBefore).Skip(LastPaid - 1).Any();
        points[HeroReward] = waits ? 1 : 0;

        bool IsBefore(Role role) =>
            role.Keep<NationHonour>().Courage is var his && (his > own || his == own && role.Id < player.Role.Id);
    }

    [Answer("Country", 114)]
    private void RankNations(Player player)
    {
        var rows = Offices.All.Select(Describe);
        player.Tell(new s_c_country_rank
        {
            rankList = [.. rows.OrderByDescending(row => row.warWinSum - row.warFailSum).ThenByDescending(row => row.power)],
        });
    }

    [Answer("protectCyHero", 100)]
    private void ShowHero(Player player)
    {
        var place = PlaceOf(player);
        var waits = place > 0 && !player.Today<HeroesPaid>().ContainsKey(Heroes);
        player.Tell(new protectCyHero.S_C_PanelData { playerRank = place, state = waits ? Claimable : Claimed });
    }

    /// <summary>Once a day, by the place that he has now.</summary>
    [Answer("protectCyHero", 200)]
    private void PayHero(Player player)
    {
        if (!player.Needs(HeroReward)) return;
        var place = PlaceOf(player);
        if (place > LastPaid || JsonDB.Get_protectCyHeroCfgDB(place) is not { } row) player.Refuse("HGXY_Tip_2");
        else if (!player.Today<HeroesPaid>().TryAdd(Heroes, place)) player.Refuse("NATION_HERO_PAID");
        else
        {
            player.Reward(Parse.Piles(row._rank_awards.Split('*')[^1]));
            player.Did(Deed.Played, HeroReward);
        }
        ShowHero(player);
    }

    private IEnumerable<Player> HonouredOf(int nation) =>
        World.Get<Charts>().Everybody().Where(player => player.Role.Nation == nation && HonourOf(player) > 0);

    private countryRankInfo Describe(Nation nation) => new()
    {
        countryId = nation.Id,
        kingRoleName = Offices.HolderOf(nation.Id, Offices.King)?.Role.Name ?? "",
        power = (int)Math.Min(int.MaxValue, Offices.PowerOf(nation.Id)),
        warWinSum = nation.WarsWon,
        warFailSum = nation.WarsLost,
        winScale = nation.WarsWon * Whole / Math.Max(1, nation.WarsWon + nation.WarsLost),
    };

    private int PlaceOf(Player player) => World.Get<Charts>().Ranked(Heroes).FindIndex(row => row.nUIID == player.Role.Id) + 1;

    private static long HonourOf(Player player) => player.Keep<NationHonour>().Courage;

    private chart.SingleChartData RowOf(Player player) =>
        World.Get<Charts>().RowOf(player, HonourOf(player), player.Keep<NationHonour>().Beaten, player.Keep<NationHonour>().Wars);

    public sealed class NationHonour
    {
        /// <summary>All that he has earned.</summary>
        public long Courage { get; set; }

        public int Wars { get; set; }

        public int Beaten { get; set; }
    }

    public sealed class HeroesPaid : Daily;
}
