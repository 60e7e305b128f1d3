using GuildActivity;
using RaisePigs;

namespace Lantern.Practice;

/// <summary>
/// A guild's pig. An officer fetches the call from the steward and blows it on his nation's fields or marches. There members feed and
/// guard it, until it is grown and leads them to the truffles. A new day brings a new pig.
/// </summary>
public sealed partial class GuildPigs : Service
{
    private const int OpensAt = 31, CallOfPig = 5100, Fetch = 29001, PigQuest = 8801;
    private const int Window = 1022, Place = 1, Talk = 2, Growth = 3, Attackers = 4, Feeding = 5, News = 6, Killed = 7, CallResult = 11;
    private const int NotBegun = 0, Grazes = 1, PenIsOpen = 2, Over = 3;
    private const int Attacked = 1, Pen = 2, Hungry = 3;
    private const float Reach = 8;

    /// <summary>Whoever is nearer sees himself that it is attacked.</summary>
    private const float Sight = 12;

    /// <summary>Seconds until a member may feed it again, until it has grown a little by itself, and until it dares to come back.</summary>
    private const int Digestion = 300, Grazing = 10, Fright = 120;

    private const int BestQuality = 4, ThanksForFeeding = 5;

    /// <summary>So many pigs of others a day bring something.</summary>
    private const int HuntsPaid = 2;

    private static readonly Pile[] Spoils = [new(Guilds.Contribution, 30), new(Money.Silver, 2000), new(5002, 1) { Bound = true }];

    private static readonly string[] Lands = [Maps.DawnFields, Maps.DawnMarches];

    private readonly Dictionary<long, Pig> pigs = [];

    public override int Function => 29;

    private static GuildRaisePigsPublicDB Terms => JsonDB.Get_GuildRaisePigsPublicDB(1)!;

    /// <summary>What each level needs, from the first on; the last is grown.</summary>
    private static int[][] Levels => Parse.Groups(Terms._needExp);

    private Guilds Guilds => World.Get<Guilds>();

    /// <summary>The pig of his guild grazes somewhere.</summary>
    public bool Has(Player player) => Guilds.Of(player) is { } guild && pigs.ContainsKey(guild.Id);

    protected internal override void Start() => World.Get<Openings>().Add(Function, OpensAt);

    protected internal override void Greet(Player player)
    {
        if (Guilds.Of(player) is { } guild) TellPlace(player, guild);
    }

    /// <summary>What the company has called is theirs: with the first real member the day begins anew.</summary>
    protected internal override void JoinedGuild(Player player, Guild guild)
    {
        if (!player.IsCompany && pigs.GetValueOrDefault(guild.Id) is { IsPrey: true } pig)
        {
            guild.Keep<PigDay>().Day = 0;
            Remove(guild, pig);
        }
        TellPlace(player, guild);
        World.Get<PigQuests>().Offer(guild);
    }

    /// <summary>With the last one the guild is gone, and its pig too.</summary>
    protected internal override void LeftGuild(Player player, Guild guild)
    {
        if (guild.Members.Count == 0 && pigs.GetValueOrDefault(guild.Id) is { } pig) Remove(guild, pig);
        TellPlace(player, null);
    }

    protected internal override void DescribeActivities(Player player, Guild guild, S_C_PanelInfo list) =>
        list.nRaisePigsState = StateOf(guild);

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person)
    {
        if (person.Spawn.Kind == GuildActivities.Steward && Guilds.Of(player) is { } guild && StateOf(guild) == NotBegun)
        {
            yield return Choices.Task(Fetch, Starter.Say("PIG_FETCH"), Choices.Doing);
        }
    }

    protected internal override void Chose(Player player, Person person, int choice)
    {
        if (choice == Fetch && person.Spawn.Kind == GuildActivities.Steward) FetchCall(player);
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Piece.Type != CallOfPig) return false;
        if (Guilds.With(player, rights => rights._GuildRaisePig > 0) is not { } guild) return true;
        var place = player.Place!;
        if (!Lands.Any(land => place.Id.StartsWith(land, StringComparison.Ordinal)) || place.Row._county != player.Role.Nation)
        {
            player.Tell(Window, CallResult, new S_C_UseCallPigItemResult());
            return true;
        }
        if (StateOf(guild) != NotBegun) return !player.Refuse("PIG_IS_THERE");
        thing.Spend();
        guild.Keep<PigDay>().Begin(World.Get<Days>().Today, World.Chance.Next(1, BestQuality), place.Id, player.X + 2, player.Y);
        Bring(guild);
        Tell(guild, Hungry, Starter.Say("PIG_CAME", place.Row._mapname));
        return true;
    }

    protected internal override void EverySecond()
    {
        foreach (var guild in Guilds.All)
        {
            var pig = pigs.GetValueOrDefault(guild.Id);
            if (StateOf(guild) == NotBegun && IsLed(guild)) Graze(guild);
            if (StateOf(guild) is not (Grazes or PenIsOpen))
            {
                if (pig is not null) Remove(guild, pig);
            }
            else if (pig is null)
            {
                if (World.Seconds >= guild.Keep<PigDay>().BackAt) Bring(guild);
            }
            else Live(guild, pig);
        }
    }

    private int StateOf(Guild guild)
    {
        var day = guild.Keep<PigDay>();
        if (day.Day != World.Get<Days>().Today) return NotBegun;
        if (day.IsOver) return Over;
        return day.PenIsOpen ? PenIsOpen : Grazes;
    }

    /// <summary>The server plays all of its members.</summary>
    private bool IsLed(Guild guild) => guild.Members.Keys.All(id => Starter.Company.Exists(part => part.Id == id));

    /// <summary>Guilds of the company have their pigs in the marches, where others may hunt them.</summary>
    private void Graze(Guild guild)
    {
        const float West = 46, South = 36, Apart = 7;
        var nation = World.Characters.Find(guild.Leader)!.Nation;
        var marches = JsonDB.mapinfoDBDict.First(map =>
            map.Key.StartsWith(Lands[1], StringComparison.Ordinal) && map.Value._county == nation).Key;
        guild.Keep<PigDay>().Begin(World.Get<Days>().Today, World.Chance.Next(1, BestQuality), marches, West + Apart * guild.Id, South);
    }

    /// <summary>Somebody has driven off the pig of another guild.</summary>
    private void Spoil(Player player, Pig pig)
    {
        var today = player.Today<PigsHunted>();
        if (player.IsCompany || today.GetValueOrDefault(Function) >= HuntsPaid) return;
        today[Function] = today.GetValueOrDefault(Function) + 1;
        player.Reward(Spoils);
        player.Tell(Window, Killed, new S_C_KillPigAwards
        {
            sDesc = Starter.Say("PIG_HUNTED", pig.Guild.Name),
            itemList = [.. Spoils.Select(pile => new ItemData { nItemID = pile.Item, nCount = pile.Count })],
        });
    }

    /// <summary>It grows by itself, slowly, and others come for it while somebody of its guild is in the world.</summary>
    private void Live(Guild guild, Pig pig)
    {
        if (World.Seconds % Grazing == 0) Grow(guild, 1);
        if (World.Seconds < pig.RaidedAt || Guilds.Here(guild).All(player => player.IsCompany)) return;
        pig.RaidedAt = World.Seconds + Pig.BetweenRaids;
        World.Get<Raiders>().Send(pig);
    }

    private void Bring(Guild guild)
    {
        var day = guild.Keep<PigDay>();
        if (World.Find(day.Map) is not { } place) return;
        var life = (long)Starter.ScaleAt(OpensAt).Usual.Attack * Pig.Endurance;
        var pig = pigs[guild.Id] = new Pig(this, guild, place.Row._county, OpensAt, life)
        {
            Name = StageOf(day)._name, X = day.X, Y = day.Y, RaidedAt = World.Seconds + Pig.FirstRaid, IsPrey = IsLed(guild),
        };
        pig.Stand(place);
        foreach (var player in Guilds.Here(guild)) TellPlace(player, guild);
        World.Get<GuildActivities>().TellAll(guild);
        World.Get<PigQuests>().Offer(guild);
    }

    private void Remove(Guild guild, Pig pig)
    {
        World.Get<Raiders>().CallOff(pig);
        pig.Place?.Remove(pig);
        pigs.Remove(guild.Id);
        foreach (var player in Guilds.Here(guild)) TellPlace(player, guild);
        World.Get<GuildActivities>().TellAll(guild);
    }

    private void Grow(Guild guild, int by)
    {
        var day = guild.Keep<PigDay>();
        if (day.Level >= Levels[^1][0]) return;
        day.Growth += by;
        while (day.Level < Levels[^1][0] && day.Growth >= Levels[day.Level - 1][1])
        {
            day.Growth -= Levels[day.Level - 1][1];
            day.Level++;
        }
        // Good fodder makes it another one before it is larger.
        if (pigs.GetValueOrDefault(guild.Id) is { } pig && pig.Name != StageOf(day)._name)
        {
            pig.Name = StageOf(day)._name;
            pig.Place!.Tell(Routes.Message(new BossMeet.S_C_AvatarChange { id = (int)pig.Id, sName = pig.Name, nCloth = Pig.Body }));
        }
        if (day.Level < Levels[^1][0]) return;
        day.Growth = 0;
        Tell(guild, Hungry, Starter.Say("PIG_GROWN"));
    }

    private static GuildRaisePigsLevelAwardDB StageOf(PigDay day) => JsonDB.Get_GuildRaisePigsLevelAwardDB(day.Level + 100 * day.Quality)!;

    /// <summary>The notice covers the middle of the screen: whoever fights is spared the alarm, and reads other news in passing.</summary>
    private void Tell(Guild guild, int type, string text)
    {
        foreach (var player in Guilds.Here(guild).Where(player => !player.IsCompany && player.HasOpen(Function)))
        {
            if (type == Attacked && Sees(player, pigs[guild.Id])) continue;
            if (player is { Fights: false, Place.IsPrivate: false })
            {
                player.Tell(Window, News, new S_C_PigEvent { nType = type, sDesc = text });
            }
            else if (type != Attacked) player.Alert(text);
        }
    }

    private static bool Sees(Player player, Pig pig) => player.Place == pig.Place && player.Distance(pig) < Sight;

    private void TellPlace(Player player, Guild? guild)
    {
        var pig = guild is null ? null : pigs.GetValueOrDefault(guild.Id);
        player.Tell(Window, Place, new S_C_UpdatePigPos { sMapId = pig?.Place?.Id ?? "", x = pig?.X ?? 0, y = pig?.Y ?? 0 });
    }

    /// <summary>What a guild keeps of today's pig.</summary>
    public sealed class PigDay
    {
        public int Day { get; set; }

        public int Level { get; set; } = 1;

        public int Growth { get; set; }

        public int Quality { get; set; } = 1;

        public string Map { get; set; } = "";

        public float X { get; set; }

        public float Y { get; set; }

        /// <summary>Driven off, it stays away until then.</summary>
        public int BackAt { get; set; }

        public bool PenIsOpen { get; set; }

        public bool IsOver { get; set; }

        /// <summary>When each member may feed it again, by role id.</summary>
        public Dictionary<long, int> FeedsAt { get; set; } = [];

        /// <summary>Up to which level each member has claimed its thanks.</summary>
        public Dictionary<long, int> Claimed { get; set; } = [];

        internal void Begin(int day, int quality, string map, float x, float y)
        {
            (Day, Level, Growth, Quality, Map, X, Y, BackAt, PenIsOpen, IsOver) = (day, 1, 0, quality, map, x, y, 0, false, false);
            FeedsAt.Clear();
            Claimed.Clear();
        }
    }

    public sealed class PigsHunted : Daily;

    private sealed class Pig(GuildPigs service, Guild guild, int nation, int level, long life)
        : Ward(guild, PigType, nation, level, life)
    {
        public const int PigType = 23001, Body = 31012, FirstRaid = 900, BetweenRaids = 1800;

        /// <summary>So many blows of somebody of its level it can take.</summary>
        public const int Endurance = 200;

        public int RaidedAt { get; set; }

        /// <summary>Clients mark it as one that may be hunted.</summary>
        public bool IsPrey { get; init; }

        public override IEnumerable<BinaryMessage> Introduce() => base.Introduce().Append(Routes.Message(new BossMeet.S_C_MeetGuildPig
        {
            id = (int)Id, sGuildName = Guild.FullName, nKillFlag = IsPrey ? 1 : 0,
        }));

        protected internal override void Threatened(Player by) => service.Tell(Guild, Attacked, Starter.Say("PIG_ATTACKED", by.Name));

        protected internal override void Rescued(Player by) => service.Grow(Guild, 20);

        protected internal override void Fell(Player by)
        {
            Guild.Keep<PigDay>().BackAt = service.World.Seconds + Fright;
            // No call: nobody can go to a pig that has run.
            foreach (var member in service.Guilds.Here(Guild)) member.Alert(Starter.Say("PIG_FLED", by.Name));
            service.Spoil(by, this);
            service.World.After(1000, () => service.Remove(Guild, this));
        }
    }
}
