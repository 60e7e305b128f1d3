namespace Lantern.Practice;

/// <summary>Experience, levels, and what a level gives.</summary>
public sealed class Growth : Service
{
    private const int LevelUpEffect = 602;

    /// <summary>The company keeps its levels, or it would outgrow its places in the rankings while it hunts.</summary>
    /// <returns>What he has learnt, with all that his blessings add.</returns>
    public long Learn(Player player, long experience)
    {
        if (player.IsCompany) return 0;
        experience += experience * player.Traits[Trait.Learning] / 10000;
        Gain(player, experience);
        return experience;
    }

    private void Gain(Player player, long experience, int granted = 0)
    {
        var most = Math.Max(granted, Ceiling(player));
        var role = player.Role;
        role.Experience += experience;
        var gained = new List<Pile>();
        while (role.Experience >= Next(player) && player.Level < most && Starter.Levels.ContainsKey(player.Level + 1))
        {
            role.Experience -= Next(player);
            player.Level++;
            gained.Add(new Pile(Money.Potential, Starter.Levels[player.Level].Potential));
            gained.Add(new Pile(Money.Silver, Starter.Levels[player.Level].Silver));
        }
        player.Tell(Progress(player, experience));
        if (gained.Count == 0) return;
        Rise(player);
        World.Get<Bags>().Give(player, gained);
    }

    /// <summary>Gives the experience up to a level, in one piece and past whatever would hold him back.</summary>
    public void Raise(Player player, int level)
    {
        var missing = Starter.Levels.Values.Where(row => row.Level >= player.Level && row.Level < level).Sum(row => (long)row.Experience);
        if (missing > 0) Gain(player, Math.Max(0, missing - player.Role.Experience), level);
    }

    /// <summary>Level and experience that a character would have after learning so much.</summary>
    public (int Level, long Experience) After(Player player, long experience)
    {
        var (level, sum, most) = (player.Level, player.Role.Experience + experience, Math.Min(Ceiling(player), Starter.Levels.Keys.Max()));
        for (; sum >= Starter.Levels[level].Experience && level < most; level++) sum -= Starter.Levels[level].Experience;
        return (level, sum);
    }

    protected internal override void Greet(Player player) => player.Tell(Progress(player, 0));

    protected internal override void AddTraits(Player player, Traits traits)
    {
        var level = Starter.Levels[Math.Max(1, player.Level)];
        traits[Trait.Life] += level.Life;
        traits[Trait.AttackLow] += level.AttackLow;
        traits[Trait.AttackHigh] += level.AttackHigh;
        traits[Trait.Armour] += level.Armour;
        traits[Trait.MostMana] += level.Mana;
    }

    private int Ceiling(Player player) => World.Services.Min(service => service.MostLevel(player));

    private long Next(Player player) => Starter.Levels[player.Level].Experience;

    private cNotifyExpChange Progress(Player player, long change) => new()
    {
        mExperience = player.Role.Experience, mExperienceNext = Next(player), ExperienceChangeValue = change, Multiple = 1,
    };

    /// <summary>The light of a new level. It is also what makes his main screen look for functions that have opened.</summary>
    internal static cNotifyPlayEffect Shine(Player player) =>
        new() { srcid = player.Id, skill_type = LevelUpEffect, paramX = player.X, paramY = player.Y, ownerID = player.Id };

    private void Rise(Player player)
    {
        player.Role.Level = player.Level;
        player.Tell(new cNotifyLevelChange { mLevel = player.Level, mLevelUpTime = (uint)World.Time.ToUnixTimeSeconds() });
        player.Renew();
        World.Get<Healing>().Give(player, player.MostLife, player.MostMana);
        player.Place?.Tell(Shine(player));
        World.Each(service => service.Levelled(player));
        World.Get<Openings>().CatchUp(player);
    }
}
