using System.Diagnostics.CodeAnalysis;

namespace Lantern.Practice;

/// <summary>
/// A war of sides on a map of its own. Each side has a camp, where its people come in and rise again; the server leads fighters
/// on all of them. It goes on until its feature ends it or its time is up, whoever comes and goes.
/// </summary>
public abstract class Battle : Instance
{
    /// <summary>Steps at which those whom the server leads go for an enemy.</summary>
    private const float Sight = 14;

    [SetsRequiredMembers]
    protected Battle(string map, int function, IReadOnlyDictionary<int, (float X, float Y)> camps) =>
        (Map, Type, Function, Camps) = (map, 0, function, camps);

    /// <summary>By side, from 1 on.</summary>
    public IReadOnlyDictionary<int, (float X, float Y)> Camps { get; }

    /// <summary>Everybody who has been here, with his side.</summary>
    public Dictionary<Role, int> Fought { get; } = [];

    /// <summary>How many of the other sides each has felled, also those who have left since.</summary>
    public Dictionary<Role, int> Kills { get; } = [];

    /// <summary>0 until it has ended, and where nobody has won.</summary>
    public int Winner { get; protected set; }

    /// <summary>The timed event that ends it, however late the first ones come in; none where it has a limit of its own.</summary>
    public string? Event { get; init; }

    public sealed override int TimeLeft => Event is { } name ? World.Get<TimedEvents>().SecondsLeft(name) : base.TimeLeft;

    protected internal sealed override bool Lasts => true;

    protected World World => Place.World;

    /// <summary>Ends it; 0 when no side has won.</summary>
    public void End(int winner)
    {
        if (IsOver) return;
        Winner = winner;
        // Whoever fights by himself would go on striking at those whom nobody can hurt any more.
        foreach (var player in Players) player.Tell(new cNotifyAutoFight { state = 0 });
        Ending();
        Win();
    }

    /// <summary>Brings in people whom the server leads, to fight as somebody of that level.</summary>
    public void Call(IEnumerable<Player> members, int level)
    {
        foreach (var member in members.Select(World.Get<Company>().Call).Where(member => World.Get<Instances>().Join(member, this)))
        {
            World.Get<Company>().FightAt(member, Math.Max(1, level));
        }
    }

    /// <summary>For whom somebody fights who comes in; one of <see cref="Camps"/>.</summary>
    protected abstract int SideOf(Player player);

    /// <summary>The winner is known, and nobody is paid yet.</summary>
    protected virtual void Ending()
    {
    }

    /// <summary>Whom somebody led by the server goes for while no enemy is near; none: the nearest one on the map.</summary>
    protected virtual Fighter? Aim(Player member) => null;

    /// <summary>A place that somebody led by the server has to reach, whoever stands in his way; none: he fights.</summary>
    protected virtual (float X, float Y)? Errand(Player member) => null;

    protected internal override (float X, float Y) Enter(Player player)
    {
        player.Side = Fought[player.Role] = SideOf(player);
        // Clients dress the character for the new map by the side that they know by then.
        player.Tell(player.Colours());
        World.Get<AttackModes>().Set(player, AttackModes.Camp);
        return Spot(player);
    }

    /// <summary>Whoever overrides it calls this too, or the company stands about.</summary>
    protected internal override void EverySecond()
    {
        var company = World.Get<Company>();
        foreach (var member in Players.Where(member => member is { IsCompany: true, Dead: false }).ToArray())
        {
            if (Errand(member) is { } goal)
            {
                company.Send(member, goal.X, goal.Y);
                continue;
            }
            var enemies = Players.Where(other => !other.Dead && other.Side != member.Side).OrderBy(other => member.Distance(other));
            var near = enemies.FirstOrDefault();
            var target = near is not null && member.Distance(near) <= Sight ? near : Aim(member) ?? near;
            if (target is not null) company.Attack(member, target);
        }
    }

    /// <summary>Nobody loses a war by falling in it.</summary>
    protected internal override void Fell(Player player, Fighter by)
    {
        if (by.Master is { } enemy) Kills[enemy.Role] = Kills.GetValueOrDefault(enemy.Role) + 1;
    }

    protected internal override void Rose(Player player)
    {
        if (IsOver) return;
        var (x, y) = Spot(player);
        World.Get<Walking>().Put(player, x, y);
    }

    protected internal override void Left(Player player)
    {
        player.Side = 0;
        player.Tell(player.Colours());
        player.Place?.Tell(player.Colours(), player);
        World.Get<AttackModes>().Set(player, player.Role.OwnMode);
        if (player.IsCompany) World.Get<Company>().LetGo(player);
    }

    /// <summary>The fallen rise after the end, and nobody whom the server leads goes on fighting then.</summary>
    protected void KeepPeace()
    {
        foreach (var member in Players.Where(player => player.IsCompany)) World.Get<Company>().KeepPeace(member);
    }

    /// <summary>Whoever has left and is led by the server goes home, as soon as he is out.</summary>
    protected void SendHome(Player player)
    {
        if (player.IsCompany) World.After(0, () => World.Get<Company>().Dismiss(player));
    }

    protected internal override void TimeIsUp() => End(0);

    protected internal override bool HasWon(Player player) =>
        Phase == Phase.Won && Winner > 0 && Fought.GetValueOrDefault(player.Role) == Winner;

    protected internal override IEnumerable<Pile> Earned(Player player) => HasWon(player) ? Rewards : [];

    private (float X, float Y) Spot(Player player)
    {
        var (x, y) = Camps[player.Side];
        return Place.Beside(x, y);
    }
}
