namespace Lantern.Practice;

/// <summary>What a blow does: it misses or hits, wounds or kills.</summary>
public sealed class Wounds : Service
{
    /// <summary>How a client writes the number over the one who was hit.</summary>
    private const int Plain = 0, Critical = 2, Missed = 32;

    /// <summary>Strikes with a share of the attacker's strength; armour takes its part.</summary>
    public void Blow(Fighter from, Fighter to, int percent, int delay = 0)
    {
        if (World.Happens((to.Traits[Trait.Dodge] - from.Traits[Trait.Accuracy]) / 10.0))
        {
            to.HurtAt = World.Now;
            Show(from, to, 0, delay, Missed);
            return;
        }
        var (low, high) = (from.Traits[Trait.AttackLow], from.Traits[Trait.AttackHigh]);
        var attack = (double)(World.Chance.NextInt64(low, Math.Max(low, high) + 1) + from.Traits[Trait.Attack]) * percent / 100;
        attack *= (10000 + from.Traits[Trait.DealtMore]) / 10000.0;
        var critical = World.Happens((from.Traits[Trait.CriticalChance] - to.Traits[Trait.CriticalResistance]) / 100.0);
        if (critical) attack *= Rules.CriticalHarm / 100.0;
        var armour = Math.Max(0, to.Traits[Trait.Armour] - from.Traits[Trait.Piercing]);
        var harm = attack * attack / Math.Max(1, attack + armour) * Math.Max(0, 10000 - to.Traits[Trait.TakenLess]) / 10000;
        Strike(from, to, Math.Max(1, (long)harm), delay, critical ? Critical : Plain);
    }

    /// <summary>Takes life, whatever the one who is hit wears.</summary>
    public void Strike(Fighter from, Fighter to, long harm, int delay = 0, int flags = Plain)
    {
        if (to.Dead || harm < 1) return;
        var taken = Math.Min(harm, to.Life);
        to.Life -= taken;
        to.HurtAt = to.WoundedAt = World.Now;
        // The last blow shows all its strength, however little life was left.
        Show(from, to, harm, delay, flags);
        if (to is Monster monster && from.Master is { } player)
        {
            monster.Grudges[player] = monster.Grudges.GetValueOrDefault(player) + taken;
            monster.Harm[player.Role] = monster.Harm.GetValueOrDefault(player.Role) + taken;
            monster.Striker = player;
        }
        World.Each(service => service.Wounded(to, from));
        if (!to.Dead) return;
        World.After(delay, () => World.Get<Deaths>().Die(to, from));
    }

    private static void Show(Fighter from, Fighter to, long harm, int delay, int flags) => to.Place?.Tell(new cNotifyInjury
    {
        srcid = to.Id, newhp = to.Life, change = -harm, ttdelay = delay, flags = flags,
        attacker = (int)from.Id, nAttackerType = (int)from.Kind,
    });
}
