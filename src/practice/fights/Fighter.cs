namespace Lantern.Practice;

/// <summary>Somebody who can be hurt.</summary>
public abstract class Fighter : Thing
{
    /// <summary>Clients divide this by <see cref="WalkingValue"/>.</summary>
    protected const float StepLength = 440;

    public int Level { get; set; }

    public long Life { get; set; }

    public long Mana { get; set; }

    public bool Dead => Life <= 0;

    /// <summary>All that it is and wears, blessings included.</summary>
    public abstract Traits Traits { get; }

    public long MostLife => Traits[Trait.MostLife];

    public long MostMana => Traits[Trait.MostMana];

    public List<Buff> Buffs { get; } = [];

    /// <summary>When it was last struck at, also by a blow that missed, in the world's milliseconds.</summary>
    public long HurtAt { get; set; } = long.MinValue / 2;

    /// <summary>When a blow last cost it life.</summary>
    public long WoundedAt { get; set; } = long.MinValue / 2;

    public bool CanMove => !Dead && Buffs.TrueForAll(buff => buff.Row._can_move != 0);

    public bool CanStrike => !Dead && Buffs.TrueForAll(buff => buff.Row._can_attack != 0);

    public bool CanUseSkills => !Dead && Buffs.TrueForAll(buff => buff.Row._can_skill != 0);

    /// <summary>Steps a second.</summary>
    public abstract float Speed { get; }

    /// <summary>The speed as clients are told it. Of monsters they are told how long a stride takes.</summary>
    public virtual int WalkingValue => Math.Max(1, (int)(StepLength / Speed));

    /// <summary>
    /// In a battle, and 0 outside. It counts before nation, guild and team: nobody strikes his own side, and everybody may strike another.
    /// </summary>
    public int Side { get; set; }

    /// <summary>Whose blows these are, and who earns by them: a player himself, the master of a general, nobody for all others.</summary>
    public virtual Player? Master => null;

    /// <summary>Whether a player may fight it at all; among players their modes decide.</summary>
    public virtual bool IsFoeOf(Player player) => true;

    /// <summary>Counts the traits anew, after a blessing came or went.</summary>
    public abstract void Renew();

    /// <summary>Its side, as clients know friend from foe. Also tells that it has none any more.</summary>
    public cNotifyTeamInfo Colours() => new() { id = (int)Id, mTeamID = Side, mTeamName = Side > 0 ? $"{Side}" : "" };

    public cNotifyHPMPChange Health() => new() { id = Id, hp = Math.Max(0, Life), mp = Mana };
}
