namespace Lantern.Practice;

/// <summary>What a guild looks after and others may strike: its pig, its flag.</summary>
public abstract class Ward(Guild guild, int type, int nation, int level, long life) : Charge(type, nation, level, life)
{
    private long lifeBefore = life;

    public Guild Guild => guild;

    /// <summary>How much harm each did to it.</summary>
    public Dictionary<Role, long> Harm { get; } = [];

    /// <summary>Since when its guild has been raided, here or elsewhere, without a pause.</summary>
    internal long RaidedSince { get; set; }

    public int PercentLeft => (int)(Life * 100 / MostLife);

    public override bool IsFoeOf(Player player) => !guild.Members.ContainsKey(player.Role.Id);

    public override IEnumerable<BinaryMessage> Introduce()
    {
        foreach (var message in base.Introduce()) yield return message;
        yield return new cNotifyGhostGuildInfo { id = Id, guild_name = guild.FullName };
        yield return new cNotifyNameAdd { id = Id, mNamePre = guild.FullName, mNamePro = "" };
    }

    /// <summary>Puts it up.</summary>
    public void Stand(Place place)
    {
        place.Add(this);
        foreach (var player in place.Players) Show(player);
    }

    /// <summary>Automatic battle would strike it for ever, unless its people hear that it is nothing to strike.</summary>
    internal void Show(Player player) => player.Tell(new BossMeet.S_C_CanbeDamage { id = (int)Id, canBeDamaged = IsFoeOf(player) ? 1 : 0 });

    /// <summary>Somebody of another guild sets upon it.</summary>
    protected internal virtual void Threatened(Player by)
    {
    }

    /// <summary>A member of its guild has driven him off.</summary>
    protected internal virtual void Rescued(Player by)
    {
    }

    protected internal virtual void Fell(Player by)
    {
    }

    internal void Note(Player by)
    {
        Harm[by.Role] = Harm.GetValueOrDefault(by.Role) + Math.Max(0, lifeBefore - Life);
        lifeBefore = Life;
    }
}
