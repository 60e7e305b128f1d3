using BossMeet;

namespace Lantern.Practice;

/// <summary>
/// One kind of bosses: whom they admit, at what price, and what clients hear of them. Its bosses are the rows of that kind in any
/// <c>bosses.csv</c>; they stand in the open world, return, have an owner, and can be followed without more.
/// </summary>
public abstract class BossKind : Service
{
    private const int Places = 10;

    /// <summary>Milliseconds from the arrival in sight of a boss until he fights by himself.</summary>
    private const int BeforeFight = 1000;

    private readonly List<Boss> bosses = [];

    public IReadOnlyList<Boss> Bosses => bosses;

    /// <summary>The word for it in the column <c>kind</c>.</summary>
    protected internal abstract string Kind { get; }

    /// <summary>The number by which clients follow its bosses; 0: they cannot.</summary>
    protected internal virtual int FollowType => 0;

    /// <summary>The thing that takes away the weariness of a kill; 0: these bosses tire nobody.</summary>
    protected virtual int Cure => 0;

    /// <summary>They are not there until something calls <see cref="Boss.Appear"/>, and go when they are slain.</summary>
    protected virtual bool AreCalled => false;

    /// <summary>Whoever comes to their map is led to one by the list beside it. Without a list he arrives in sight of the boss.</summary>
    protected virtual bool LeadsOn => true;

    /// <summary>Whoever fights one sees who hurt it most.</summary>
    protected virtual bool HasRanking => false;

    /// <summary>One of the company of each nation joins whoever fights one.</summary>
    protected internal virtual bool DrawsHunters => false;

    protected internal override void Start()
    {
        foreach (var row in Starter.Rows("bosses.csv").Where(row => row["kind"] == Kind))
        {
            if (JsonDB.Get_mondefDB(row.Whole("monster")) is not { } monster || World.Find(row["map"]) is not { } home)
            {
                Log.Error($"{row.Place}: there is no such monster or map.");
                continue;
            }
            var boss = new Boss(World, this, row.Whole("key"), home, Read(row, monster), monster);
            bosses.Add(boss);
            World.Get<Population>().LedByFeatures.Add((boss.Spawn, () => boss.IsUp || !AreCalled ? boss.SecondsAway : null));
            if (!AreCalled) boss.Appear();
        }
    }

    /// <summary>
    /// Whoever comes onto their map is sent the whole list, later only what changes: a list leads its reader to the first boss.
    /// </summary>
    protected internal override void Arrived(Player player)
    {
        if (bosses.FindAll(boss => boss.Home == player.Place) is { Count: > 0 } here && List(player, here) is { } list) player.Tell(list);
    }

    protected internal override void EverySecond()
    {
        foreach (var boss in bosses.Where(boss => boss.IsUp && boss.Home.Players.Any()))
        {
            boss.ShowOwner();
            boss.Threaten();
            if (HasRanking) TellRanking(boss);
        }
    }

    /// <summary>Whether bosses on this map cost the strength that Strong Tea gives back.</summary>
    internal bool TakesTea(Place? place) => Cure == Weariness.StrongTea && bosses.Exists(boss => boss.Home == place);

    /// <summary>By the row of its kind.</summary>
    protected Boss? Find(int key) => bosses.Find(boss => boss.Key == key);

    protected Boss? FindMonster(int monster) => bosses.Find(boss => boss.Row._id == monster);

    /// <summary>Takes him to the map of a boss, or tells him why not. He pays last.</summary>
    protected bool Enter(Player player, Boss? boss)
    {
        if (boss is null || !player.MayBeCarriedOff()) return false;
        var map = boss.Home.Row;
        if (!player.NeedsLevel(map._need_level) || !Admits(player, boss) || !IsFresh(player, boss)
            || !player.Pay(Price(player, boss))) return false;
        (float X, float Y) way = LeadsOn ? (map._trans_x, map._trans_y) : InSight(boss);
        var (x, y) = boss.Home.Beside(way.X, way.Y);
        // Entered anew, because clients walk on to the boss only after they have come to a map.
        World.Get<Travel>().Go(player, boss.Home, x, y, anew: true, Travel.Towards(x, y, boss.X, boss.Y));
        if (!LeadsOn) FightSoon(player, boss);
        return true;
    }

    /// <summary>He has come into its sight.</summary>
    protected void FightSoon(Player player, Boss boss) => World.After(BeforeFight, () =>
    {
        if (player.Place == boss.Home && boss.IsUp) player.Tell(new cNotifyAutoFight { state = 1 });
    });

    /// <summary>
    /// Where no list leads on: in sight of it, on the side where one would have come from. Where others stand nearer there,
    /// automatic fighting would begin with them, so one arrives further round.
    /// </summary>
    private static (float X, float Y) InSight(Boss boss)
    {
        const float Sight = 10;
        const int Sides = 12;
        var way = (X: (float)boss.Home.Row._trans_x, Y: (float)boss.Home.Row._trans_y);
        var (away, side) = (Math.Min(Sight, boss.Distance(way.X, way.Y)), MathF.Atan2(way.Y - boss.Spawn.Y, way.X - boss.Spawn.X));
        var others = boss.Home.Things.Where(other => other is Monster or Charge && other != boss).ToArray();
        return Enumerable.Range(0, Sides)
            .Select(turn => side + (turn % 2 == 0 ? turn : -turn - 1) * MathF.PI / Sides)
            .Select(angle => boss.Home.Footing.Stand(boss.Spawn.X + away * MathF.Cos(angle), boss.Spawn.Y + away * MathF.Sin(angle)))
            .OfType<(float X, float Y)>().DefaultIfEmpty(way)
            .MaxBy(place => Math.Min(away, others.Select(other => other.Distance(place.X, place.Y)).DefaultIfEmpty(away).Min()));
    }

    /// <summary>What this kind asks of him besides the level of the map: false after a refusal that says so. Takes nothing.</summary>
    protected virtual bool Admits(Player player, Boss boss) => true;

    /// <summary>Whether he has the strength for one more: false after a refusal.</summary>
    protected virtual bool IsFresh(Player player, Boss boss) => World.Get<Weariness>().IsFresh(player, Cure);

    /// <summary>Takes that strength from whoever is to have the spoils; false when he has none, and nothing is left to him.</summary>
    protected internal virtual bool Tire(Player player, Boss boss) => World.Get<Weariness>().Tire(player, Cure);

    /// <summary>How many times over its spoils are.</summary>
    protected internal virtual int Bounty(Boss boss) => 1;

    protected virtual IEnumerable<Pile> Price(Player player, Boss boss) => [];

    /// <summary>The record that lists the bosses of his map beside it.</summary>
    protected virtual ProtoRecord? List(Player player, IReadOnlyList<Boss> here) => null;

    /// <summary>The record that tells of one of them, after it fell or came back.</summary>
    protected virtual ProtoRecord? Change(Boss boss) => null;

    /// <summary>It has just fallen. Its spoils are dealt out; <see cref="Boss.Fighters"/> still knows who fought.</summary>
    protected virtual void Fell(Boss boss)
    {
    }

    /// <summary>Gives everybody who helped against a boss of god power something, some times a day.</summary>
    protected void ThankHelpers(Boss boss, string thanks)
    {
        if (Parse.Piles(thanks).ToArray() is not { Length: > 0 } gifts) return;
        foreach (var helper in boss.Fighters.Where(player => !player.IsCompany && player != boss.Slayer).ToArray())
        {
            if (World.Get<GodPowerEnergy>().TakeAward(helper)) helper.Reward(gifts);
        }
    }

    /// <summary>Tells everybody on its map that it fell or came back.</summary>
    protected virtual void TellChange(Boss boss)
    {
        if (boss.Home.Players.Any() && Change(boss) is { } news) boss.Home.Tell(Routes.Message(news));
    }

    internal void Slain(Boss boss)
    {
        foreach (var fighter in boss.Fighters.Where(player => !player.IsCompany).ToArray()) fighter.Did(Deed.Played, Function);
        Fell(boss);
        TellChange(boss);
    }

    internal void Returned(Boss boss)
    {
        boss.Harm.Clear();
        World.Get<FollowedBosses>().Tell(boss);
        TellChange(boss);
    }

    private Spawn Read(CsvRow row, mondefDB monster)
    {
        var usual = Starter.ScaleAt(monster._lvl).Boss;
        return new Spawn(row)
        {
            Type = ThingKind.Monster, Kind = monster._id, Name = monster._name, Model = Parse.Number(monster._res_id), Level = monster._lvl,
            Life = Wave.Share(usual.Life, row["life"]), Attack = Wave.Share(usual.Attack, row["attack"]), Once = AreCalled,
        };
    }

    private void TellRanking(Boss boss)
    {
        var ranks = boss.Harm.OrderByDescending(harm => harm.Value)
            .Select((harm, index) =>
                (Role: harm.Key, Place: new HurtRankNode { nRank = index + 1, sName = harm.Key.Name, nHurt = harm.Value }))
            .ToArray();
        foreach (var player in boss.Fighters.Where(player => !player.IsCompany))
        {
            var own = Array.Find(ranks, rank => rank.Role == player.Role).Place;
            player.Tell(new S_C_HurtRank { id = (int)boss.Id, selfRank = own, list = [.. ranks.Take(Places).Select(rank => rank.Place)] });
        }
    }
}
