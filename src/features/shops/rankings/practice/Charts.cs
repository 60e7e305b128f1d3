using chart;

namespace Lantern.Practice;

/// <summary>
/// The rankings. A feature gives its chart a source in <c>Start</c>, and a row of <c>chart_info</c> if the menus are to offer it.
/// </summary>
public sealed class Charts : Service
{
    private const int PageSize = 10, Places = 100;

    private readonly Dictionary<int, Source> sources = [];

    /// <summary>What each player is paging through: nobody stands twice because he has risen between two pages.</summary>
    private readonly Dictionary<Player, (int Chart, List<SingleChartData> Rows)> reading = [];

    /// <summary>A chart of players, the greatest value first. With 0 one is not on it.</summary>
    /// <param name="second">Shown beside the value on some charts; it also decides between equals.</param>
    public void Add(int chart, Func<Player, long> value, Func<Player, long>? second = null) => Add(chart, () =>
        from player in Everybody()
        let score = value(player)
        where score > 0
        select second is null ? RowOf(player, score) : RowOf(player, score, second(player)));

    /// <summary>A chart of guilds, nations or couples, in any order.</summary>
    /// <param name="isOwn">Whether a row is the player's; without it, that with his role id.</param>
    public void Add(int chart, Func<IEnumerable<SingleChartData>> rows, Func<Player, SingleChartData, bool>? isOwn = null) =>
        sources[chart] = new(rows, isOwn ?? ((player, row) => row.nUIID == player.Role.Id));

    /// <summary>All characters, here or away.</summary>
    public IEnumerable<Player> Everybody() => World.Characters.All().Select(role => World.Reach(role.Id)!);

    /// <summary>The same in his row and in his details.</summary>
    public string GuildName(Role role) => World.Get<Guilds>().Of(role)?.Name ?? "";

    public SingleChartData RowOf(Player player, long value, params long[] more)
    {
        var role = player.Role;
        return new SingleChartData
        {
            nUIID = role.Id, name = role.Name, level = player.Level, job = role.Job, nGender = role.Gender, vip = role.VipLevel,
            country = role.Nation, nHeadID = HeadIcons.Worn(role), nHeadBgID = Looks.Of(player).GetValueOrDefault(Looks.Frame),
            guildName = GuildName(role), paramRank = value, subParamRank = [.. more],
        };
    }

    /// <summary>The best first, each with the places that it has gained since the day turned, or since it was first listed.</summary>
    public List<SingleChartData> Ranked(int chart)
    {
        if (!sources.TryGetValue(chart, out var source)) return [];
        var rows = source.Rows().OrderByDescending(row => row.paramRank).ThenByDescending(row => row.subParamRank.FirstOrDefault())
            .ThenBy(row => row.nUIID).Take(Places).ToList();
        var kept = World.Keep<ChartPlaces>().Before;
        if (!kept.TryGetValue(chart, out var before)) kept[chart] = before = [];
        foreach (var (index, row) in rows.Index())
        {
            before.TryAdd(row.nUIID, index);
            row.nCmpLastRank = before[row.nUIID] - index;
        }
        return rows;
    }

    protected internal override void DayTurned(int days)
    {
        World.Keep<ChartPlaces>().Before.Clear();
        foreach (var chart in sources.Keys) Ranked(chart);
    }

    protected internal override void Left(Player player) => reading.Remove(player);

    [Answer]
    private void Page(Player player, cReqGetChartInfo ask)
    {
        if (ask.page == 0 || !reading.TryGetValue(player, out var read) || read.Chart != ask.chart_type)
        {
            reading[player] = read = (ask.chart_type, Ranked(ask.chart_type));
        }
        var rows = read.Rows.Chunk(PageSize).ElementAtOrDefault(ask.page) ?? [];
        var place = read.Rows.FindIndex(row => sources[ask.chart_type].IsOwn(player, row));
        var own = read.Rows.ElementAtOrDefault(place);
        var page = new S_C_ChartInfo
        {
            chart_type = ask.chart_type, page = ask.page, num = rows.Length, chartList = [.. rows], myrank = place + 1,
            paramRank = own?.paramRank ?? 0, nCmpLastRank = own?.nCmpLastRank ?? 0, subParamRank = [.. own?.subParamRank ?? []],
        };
        player.Tell(new cResGetChartInfo { record = page });
    }

    [Answer]
    private void Figure(Player player, cReqGetChartPlayerFacade ask)
    {
        if (World.Reach(ask.roldID) is not { Role: var role } other) return;
        var looks = Looks.Of(other);
        player.Tell(new cResChartPlayerFacade
        {
            roleid = role.Id, Job = role.Job, gender = role.Gender, country = role.Nation, cloth = Looks.Cloth(role),
            weapon = Looks.Weapon(role), wing = looks.GetValueOrDefault(Looks.Wings), cloakId = looks.GetValueOrDefault(Looks.Cloak),
            hardenEffecdId = looks.GetValueOrDefault(Looks.Hardened),
        });
    }

    public sealed class ChartPlaces
    {
        /// <summary>By chart and entry, from 0.</summary>
        public Dictionary<int, Dictionary<long, int>> Before { get; set; } = [];
    }

    private sealed record Source(Func<IEnumerable<SingleChartData>> Rows, Func<Player, SingleChartData, bool> IsOwn);
}
