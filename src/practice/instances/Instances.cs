using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>Leads runs through private places: in, countdown, waves, result, and back to where one stood.</summary>
public sealed class Instances : Service
{
    internal const int CountdownSeconds = 3;

    private const int StartCountdown = 3;

    /// <summary>Milliseconds: for a client to load, between two waves, from the last blow to the result, and until the dead rise.</summary>
    private const int Loading = 10_000, Breath = 1500, Aftermath = 1500, Mourning = 5000;

    /// <summary>A way back to life that neither moves nor blesses.</summary>
    private const int Quietly = 0;

    private readonly Dictionary<Player, Instance> runs = [];
    private readonly List<Instance> open = [];
    private ILookup<string, CsvRow> waves = null!;

    public Instance? Of(Player player) => runs.GetValueOrDefault(player);

    /// <summary>The run in which he lost his line, and which takes him back.</summary>
    public Instance? Awaiting(Player player) =>
        open.Find(run => run is { TakesBack: true, IsOver: false } && run.Missing.Contains(player.Role.Id));

    /// <summary>The waves that <c>waves.csv</c> has for a run, as strong as is usual at a level.</summary>
    public List<Wave> Waves(string run, int level) =>
        waves.Contains(run) ? Wave.Read(waves[run], Starter.ScaleAt(level), level) : throw new ArgumentException($"No waves for {run}.");

    /// <summary>Takes the cost; false, with the reason told, when nobody went in. A run that is over may lead to the next.</summary>
    public bool Enter(Player player, Instance run, params IEnumerable<Player> friends)
    {
        var map = JsonDB.Get_mapinfoDB(run.Map) ?? throw new ArgumentException($"There is no map {run.Map}.");
        List<Player> party = [.. friends.Prepend(player).Distinct()];
        if (!AreFree(party) || !player.NeedsLevel(map._need_level) || !player.Pay(run.Cost)) return false;
        Prepare(run);
        foreach (var member in party) Admit(member, run);
        run.Refresh();
        World.After(Loading, () => CountDown(run));
        return true;
    }

    /// <summary>Whether all can go into a run now. Otherwise the first of them is told who cannot.</summary>
    public bool AreFree(List<Player> party)
    {
        if (party.Find(player => !IsFree(player)) is not { } busy) return true;
        if (busy != party[0]) return party[0].Refuse("INSTANCE_BUSY", busy.Name);
        return busy.Refuse(busy.Dead ? "INSTANCE_DEAD" : "INSTANCE_INSIDE");
    }

    /// <summary>Begins one that <see cref="Instance.Lasts"/> before anybody is in it.</summary>
    public void Open(Instance run)
    {
        Prepare(run);
        World.After(0, () => CountDown(run));
    }

    /// <summary>Lets somebody into a run that is going on.</summary>
    public bool Join(Player player, Instance run)
    {
        if (run.IsOver || !IsFree(player)) return player.Refuse(player.Dead ? "INSTANCE_DEAD" : "INSTANCE_INSIDE");
        Admit(player, run);
        run.Refresh();
        return true;
    }

    protected internal override void Start() => waves = Starter.Rows("waves.csv").ToLookup(row => row["run"]);

    /// <summary>However he got out: by the button, a scroll or a flight.</summary>
    protected internal override void Arrived(Player player)
    {
        if (Of(player) is { } run && run.Place != player.Place) Release(player);
    }

    /// <summary>
    /// Who lost his line is stored where he stood before the run, and paid when the others end it. Matches pay whoever stays.
    /// </summary>
    protected internal override void Left(Player player)
    {
        if (!player.IsCompany && Of(player) is { IsOver: false } and not MatchBattle and var run) run.Missing.Add(player.Role.Id);
        Release(player);
    }

    protected internal override void EverySecond()
    {
        foreach (var run in open.FindAll(run => run.Phase == Phase.Fighting))
        {
            if (run.TimeLeft == 0) run.TimeIsUp();
            else run.EverySecond();
        }
    }

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (!who.Dead) return;
        if (who is Player player && Of(player) is { } his)
        {
            his.Fell(player, by);
            World.After(Mourning, () => Raise(his, player));
        }
        else if (who is Monster monster && open.Find(run => run.Place == monster.Place) is { } its) Slain(its, monster);
    }

    internal void End(Instance run, Phase end)
    {
        if (run.IsOver) return;
        if (run.Phase < Phase.Fighting) run.BeganAt = World.Now;
        (run.Phase, run.EndedAt, run.Place.IsAtPeace) = (end, World.Now, true);
        foreach (var foe in run.Foes.Where(foe => !foe.Dead)) run.Place.Remove(foe);
        Player[] missing = [.. run.Missing.Select(World.Reach).OfType<Player>()];
        foreach (var player in run.Party.Concat(missing).ToArray()) Settle(run, player);
        if (run.IsDeserted) Close(run);
        else World.After(run.Lingering * 1000, () => SendBack(run));
    }

    [Answer("copy", 105)]
    private void Loaded(Player player)
    {
        if (Of(player) is not { } run)
        {
            TakeBack(player);
            return;
        }
        CountDown(run);
        if (run.IsOver || !run.Counted.Add(player)) return;
        // At its end clients begin to fight by themselves, so whoever came too late for it has one of his own.
        player.Tell(Count());
        // Only now he has the panel with the stars, which fall with the time.
        if (run.Phase == Phase.Fighting) player.Tell(new cNotifyFBCountDown { limittime = run.TimeLeft });
    }

    private static BinaryMessage Count() => Routes.Message(new TopTipsType { nType = StartCountdown, nTime = CountdownSeconds });

    private void Prepare(Instance run)
    {
        run.Place = World.Open(run.Map);
        run.Place.RaisesItsDead = true;
        open.Add(run);
    }

    private bool IsFree(Player player) => player is { Dead: false, Place: not null } && Of(player) is not { IsOver: false };

    private void Admit(Player player, Instance run)
    {
        Release(player);
        // Whoever goes into another run has given up the one in which he lost his line.
        foreach (var other in open) other.Missing.Remove(player.Role.Id);
        var (x, y) = run.Enter(player);
        runs[player] = run;
        run.Party.Add(player);
        var direction = run.Ahead is var (aheadX, aheadY) ? Travel.Towards(x, y, aheadX, aheadY) : Travel.Inwards(x, y);
        World.Get<Travel>().Go(player, run.Place, x, y, direction: direction);
        World.Get<Healing>().Give(player, player.MostLife, player.MostMana);
        // The clock of a timed event runs already while he waits for the first blow.
        if (run.Phase == Phase.Fighting || run is Battle { Event: not null })
        {
            player.Tell(new cNotifyFBCountDown { limittime = run.TimeLeft });
        }
        if (run.Function > 0 && run.Entered.Add(player.Role.Id)) player.Did(Deed.Played, run.Function);
    }

    /// <summary>Into the run in which he lost his line. Before his client shows the land, it has no left panel for it.</summary>
    private void TakeBack(Player player)
    {
        if (Awaiting(player) is not { } run) return;
        TeamDungeons.Name(player, run.Name);
        Join(player, run);
    }

    private void CountDown(Instance run)
    {
        if (run.Phase != Phase.Arriving) return;
        run.Phase = Phase.Countdown;
        run.Counted.UnionWith(run.Party);
        run.Place.Tell(Count());
        run.Refresh();
        // Clients show the 0 for a second too.
        World.After((CountdownSeconds + 1) * 1000, () =>
        {
            if (run.IsOver) return;
            (run.Phase, run.BeganAt) = (Phase.Fighting, World.Now);
            run.Place.Tell(new cNotifyFBCountDown { limittime = run.TimeLeft });
            if (run.Waves.Count > 0) NextWave(run);
            run.Began();
        });
    }

    private static void NextWave(Instance run)
    {
        if (run.IsOver) return;
        run.Foes.Clear();
        foreach (var spawn in run.Waves[run.WavesCome++].Foes) run.Add(spawn);
        run.Refresh();
    }

    private void Slain(Instance run, Monster monster)
    {
        if (run.IsOver) return;
        run.Fell(monster);
        run.Refresh();
        if (run.Waves.Count == 0 || !run.Foes.Contains(monster) || !run.Foes.TrueForAll(foe => foe.Dead)) return;
        if (run.WavesCome < run.Waves.Count) World.After(Breath, () => NextWave(run));
        else run.Cleared();
    }

    private void Raise(Instance run, Player player)
    {
        if (!player.Dead || Of(player) != run) return;
        // Whoever fought by himself goes on with it.
        World.Get<Revivals>().Rise(player, run.IsOver ? Quietly : Revivals.Here);
        run.Rose(player);
    }

    /// <summary>He is paid at once, so that leaving loses nothing, and told when the last one has fallen.</summary>
    private void Settle(Instance run, Player player)
    {
        if (run.HasWon(player))
        {
            run.OnWin?.Invoke(player);
            if (run.Function > 0) player.Did(Deed.Won, run.Function);
        }
        List<Pile> earned = [.. run.Earned(player)];
        if (!player.IsCompany) player.Reward(earned);
        World.After(Aftermath, () =>
        {
            if (Of(player) != run) return;
            Raise(run, player);
            player.Tell(new PassFlag { mPass = run.HasWon(player) ? 1 : 0 });
            player.Tell(new cNotifyFBCountDown { limittime = run.Lingering - Aftermath / 1000 - 1 });
            if (run.Result(player, earned) is { } result) player.Tell(result);
        });
    }

    /// <summary>With the last one whom a client leads, the company goes home and the place is gone.</summary>
    private void Release(Player player)
    {
        if (!runs.Remove(player, out var run)) return;
        run.Party.Remove(player);
        run.Counted.Remove(player);
        run.Left(player);
        if (player.Dead) World.Get<Revivals>().Rise(player, Quietly);
        if (!run.IsDeserted || run is { Lasts: true, IsOver: false }) return;
        if (!run.IsOver) (run.Phase, run.EndedAt) = (Phase.Lost, World.Now);
        Close(run);
    }

    private void Close(Instance run)
    {
        if (!open.Remove(run)) return;
        World.Close(run.Place);
        // Not at once: they may be following him into the next run.
        World.After(0, () => SendBack(run));
    }

    private void SendBack(Instance run)
    {
        foreach (var player in run.Party.ToArray()) World.Get<Travel>().GoBack(player);
    }
}
