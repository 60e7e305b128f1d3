using funcsystem;
using PlayerSystemIDSpace;

namespace Lantern.Practice;

/// <summary>
/// A growth system that rises by stars and grades. Each advance adds to the blessing; a full one is a star, and ten stars are a
/// grade. Its steps are the rows of <c>playersystem_lua_json</c> whose keys begin with its number.
/// </summary>
public abstract partial class Aura : Service
{
    private const int KeysOfASystem = 10000, KeysOfAGrade = 100, SecondsOfAnHour = 3600;
    private const int Refreshed = 0, Blessed = 1, StarGained = 2, GradeGained = 3;
    private const int State = 0, AutomaticEnded = 6, Values = 10, Points = 13;
    private const double DoubledPercent = 10, FivefoldPercent = 1;

    private playersystem_lua_jsonDB[] steps = [];

    /// <summary>What its skills, pills and gear call it.</summary>
    protected abstract int System { get; }

    /// <summary>Where its page hears the answers.</summary>
    protected virtual int Window => 2;

    /// <summary>The numbers under which the client looks for its values, level and red points.</summary>
    protected virtual int[] KnownAs => [System];

    /// <summary>How far a veteran has come.</summary>
    protected abstract int Begun { get; }

    /// <summary>0 while the function is closed.</summary>
    public int Grade(Player player) => Serves(player) ? GradeOf(Row(player)) : 0;

    protected internal override void Start()
    {
        steps = [.. JsonDB.playersystem_lua_jsonDBDict.Values.Where(row => row._id / KeysOfASystem == System).OrderBy(row => row._id)];
        skills = [.. JsonDB.playerSystemSkillDBDict.Values.Where(row => row._system_id == System)];
    }

    protected internal override void Greet(Player player) => player.Tell(79, 1, new PlayerSystemVec { InfoList = [.. Levels(player)] });

    protected internal override void AddTraits(Player player, Traits traits)
    {
        traits.Add(JsonDB.Get_playersystem_attri_csv_jsonDB(Row(player)._id)?._attributecolumn ?? "");
        AddSkills(player, traits);
        AddPills(player, traits);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        points[Function * 10 + 1] = HasMaterial(player) || HasStar(player) ? 1 : 0;
        points[Function * 10 + 2] = Takeable(player, Plain);
        points[Function * 10 + 3] = Takeable(player, Rare);
    }

    protected internal override void Furnish(Player player)
    {
        var (row, step) = (steps[Begun], Step(player));
        (step.Key, step.Blessing, step.Ends) = (row._id, Math.Min(row._siglevalue * 2, row._reach_bless - row._siglevalue), 0);
        SetEnd(step, row);
        if (IsTaught && skills.FirstOrDefault(skill => skill._skill_type != Active) is { } first) step.Skills[first._skill_id] = 1;
    }

    protected internal override void Outfit(Player member, Companion part)
    {
        var open = World.Get<Openings>().LevelOf(Function) ?? member.Level;
        Step(member).Key = steps[Math.Clamp(member.Level - open, 0, steps.Length - 1)]._id;
    }

    /// <summary>Where he stands. A blessing that has run out is gone.</summary>
    protected playersystem_lua_jsonDB Row(Player player)
    {
        var step = Step(player);
        if (step.Ends > 0 && step.Ends <= World.Seconds) (step.Blessing, step.Ends) = (0, 0);
        return steps.FirstOrDefault(row => row._id == step.Key) ?? steps[0];
    }

    /// <summary>After a step: what follows from the look that a new grade brings.</summary>
    protected virtual void GradeChanged(Player player)
    {
    }

    private static int GradeOf(playersystem_lua_jsonDB row) => row._id % KeysOfASystem / KeysOfAGrade;

    private AuraStep Step(Player player) => player.Keep<AuraSteps>().Of(System);

    private IEnumerable<PlayerSystemInfo> Levels(Player player) =>
        KnownAs.Select(id => new PlayerSystemInfo { nSystemID = id, nAttriID = Row(player)._id, nSystemLevel = Grade(player) });

    private bool HasMaterial(Player player) => Row(player) is { _next_id: > 0 } row && player.Has(Parse.Piles(row._consume));

    private bool HasStar(Player player) => Parse.Piles(Row(player)._up_star_material).Any(star => player.Has(star));

    [Answer(100)]
    private void Show(Player player)
    {
        Tell(player, Refreshed);
        TellSkills(player, Window);
    }

    [Answer(101)]
    private void Advance(Player player, string buyMissing) => Rise(player, buyMissing == "1");

    [Answer(102)]
    private void AdvanceOn(Player player, string buyMissing)
    {
        if (!Rise(player, buyMissing == "1") || Row(player)._next_id == 0) player.Tell(Window, AutomaticEnded, new SysMedicalResult());
    }

    /// <summary>No step has layers to break.</summary>
    [Answer(107)]
    [Answer(109)]
    private void Break(Player player) => player.Refuse("AURA_NO_LAYER");

    [Answer(110)]
    private void UseStars(Player player, C_S_ReqDirectUpOneStar ask)
    {
        var row = Row(player);
        if (row._next_id == 0)
        {
            player.Refuse("AURA_LAST");
            return;
        }
        var left = steps.Length - 1 - Array.IndexOf(steps, row);
        if (ask.nUseNum < 1 || Parse.Piles(row._up_star_material).All(star => star.Item != ask.nItemId)) return;
        var count = Math.Min(ask.nUseNum, left);
        if (player.Pay(new Pile(ask.nItemId, count))) Climb(player, count, crit: 0);
    }

    /// <summary>The hours of a blessing begin with its first drop.</summary>
    private void SetEnd(AuraStep step, playersystem_lua_jsonDB row) => step.Ends = row._counttime == 0 || step.Blessing == 0 ? 0
        : step.Ends > 0 ? step.Ends : World.Seconds + row._counttime * SecondsOfAnHour;

    private bool Rise(Player player, bool buyMissing)
    {
        var row = Row(player);
        if (row._next_id == 0) return player.Refuse("AURA_LAST");
        if (!player.Pay(Parse.Piles(row._consume), buyMissing)) return false;
        var crit = World.Happens(FivefoldPercent) ? 5 : World.Happens(DoubledPercent) ? 2 : 1;
        var step = Step(player);
        step.Blessing += row._siglevalue * crit;
        var stars = 0;
        for (; row._next_id > 0 && step.Blessing >= row._reach_bless; stars++)
        {
            // What is left over has hours of its own.
            (step.Blessing, step.Ends) = (step.Blessing - row._reach_bless, 0);
            row = JsonDB.Get_playersystem_lua_jsonDB(row._next_id)!;
        }
        Climb(player, stars, crit);
        return true;
    }

    private void Climb(Player player, int stars, int crit)
    {
        var (step, before) = (Step(player), Grade(player));
        for (var i = 0; i < stars; i++)
        {
            var (left, reached) = (Row(player), JsonDB.Get_playersystem_lua_jsonDB(Row(player)._next_id)!);
            step.Key = reached._id;
            if (GradeOf(left) < GradeOf(reached) || reached._next_id == 0) player.Reward(Parse.Piles(left._award));
        }
        var row = Row(player);
        if (row._next_id == 0) step.Blessing = 0;
        SetEnd(step, row);
        player.Did(Deed.Played, Function);
        if (stars > 0)
        {
            player.Renew();
            player.Did(Deed.Reached, Function, Array.IndexOf(steps, row) + 1);
        }
        if (Grade(player) > before)
        {
            foreach (var level in Levels(player)) player.Tell(79, 2, level);
            GradeChanged(player);
        }
        Tell(player, Grade(player) > before ? GradeGained : stars > 0 ? StarGained : Blessed, crit);
        if (Grade(player) > before) TellSkills(player, Window);
    }

    /// <summary>Every page that is open shows any state, so only the system that was asked answers with one, and first.</summary>
    private void Tell(Player player, int reason, int crit = 0)
    {
        var (row, step) = (Row(player), Step(player));
        player.Tell(Window, State, new funcsystem.funcsystem
        {
            windowparam = { row._id, 0, step.Blessing, row._reach_bless, Math.Max(0, step.Ends - World.Seconds) },
            nOpenType = reason, nCrit = crit, upgradeLvParam = { 0 },
        });
        TellValues(player);
    }

    private void TellValues(Player player)
    {
        var traits = new Traits();
        AddTraits(player, traits);
        var values = new SystemAttNtfy
        {
            SystemID = KnownAs[0], CE = traits.Power, Size = traits.All.Count(),
            SystemAttr = [.. traits.All.Select(trait => new singleAttribe { attribeCode = trait.Key, attribeValue = trait.Value })],
        };
        player.Tell(Window, Values, values);
        foreach (var id in KnownAs)
        {
            player.Tell(Window, Points, new S_C_PanelRedPoint
            {
                nSystemID = id, nMaterials = HasMaterial(player) ? 1 : 0,
                nLowMedical = Takeable(player, Plain), nHighMedical = Takeable(player, Rare),
            });
        }
    }
}

/// <summary>How far he has come in each of them.</summary>
public sealed class AuraSteps
{
    public SortedDictionary<int, AuraStep> Systems { get; set; } = [];

    public AuraStep Of(int system) => Systems.TryGetValue(system, out var step) ? step : Systems[system] = new();
}

public sealed class AuraStep
{
    /// <summary>0: the first step.</summary>
    public int Key { get; set; }

    public int Blessing { get; set; }

    /// <summary>When the blessing is lost; 0 for never.</summary>
    public int Ends { get; set; }

    /// <summary>What was learned, and how far.</summary>
    public SortedDictionary<int, int> Skills { get; set; } = [];

    /// <summary>How many of each kind were taken.</summary>
    public SortedDictionary<int, int> Pills { get; set; } = [];
}
