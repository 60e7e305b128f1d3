using copy;

namespace Lantern.Practice;

/// <summary>
/// Floors above each other. Each day begins at the foot and pays every floor once; who has been higher before may sweep up to there.
/// </summary>
/// <param name="waves">Begins the names of its waves.</param>
/// <param name="guardians">Those of the lower floors wait again further up.</param>
public abstract class Ladder(int function, int type, string map, string waves, int guardians) : CopyKind
{
    protected const int Single = 10;

    private const int Ranked = 3;

    public override int Function => function;

    protected int Type => type;

    /// <summary>Resets a day; below 0 it has none.</summary>
    protected virtual int Resets => -1;

    protected int Top => Row(1)!._max_layer;

    protected internal override bool Has(int other) => other == type;

    protected internal override S_C_Brief_Info Brief(Player player, int type) => new()
    {
        nCopyTypeID = Type, nFinishMaxLayer = Best(player), nDailyFinishMaxLayer = Today(player), nSweepParam = SweepState(player),
        nResetNum = ResetsLeft(player), rank = [.. Highest()],
    };

    /// <summary>Whatever is asked for, he enters the floor after the last one.</summary>
    protected internal override void Enter(Player player, int type, int layer)
    {
        if (Row(Next(player)) is not { } row)
        {
            player.Refuse("LADDER_TOP");
            return;
        }
        if (!player.NeedsLevel(row._limit_level)) return;
        var (floor, instances) = (row._layer, World.Get<Instances>());
        var awards = floor > Best(player) ? row._front_first_finish_awards : row._front_daily_finish_awards;
        instances.Enter(player, new Instance
        {
            Map = map, Type = Type, Id = Key(floor), Function = Function,
            Waves = instances.Waves(waves + ((floor - 1) % guardians + 1), row._limit_level),
            Rewards = Paid(player, Previews.For(player, awards), Single),
            OnWin = winner => Reach(winner, floor),
        });
    }

    protected internal override void Sweep(Player player, int type, int tenths)
    {
        var (from, to) = (Today(player), Best(player));
        if (IsClimbing(player)) player.Refuse("INSTANCE_INSIDE");
        else if (SweepState(player) <= 0) player.Refuse(to == 0 ? "TIP_COMMON_SWEEP_RESULT_-1" : "TIP_COMMON_SWEEP_RESULT_-3");
        else if (PriceOf(player, tenths) is not { } price) player.Refuse("WORLD_NOT_OPEN");
        else if (price == 0 || player.Pay(Costs.InJade(player, price)))
        {
            var gains = Enumerable.Range(from + 1, to - from)
                .SelectMany(floor => Previews.For(player, Row(floor)!._front_daily_finish_awards));
            player.Today<FloorsToday>()[Type] = to;
            player.Reward(Paid(player, gains, tenths));
            player.Did(Deed.Played, Function, to - from);
            player.Did(Deed.Won, Function, to - from);
            Swept(player);
        }
    }

    protected internal override void Reset(Player player, int type)
    {
        if (IsClimbing(player)) player.Refuse("INSTANCE_INSIDE");
        else if (ResetsLeft(player) < 1) player.Refuse("LADDER_NO_RESETS");
        else if (Today(player) == 0) player.Refuse("LADDER_AT_FOOT");
        else
        {
            var resets = player.Today<LadderResets>();
            resets[Type] = resets.GetValueOrDefault(Type) + 1;
            player.Today<FloorsToday>()[Type] = 0;
            player.Tell(Brief(player, Type));
        }
    }

    /// <summary>A sweep costs something for each floor, and now there are more of them.</summary>
    protected internal override void NewDay(Player player, int days) => player.Tell(Brief(player, Type));

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = SweepState(player) > 0 || IsUpToNext(player) ? 1 : 0;

    protected internal override void Furnish(Player player) => player.Keep<FloorsClimbed>().Best[Type] = 3;

    /// <summary>Members stand where somebody of their level would.</summary>
    protected internal override void Outfit(Player member, Companion part) =>
        member.Keep<FloorsClimbed>().Best[Type] = Enumerable.Range(1, Top).Count(floor => Row(floor)!._limit_level + 3 <= member.Level);

    protected int Best(Player player) => player.Keep<FloorsClimbed>().Best.GetValueOrDefault(Type);

    protected int Today(Player player) => player.Today<FloorsToday>().GetValueOrDefault(Type);

    /// <summary>Above 0 he can sweep, below 0 he has not won anything.</summary>
    protected int SweepState(Player player) => Best(player) == 0 ? -1 : Today(player) < Best(player) ? 1 : 0;

    /// <summary>One above the top when there is nothing left today.</summary>
    protected virtual int Next(Player player) => Today(player) + 1;

    /// <summary>He has the level for the next floor, and the power that is advised.</summary>
    protected bool IsUpToNext(Player player) =>
        Row(Next(player)) is { } row && player.Level >= row._limit_level && player.Power >= row._recommend_bp;

    /// <summary>How many floors a sweep climbs.</summary>
    protected int Unswept(Player player) => Best(player) - Today(player);

    /// <summary>In jade; none where there is no such way to sweep.</summary>
    protected virtual int? PriceOf(Player player, int tenths) => tenths == Single ? 0
        : Parse.Piles(Row(Best(player))!._sweep_param).Where(way => way.Item == tenths)
            .Select(way => (int?)(way.Count * Unswept(player))).FirstOrDefault();

    /// <summary>Rounded up, so that more is more even of a single thing.</summary>
    protected virtual List<Pile> Paid(Player player, IEnumerable<Pile> gains, int tenths)
    {
        return [.. gains.GroupBy(pile => pile.Item, (item, piles) => new Pile(item, Scaled(piles.Sum(pile => pile.Count))))];

        int Scaled(int count) => (count * tenths + Single - 1) / Single;
    }

    protected virtual void Swept(Player player)
    {
        player.Tell(new S_C_Sweep_Copy_Res { nCopyTypeID = Type });
        player.Tell(Brief(player, Type));
    }

    protected copy_common_configDB? Row(int floor) => JsonDB.Get_copy_common_configDB(Key(floor));

    protected IEnumerable<RankRoleInfo> Highest() => (
        from player in World.Get<Charts>().Everybody()
        let best = Best(player)
        where best > 0
        orderby best descending, player.Level descending
        select new RankRoleInfo
        {
            nRoleID = player.Role.Id.ToString(), sRoleName = player.Name, nSex = player.Role.Gender, nCareer = player.Role.Job,
            nHeadID = HeadIcons.Worn(player.Role), nHeadBackgroundID = Looks.Of(player).GetValueOrDefault(Looks.Frame), nLayer = best,
        }).Take(Ranked);

    private int Key(int floor) => Type * 10000 + floor;

    /// <summary>The floor that he fights for would be paid twice if he swept it meanwhile.</summary>
    private bool IsClimbing(Player player) => World.Get<Instances>().Of(player) is { IsOver: false };

    private int ResetsLeft(Player player) => Resets - player.Today<LadderResets>().GetValueOrDefault(Type);

    private void Reach(Player player, int floor)
    {
        // Whoever fought past midnight begins the new day at the foot.
        if (floor == Next(player)) player.Today<FloorsToday>()[Type] = floor;
        var best = player.Keep<FloorsClimbed>().Best;
        if (floor <= Best(player)) return;
        best[Type] = floor;
        player.Did(Deed.Reached, Function, floor);
    }

    public sealed class FloorsToday : Daily;

    public sealed class LadderResets : Daily;

    public sealed class FloorsClimbed
    {
        /// <summary>The highest floor, by the type of the ladder.</summary>
        public Dictionary<int, int> Best { get; set; } = [];
    }
}
