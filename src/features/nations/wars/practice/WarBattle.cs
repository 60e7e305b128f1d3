using System.Diagnostics.CodeAnalysis;
using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>The field of a war of nations. The attackers' camp lies in the west. Guards fall in their order.</summary>
public sealed class WarBattle : Battle
{
    public const int Attackers = 1, Defenders = 2;

    private readonly NationalWar war;
    private readonly Dictionary<int, (float X, float Y)> camps;
    private readonly int level;

    [SetsRequiredMembers]
    public WarBattle(NationalWar war, Declaration declared, string map, int function, int level)
        : this(war, declared, map, function, level, new() { [Attackers] = (14, 60), [Defenders] = (112, 60) })
    {
    }

    [SetsRequiredMembers]
    private WarBattle(
        NationalWar war,
        Declaration declared,
        string map,
        int function,
        int level,
        Dictionary<int, (float X, float Y)> camps)
        : base(map, function, camps)
    {
        (this.war, Declared, this.camps, this.level, Event) = (war, declared, camps, level, war.Event);
    }

    public Declaration Declared { get; }

    /// <summary>Each side with the nation that leads it.</summary>
    public (int Side, int Nation)[] Sides => [(Attackers, Declared.Attacker), (Defenders, Declared.Defender)];

    /// <summary>0 while it lasts, and after a draw.</summary>
    public int WinningNation => Winner switch { Attackers => Declared.Attacker, Defenders => Declared.Defender, _ => 0 };

    public List<Guard> Guards { get; } = [];

    /// <summary>He can be attacked now: he stands, and of each group before him one has fallen.</summary>
    public bool IsOpen(Guard guard) => !guard.Who.Dead && guard.After.All(group => group.Any(HasFallen));

    /// <summary>From the next death on, they rise there.</summary>
    public void Move(int side, float x, float y) => camps[side] = (x, y);

    /// <summary>Those of a side by the foes they felled, the best first.</summary>
    public List<(Role Role, int Kills)> Ranked(int side) =>
    [
        .. from fighter in Fought
           where fighter.Value == side
           let kills = Kills.GetValueOrDefault(fighter.Key)
           orderby kills descending
           select (fighter.Key, kills),
    ];

    /// <summary>
    /// Automatic battle leaves alone whom a player cannot hurt: his own side's guards, and those whose turn has not come.
    /// </summary>
    public void ShowTargets(Player player)
    {
        var modes = World.Get<AttackModes>();
        foreach (var foe in Guards.Select(guard => guard.Who))
        {
            player.Tell(new BossMeet.S_C_CanbeDamage { id = (int)foe.Id, canBeDamaged = modes.Allows(player, foe) ? 1 : 0 });
        }
    }

    protected override int SideOf(Player player) => war.SideOf(player.Role.Nation);

    protected override Fighter? Aim(Player member) =>
        Guards.Where(guard => guard.Who.Side != member.Side && IsOpen(guard)).MinBy(guard => member.Distance(guard.Who))?.Who;

    protected internal override void Began()
    {
        base.Began();
        Guards.AddRange(war.Post(this, level));
        Lock();
        Refresh();
    }

    protected internal override void EverySecond()
    {
        base.EverySecond();
        Refresh();
    }

    protected internal override void Fell(Monster monster)
    {
        if (Guards.Find(guard => guard.Who == monster) is not { } fallen) return;
        Lock();
        war.Lost(this, fallen);
    }

    protected internal override void TimeIsUp() => End(war.WinnerByTime(this));

    protected override void Ending()
    {
        // The losers go on reading their goals until they are back: not that what has just fallen still stands.
        Refresh();
        war.Finish(this);
    }

    protected override ProtoRecord? Panel(Player player) => war.Panel(this, player);

    protected internal override DisPlay? Result(Player player, IReadOnlyList<Pile> earned)
    {
        war.TellEnd(this, player);
        return null;
    }

    /// <summary>A place without a guard is nobody's.</summary>
    private bool HasFallen(int place) => Guards.Find(guard => guard.Place == place) is not { Who.Dead: false };

    private void Lock()
    {
        foreach (var guard in Guards) guard.Who.IsLocked = !IsOpen(guard);
        foreach (var player in Players) ShowTargets(player);
    }
}

/// <summary>Somebody who holds a place.</summary>
/// <param name="Place">His number among the guards.</param>
/// <param name="After">Of each group one has to fall before him.</param>
public sealed record Guard(Monster Who, int Place, params int[][] After)
{
    public long Left => Math.Max(0, Who.Life);
}
