namespace Lantern.Practice;

/// <summary>Something that fights back.</summary>
public class Monster : Fighter
{
    /// <summary>The height of a name plate counts from here, in hundredths of a step.</summary>
    private const int PlateBase = 50;

    private readonly World world;
    private Traits traits = new();

    public Monster(World world, Spawn spawn, mondefDB row)
    {
        (this.world, Spawn, Row, Name, Level) = (world, spawn, row, spawn.Name, spawn.Level);
        (X, Y, Direction) = (spawn.X, spawn.Y, spawn.Direction);
        Renew();
        Life = MostLife;
    }

    public override ThingKind Kind => ThingKind.Monster;

    public Spawn Spawn { get; }

    public mondefDB Row { get; }

    public override Traits Traits => traits;

    public override float Speed => world.Rules.MonsterSpeed * (10000 + traits[Trait.WalkingSpeed]) / 10000f;

    /// <summary>By how much its body is wider than a usual one, from its middle.</summary>
    public float Bulk => MathF.Max(0, (Body?._radius ?? 0) / 100f * Row._t_zoom / 100 - world.Rules.MonsterGirth);

    /// <summary>Where its row says nothing, its name stands above its model, however large that is shown.</summary>
    public int Plate => Spawn.Plate > 0 ? Spawn.Plate : (Body?._height ?? 0) * Row._t_zoom / 100 - PlateBase;

    /// <summary>It has stepped back since its last blow.</summary>
    public bool GaveWay { get; set; }

    /// <summary>Whom it fights, and how much harm each of its enemies did. It forgets who falls or runs.</summary>
    public Player? Enemy { get; set; }

    public Dictionary<Player, long> Grudges { get; } = [];

    /// <summary>The harm of everybody since it was whole, for those that pay by place.</summary>
    public Dictionary<Role, long> Harm { get; } = [];

    /// <summary>Nobody can hurt it for now: others have to fall before it.</summary>
    public bool IsLocked { get; set; }

    /// <summary>Whose blow was the last.</summary>
    public Player? Striker { get; set; }

    /// <summary>Whoever hurt it most, once it is down.</summary>
    public Player? Slayer { get; set; }

    /// <summary>When it may do its next thing, in the world's milliseconds.</summary>
    public long BusyUntil { get; set; }

    /// <summary>Whoever hurt it most. Those whom the server plays take no prey from a player.</summary>
    public virtual Player? Hunter => Grudges.Where(grudge => grudge.Key.Place == Place)
        .OrderBy(grudge => grudge.Key.IsCompany).ThenByDescending(grudge => grudge.Value).Select(grudge => grudge.Key).FirstOrDefault();

    public override bool IsFoeOf(Player player) => !IsLocked;

    /// <summary>Everybody in the world who has a part in it: also who fell, strayed, or lost his line and is back.</summary>
    public IEnumerable<Player> Hunters => world.Players.Where(player => Harm.ContainsKey(player.Role));

    private model_colliderDB? Body => JsonDB.Get_model_colliderDB(Spawn.Model);

    /// <summary>What it may leave to the one who gets its spoils. Asked once, at its death.</summary>
    protected internal virtual IEnumerable<Drop> LeaveTo(Player owner) => Spawn.Drops;

    /// <summary>It is dead, and its spoils are dealt out: another of its kind comes after a while.</summary>
    protected internal virtual void Fell() => world.Get<Population>().Replace(this, Spawn, world.Rules.CorpseTime);

    public override void Renew()
    {
        traits = new Traits
        {
            [Trait.MostLife] = Spawn.Life,
            [Trait.AttackLow] = Spawn.Attack,
            [Trait.AttackHigh] = Spawn.Attack,
        };
        traits.Add(Buffs);
    }

    public override IEnumerable<BinaryMessage> Introduce()
    {
        var meet = Meet();
        (meet.mCloth, meet.mWeapon, meet.mNameHeight) = (Spawn.Model, -1, Plate);
        (meet.mHp, meet.mMaxHp, meet.mIsBeHurt) = (Life, MostLife, 1);
        // The first bit marks a boss.
        meet.mTeXiao = Row._boss_type > 0 ? 1 : 0;
        yield return meet;
        yield return new cNotifyMonsterAddInfo { id = Id, mLevel = Level, mMonsterTypeID = Spawn.Kind };
        if (Side > 0) yield return Colours();
        foreach (var buff in Buffs) yield return buff.Tell(this, world.Now);
    }
}
