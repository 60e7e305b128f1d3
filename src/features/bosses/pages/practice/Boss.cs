using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>A boss of the boss pages, one row of <c>bosses.csv</c>. Slain, it lies where it fell until it stands up again.</summary>
public sealed class Boss : Monster
{
    private const int Banner = 4, BannerSeconds = 3;

    /// <summary>So near one is told that it has come.</summary>
    private const float Earshot = 40;

    /// <summary>Its great blow: how long it gathers strength, how often, how far it reaches, and how hard it is.</summary>
    private const int Gathering = 2000, BetweenBlows = 14000, GreatBlow = 200, Begins = 1, Strikes = 2;

    private const float BlowReach = 7;

    private const int Owned = 1, Ownerless = 2;

    private readonly World world;

    /// <summary>Whom its map was told that it belongs to, and whether to his team as well.</summary>
    private (string Name, bool Team) owner = ("", false);
    private long returns, nextBlow;

    internal Boss(World world, BossKind kind, int key, Place home, Spawn spawn, mondefDB row) : base(world, spawn, row)
    {
        (this.world, Of, Key, Home) = (world, kind, key, home);
        Life = 0;
    }

    public BossKind Of { get; }

    /// <summary>Its row in the table of its kind; <see cref="Monster.Row"/> is the monster.</summary>
    public int Key { get; }

    public Place Home { get; }

    public bool IsUp => Place is not null && !Dead;

    /// <summary>Whoever falls before it and comes back has lost nothing.</summary>
    public override Player? Hunter =>
        Fighters.OrderBy(player => player.IsCompany).ThenByDescending(player => Harm[player.Role]).FirstOrDefault();

    /// <summary>Everybody on its map who has hurt it.</summary>
    public IEnumerable<Player> Fighters => Home.Players.Where(player => Harm.ContainsKey(player.Role));

    /// <summary>Of its life, in hundredths of a percent.</summary>
    public int LifeLeft => IsUp ? (int)(Life * 10000 / MostLife) : 0;

    /// <summary>Until it returns. One that only comes when it is called never does.</summary>
    public int SecondsAway => IsUp ? 0 : (int)Math.Max(1, (returns - world.Now + 999) / 1000);

    /// <summary>Stands at its place in full strength, if it does not already.</summary>
    public void Appear()
    {
        if (IsUp) return;
        Place?.Remove(this);
        // To clients it is another one, so nothing of the old one stays behind.
        (Id, owner, returns) = (0, ("", false), 0);
        (X, Y, Direction, Enemy, Slayer) = (Spawn.X, Spawn.Y, Spawn.Direction, null, null);
        Grudges.Clear();
        Renew();
        Life = MostLife;
        Home.Add(this);
        Announce();
        Of.Returned(this);
    }

    /// <summary>Goes without having been slain.</summary>
    public void Vanish()
    {
        Place?.Remove(this);
        Life = 0;
    }

    public override IEnumerable<BinaryMessage> Introduce()
    {
        foreach (var message in base.Introduce()) yield return message;
        if (owner.Name.Length > 0) yield return Ownership();
        if (Dead) yield return Grave();
    }

    /// <summary>Tells everybody on its map whose it is, when that has changed.</summary>
    internal void ShowOwner()
    {
        var now = Hunter is { } hunter ? (hunter.Name, world.Get<Teams>().Has(hunter)) : ("", false);
        if (owner == now) return;
        owner = now;
        Place?.Tell(Ownership());
    }

    /// <summary>Now and then the ground around it glows, and whoever is still there then is struck.</summary>
    internal void Threaten()
    {
        if (Enemy is null)
        {
            nextBlow = world.Now + BetweenBlows / 2;
            return;
        }
        if (!CanStrike || world.Now < nextBlow) return;
        (nextBlow, BusyUntil) = (world.Now + BetweenBlows, world.Now + Gathering);
        var id = Id;
        Place!.Tell(new cNotifyBossUseSkill { srcId = (int)id, type = Begins });
        world.After(Gathering, () =>
        {
            if (!IsUp || Id != id) return;
            Place!.Tell(new cNotifyBossUseSkill { srcId = (int)id, type = Strikes });
            var struck = Place.Around<Player>(X, Y, BlowReach).Where(near => !near.Dead && !AttackModes.AreAllies(this, near));
            foreach (var near in struck.ToArray()) world.Get<Wounds>().Blow(this, near, GreatBlow);
        });
    }

    protected internal override IEnumerable<Drop> LeaveTo(Player owner) =>
        Of.Tire(owner, this) ? Spawn.Drops.Select(drop => drop with { Count = drop.Count * Of.Bounty(this) }) : [];

    protected internal override void Fell()
    {
        var back = returns = world.Now + Spawn.Respawn * 1000L;
        Of.Slain(this);
        if (Spawn.Once)
        {
            // Unless somebody has called it again.
            world.After(world.Rules.CorpseTime, () => { if (returns == back) Place?.Remove(this); });
            return;
        }
        // Nobody raised it in the meantime.
        world.After(world.Rules.CorpseTime, () => { if (returns == back) Place?.Tell(Grave()); });
        world.After(Spawn.Respawn * 1000L, () => { if (returns == back) Appear(); });
    }

    /// <summary>The banner takes the place of the whole main screen, which nobody can spare in a fight.</summary>
    private void Announce()
    {
        var banner = Routes.Message(new TopTipsType { nType = Banner, nTime = BannerSeconds });
        var atRest = Home.Around<Player>(X, Y, Earshot).Where(near => world.Now - near.HurtAt > world.Rules.RestAfter);
        foreach (var near in atRest) near.Tell(banner);
    }

    private S_C_DynamicOwnerInfoChange Ownership() => new()
    {
        nSrcID = (int)Id, nType = owner.Name.Length > 0 ? Owned : Ownerless,
        strOwnerName = owner.Name, nOwnerGroupFlag = owner.Team ? 1 : 0,
    };

    private cNotifyBossDie Grave() => new() { srcID = Id, countDown = SecondsAway };
}
