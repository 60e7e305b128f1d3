using Country;

namespace Lantern.Practice;

/// <summary>
/// Officers research strategies with the treasury, and each player learns them for courage, up to the level that his nation has
/// reached. No strategy is above the nation's own level, which rises with what was researched.
/// </summary>
public sealed class Strategies : Service
{
    private const int Strategy = 131302;
    private const int ExperienceEach = 100;

    public override int Function => Strategy;

    private Offices Offices => World.Get<Offices>();

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var (id, level) in player.Keep<LearntStrategies>().Levels)
        {
            if (RowOf(id, level) is { } row && Suits(player, row)) traits.Add(row._attr);
        }
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var researched = ResearchOf(player).Skills;
        points[Strategy] = researched.Count(skill => LevelOf(player, skill.Key) < skill.Value && CanLearn(player, skill.Key));
    }

    protected internal override void Furnish(Player player)
    {
        player.Reward(new Pile(Money.Courage, 1000));
        foreach (var (id, level) in ResearchOf(player).Skills.Take(2)) player.Keep<LearntStrategies>().Levels[id] = level;
    }

    /// <summary>Where the king is one of the company, he spends what the nation can spare.</summary>
    protected internal override void CompanyArrived()
    {
        foreach (var nation in Offices.All.Where(nation => nation.Keep<NationResearch>().Skills.Count == 0))
        {
            foreach (var id in Skills().Take(3)) nation.Keep<NationResearch>().Skills[id] = 1;
        }
    }

    protected internal override void DayTurned(int days)
    {
        foreach (var nation in Offices.All)
        {
            if (Offices.HolderOf(nation.Id, Offices.King) is { IsCompany: false }) continue;
            var research = nation.Keep<NationResearch>();
            var open = Skills().Where(id => Fault(research, id) is null);
            var next = open.OrderBy(id => research.Skills.GetValueOrDefault(id)).FirstOrDefault();
            if (next > 0 && nation.Funds >= CostOf(research, next) * 4) Raise(nation, next);
        }
    }

    [Answer("Country", 106)]
    private void Show(Player player)
    {
        var research = ResearchOf(player);
        player.Tell(new s_c_country_tech_base_data
        {
            techLevel = research.Level,
            techLevelExp = research.Experience,
            funds = Offices.FundsOf(player.Role.Nation),
            list = [.. research.Skills.Keys.Select(skill => Describe(player, skill))],
        });
    }

    [Answer("Country", 107)]
    private void Advance(Player player, c_s_country_research_techSkill ask)
    {
        if (!Offices.May(player, rights => rights._research_techSkill_ctl == 1) || RowOf(ask.id, 0) is null) return;
        var nation = Offices.Of(player.Role.Nation);
        if (Fault(nation.Keep<NationResearch>(), ask.id) is { } fault) player.Refuse(fault);
        else if (!Raise(nation, ask.id)) player.Refuse("NATION_POOR", CostOf(nation.Keep<NationResearch>(), ask.id));
    }

    [Answer("Country", 108)]
    private void Learn(Player player, c_s_country_learn_techSkill ask)
    {
        var level = LevelOf(player, ask.id);
        if (RowOf(ask.id, level) is not { } row) return;
        if (!Suits(player, row)) player.Refuse("NATION_OTHER_SCHOOL");
        else if (level >= ResearchOf(player).Skills.GetValueOrDefault(ask.id)) player.Refuse("NATION_NOT_RESEARCHED");
        else if (player.Pay(new Pile(Money.Courage, row._learn_cost)))
        {
            player.Keep<LearntStrategies>().Levels[ask.id] = level + 1;
            player.Renew();
            player.Did(Deed.Reached, Strategy, player.Keep<LearntStrategies>().Levels.Values.Sum());
            player.Tell(new s_c_country_learn_techSkill { newInfo = Describe(player, ask.id) });
        }
    }

    private static IEnumerable<int> Skills() => JsonDB.country_techSkillDBDict.Values.Select(row => row._id).Distinct();

    private static country_techSkillDB? RowOf(int id, int level) =>
        JsonDB.country_techSkillDBDict.Values.FirstOrDefault(row => row._id == id && row._level_min <= level && level <= row._level_max);

    private static bool Suits(Player player, country_techSkillDB row) => row._job == 0 || row._job == player.Role.Job;

    private static int LevelOf(Player player, int id) => player.Keep<LearntStrategies>().Levels.GetValueOrDefault(id);

    /// <summary>It is for him, he does not know it to the end, and his courage suffices.</summary>
    private static bool CanLearn(Player player, int id) =>
        RowOf(id, LevelOf(player, id)) is { _next_key: > 0 } row
        && Suits(player, row)
        && player.Has(new Pile(Money.Courage, row._learn_cost));

    private static string? Fault(NationResearch research, int id)
    {
        var level = research.Skills.GetValueOrDefault(id);
        return RowOf(id, level) is not { _next_key: > 0 } ? "NATION_KNOWS_ALL" : level >= research.Level ? "NATION_TOO_YOUNG" : null;
    }

    private static int CostOf(NationResearch research, int id) => RowOf(id, research.Skills.GetValueOrDefault(id))?._research_cost ?? 0;

    private bool Raise(Nation nation, int id)
    {
        var research = nation.Keep<NationResearch>();
        if (!Offices.Spend(nation.Id, CostOf(research, id))) return false;
        research.Skills[id] = research.Skills.GetValueOrDefault(id) + 1;
        research.Experience += ExperienceEach;
        while (JsonDB.Get_country_techLevelDB(research.Level) is { } row && research.Experience >= row._need_exp)
        {
            if (JsonDB.Get_country_techLevelDB(research.Level + 1) is null) break;
            research.Experience -= row._need_exp;
            research.Level++;
        }
        foreach (var reader in Offices.Here(nation.Id).Where(reader => reader.HasOpen(Strategy))) Show(reader);
        return true;
    }

    private NationResearch ResearchOf(Player player) => Offices.Of(player.Role.Nation).Keep<NationResearch>();

    private TechSkillInfo Describe(Player player, int id) => new()
    {
        id = id, levelMax = ResearchOf(player).Skills.GetValueOrDefault(id), curLevel = LevelOf(player, id),
    };

    public sealed class LearntStrategies
    {
        /// <summary>By strategy.</summary>
        public SortedDictionary<int, int> Levels { get; set; } = [];
    }
}

/// <summary>What a nation has researched.</summary>
public sealed class NationResearch
{
    /// <summary>A row of <c>country_techLevel</c>.</summary>
    public int Level { get; set; } = 1;

    public int Experience { get; set; }

    /// <summary>Levels by strategy.</summary>
    public SortedDictionary<int, int> Skills { get; set; } = [];
}
