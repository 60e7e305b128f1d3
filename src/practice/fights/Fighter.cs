namespace Lantern.Practice;

/// <summary>Somebody who can be hurt.</summary>
public abstract class Fighter : Thing
{
    public int Level { get; set; }

    public long Life { get; set; }

    public long Mana { get; set; }

    public bool Dead => Life <= 0;

    /// <summary>All that it is and wears, blessings included.</summary>
    public abstract Traits Traits { get; }

    public long MostLife => Traits[Trait.MostLife];

    public long MostMana => Traits[Trait.MostMana];

    public List<Buff> Buffs { get; } = [];

    /// <summary>When it was last hurt, in the world's milliseconds.</summary>
    public long HurtAt { get; set; } = long.MinValue / 2;

    public bool CanMove => !Dead && Buffs.TrueForAll(buff => buff.Row._can_move != 0);

    public bool CanStrike => !Dead && Buffs.TrueForAll(buff => buff.Row._can_attack != 0);

    public bool CanUseSkills => !Dead && Buffs.TrueForAll(buff => buff.Row._can_skill != 0);

    /// <summary>Steps a second.</summary>
    public abstract float Speed { get; }

    /// <summary>Whether a player may fight it at all; among players their modes decide.</summary>
    public virtual bool IsFoeOf(Player player) => true;

    /// <summary>Counts the traits anew, after a blessing came or went.</summary>
    public abstract void Renew();

    public cNotifyHPMPChange Health() => new() { id = Id, hp = Math.Max(0, Life), mp = Mana };
}
