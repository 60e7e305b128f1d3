namespace Lantern.Practice;

/// <summary>A character in the world: led by a client, or by the server when it keeps others company.</summary>
public sealed partial class Player(World world, Role role) : Fighter
{
    /// <summary>Milliseconds without a blow.</summary>
    private const int Peace = 15000;

    /// <summary>None until somebody asks: many who are away are looked at only for a moment.</summary>
    private Strength? strength;

    public override ThingKind Kind => ThingKind.Player;

    public World World { get; } = world;

    public Role Role { get; } = role;

    /// <summary>Who leads it; none for company.</summary>
    public Client? Client { get; set; }

    /// <summary>Led by the server: it belongs to no account.</summary>
    public bool IsCompany => Role.Account.Length == 0;

    /// <summary>Seconds of VIP time that are left; 0 without any. A rank has no end.</summary>
    public int VipSeconds => Role.VipLevel > 0 ? int.MaxValue / 2 : (int)Math.Max(0, Role.VipTrialEnds - World.Seconds);

    /// <summary>Nothing is sent to its client for now.</summary>
    internal bool IsDeaf { get; set; }

    public override Player Master => this;

    public override Traits Traits => (strength ?? Reckon()).All;

    /// <summary>It has just come into the world.</summary>
    public bool IsNew { get; set; } = true;

    /// <summary>Where he last stood in the open world, while he is in a private place.</summary>
    public (Place Place, float X, float Y, int Direction)? WayBack { get; internal set; }

    /// <summary>When each skill may be used again, in the world's milliseconds.</summary>
    public Dictionary<int, long> ReadyAt { get; } = [];

    public long StruckAt { get; set; } = long.MinValue / 2;

    /// <summary>He has dealt or taken a blow just now.</summary>
    public bool Fights => World.Now - Math.Max(HurtAt, StruckAt) < Peace;

    /// <summary>Until then no monster minds him: a guide has stopped him where he was.</summary>
    public long LeftAloneUntil { get; set; }

    /// <summary>The moment up to which it has used the time for its way: every step it reports moves this on.</summary>
    public long SteppedAt { get; set; } = long.MinValue / 2;

    /// <summary>It has taken no step on this map yet.</summary>
    public bool HasJustCome { get; set; }

    /// <summary>What it is gathering just now.</summary>
    public Plant? Gathers { get; set; }

    /// <summary>When it was last told that a way is closed.</summary>
    public long WarnedAt { get; set; } = long.MinValue / 2;

    /// <summary>When services look at him again.</summary>
    internal long NextSecond { get; set; } = world.Now + 1000;

    public override int WalkingValue => Math.Max(1, World.Rules.WalkingSpeed * 10000 / (int)(10000 + Traits[Trait.WalkingSpeed]));

    public override float Speed => StepLength / WalkingValue;

    /// <summary>What others call him, where he is now.</summary>
    public string ShownName => Place is { IsMasked: true } ? Starter.Say("Masked_men") : Name;

    /// <summary>Combat power: every trait by its rate in the table.</summary>
    public long Power => (strength ?? Reckon()).Power;

    public void Tell(BinaryMessage message)
    {
        if (!IsDeaf) Client?.Tell(message);
    }

    /// <summary>Sends a record to the one window and talk that <c>routes.csv</c> has for it.</summary>
    public void Tell(ProtoRecord record) => Tell(Routes.Message(record));

    /// <summary>For a record with several addresses, or an answer without one.</summary>
    public void Tell(int window, int talk, ProtoRecord? record = null) => Tell(Routes.Message(window, talk, record));

    /// <summary>A line that floats over the screen for a moment.</summary>
    public void Alert(string text) => Tell(Herald.Float(text));

    public override void Renew()
    {
        var most = strength?.All[Trait.MostLife];
        Reckon();
        Tell(Attributes());
        if (MostLife != most) Place?.Tell(Standing(), this);
    }

    /// <summary>Writes what has changed in the world into the role, before that is stored.</summary>
    public void Store()
    {
        if (WayBack is { } back) (Role.Map, Role.X, Role.Y, Role.Direction) = (back.Place.Id, back.X, back.Y, back.Direction);
        else if (Place is not null) (Role.Map, Role.X, Role.Y, Role.Direction) = (Place.Id, X, Y, Direction);
        Role.Line = (WayBack?.Place ?? Place)?.Line ?? Role.Line;
        (Role.Level, Role.Life, Role.Mana, Role.Power) = (Level, Life, Mana, Power);
    }

    public override IEnumerable<BinaryMessage> Introduce()
    {
        var (meet, isMasked) = (Meet(), Place is { IsMasked: true });
        (meet.mName, meet.mNation) = (ShownName, isMasked ? 0 : Role.Nation);
        (meet.mHp, meet.mMaxHp, meet.mIsBeHurt) = (Life, MostLife, 1);
        (meet.mCloth, meet.mWeapon) = (Looks.Cloth(Role), Looks.Weapon(Role));
        return
        [
            meet,
            // Clients offer to look at whoever has one.
            .. (BinaryMessage[])(isMasked ? [] : [new cNotifyPlayerRoleID { mID = (int)Id, roleID = Role.Id }]),
            Standing(),
            .. Present(),
            .. Buffs.Select(buff => buff.Tell(this, World.Now)),
        ];
    }

    /// <summary>Level, school and strength as others see them.</summary>
    public cNotifyPlayerAddInfo Standing() => new()
    {
        id = Id, mLevel = Level, mGhostJob = Role.Job, mGhostGender = Role.Gender,
        mMaxHp = MostLife, mHp = Life, mMaxMp = MostMana, mMp = Mana, godPowerLevel = GodPower.LevelOf(this),
    };

    /// <summary>What features show of a character: wings, titles, its team. The character itself hears it too.</summary>
    public IEnumerable<BinaryMessage> Present()
    {
        var features = World.Services.Where(service => service.Serves(this)).SelectMany(service => service.Present(this));
        return Side > 0 ? [Looks.Systems(this), Colours(), .. features] : [Looks.Systems(this), .. features];
    }

    /// <summary>With those that are 0: clients keep an attribute until they hear of it again.</summary>
    internal LongAttribute[] TraitList()
    {
        var told = new Traits(JsonDB.character_attributeDBDict.Keys.Select(trait => KeyValuePair.Create(trait, 0L)));
        told.Add((strength ?? Reckon()).Lasting.All);
        return [.. told.All.Where(trait => trait.Key > 0).Select(trait => new LongAttribute { attrId = trait.Key, value = trait.Value })];
    }

    private cNotifyAttributeChange Attributes() => new()
    {
        mWalkSpeed = WalkingValue, attack_speed = World.Rules.AttackSpeed, mAllce = Power, longAttributes = TraitList(),
        mVipLevel = Role.VipLevel,
    };

    private Strength Reckon()
    {
        var (all, lasting) = World.TraitsOf(this);
        // What passes in a few seconds is no power of his, nor a gain that his client would announce each time.
        strength = new Strength(all, lasting, lasting.Power);
        (Life, Mana) = (Math.Min(Life, MostLife), Math.Min(Mana, MostMana));
        return strength;
    }

    /// <param name="Lasting">Without blessings.</param>
    private sealed record Strength(Traits All, Traits Lasting, long Power);
}
