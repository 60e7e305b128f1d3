namespace Lantern.Practice;

/// <summary>
/// All guilds, and who belongs to which. Funds and bricks are money like any other (<see cref="Funds"/>, <see cref="Bricks"/>):
/// what a member gains or pays of them goes to or from his guild.
/// </summary>
public sealed class Guilds : Service
{
    public const int Hall = Functions.Guild;
    public const int Contribution = Money.Contribution, Funds = Money.GuildFunds, Bricks = Money.GuildBuilding;
    public const int Member = 201, Veteran = 202, Elder = 203, Deputy = 212, Leader = 213;

    /// <summary>The number of this server, as clients are told it in the list of servers.</summary>
    public const int Server = 1;

    private const int NoGuild = 100, Applicant = 101;

    /// <summary>A change of the guilds that he has asked: the whole list.</summary>
    private const int AllAsked = 2;

    private const int LongestLog = 100;
    private const int StrongestGuilds = 121;
    private const int DaysOfWeek = 7;

    public IReadOnlyCollection<Guild> All => Book.Guilds;

    private GuildBook Book => World.Keep<GuildBook>();

    private Guild? AnyOpen => Book.Guilds.Find(guild => guild is { IsFull: false, IsOpen: true });

    /// <summary>None for whoever is in no guild.</summary>
    public Guild? Of(Role role) => Book.Guilds.Find(guild => guild.Members.ContainsKey(role.Id));

    public Guild? Of(Player player) => Of(player.Role);

    public Guild? Find(long id) => Book.Guilds.Find(guild => guild.Id == id);

    /// <param name="name">With or without the mark of the server.</param>
    public Guild? Find(string? name)
    {
        var wanted = GuildNames.Short(name);
        return Book.Guilds.Find(guild => guild.Name.Equals(wanted, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>The guild that holds a city.</summary>
    public Guild? HolderOf(string city) => Book.Guilds.Find(guild => guild.City == city);

    /// <summary>Those of its members who are in the world, the company too.</summary>
    public IEnumerable<Player> Here(Guild guild) => World.Players.Where(player => guild.Members.ContainsKey(player.Role.Id));

    /// <summary>All of them, as <see cref="World.Reach"/> gives them.</summary>
    public IEnumerable<Player> MembersOf(Guild guild) => guild.Members.Keys.ToArray().Select(World.Reach).OfType<Player>();

    /// <summary>Whether both are members of one guild.</summary>
    public bool Together(Player player, Player other) => Of(player) is { } guild && guild.Members.ContainsKey(other.Role.Id);

    /// <summary>100 in no guild, 101 while he waits for an answer, from 201 on in one.</summary>
    public int TitleOf(Role role)
    {
        if (Of(role) is { } own) return own.Members[role.Id].Title;
        return Book.Guilds.Exists(guild => guild.Applicants.ContainsKey(role.Id)) ? Applicant : NoGuild;
    }

    /// <summary>What his title allows; none outside of a guild.</summary>
    public GuildTitleDB? RightsOf(Player player) => JsonDB.Get_GuildTitleDB(TitleOf(player.Role));

    /// <summary>His guild if his title allows it; else he is told why not.</summary>
    public Guild? With(Player player, Func<GuildTitleDB, bool> right) =>
        With(player) is { } guild && (RightsOf(player) is { } rights && right(rights) || player.Refuse("mT_L_11047")) ? guild : null;

    /// <summary>His guild; who has none is told to join one.</summary>
    public Guild? With(Player player) => Of(player) is { } guild || player.Refuse("NONE_GUILD") ? Of(player) : null;

    /// <summary>Combat power of all members.</summary>
    public long PowerOf(Guild guild) => guild.Members.Keys.Sum(id => World.Characters.Find(id)?.Power ?? 0);

    /// <summary>Adds to the funds, or takes from them when the amount is below 0. All members hear of it.</summary>
    /// <param name="by">Sees it as a gain.</param>
    public void Give(Guild guild, int money, int amount, Player? by = null)
    {
        var balance = (int)Math.Clamp((money == Funds ? guild.Funds : guild.Bricks) + (long)amount, 0, int.MaxValue);
        if (money == Funds) guild.Funds = balance;
        else guild.Bricks = balance;
        foreach (var id in guild.Members.Keys) Mirror(id, money, balance, id == by?.Role.Id ? amount : 0);
    }

    /// <summary>All of it, or nothing.</summary>
    public bool Spend(Guild guild, int amount, Player? by = null)
    {
        if (guild.Funds < amount) return false;
        Give(guild, Funds, -amount, by);
        return true;
    }

    /// <summary>Adds a line to its log.</summary>
    public void Note(Guild guild, GuildNews kind, Role? who = null, string other = "", int first = 0, int second = 0)
    {
        guild.Log.Add(new((int)kind, World.Seconds, who?.Name ?? "", other, first, second));
        if (guild.Log.Count > LongestLog) guild.Log.RemoveAt(0);
    }

    /// <summary>Gives a city to a guild, or with none to nobody. A guild holds one city.</summary>
    public void Give(string city, Guild? guild)
    {
        if (HolderOf(city) is { } former) former.City = "";
        if (guild is not null) guild.City = city;
    }

    /// <param name="name">Checked already.</param>
    internal Guild Found(Player leader, string name, string flag)
    {
        var guild = new Guild { Id = ++Book.LastId, Name = name, Flag = flag };
        Book.Guilds.Add(guild);
        Note(guild, GuildNews.Founded, leader.Role);
        Join(leader, guild, Leader);
        return guild;
    }

    /// <summary>Takes him in, whatever he has asked of others. The guild must have room.</summary>
    public void Join(Player player, Guild guild, int title = Member)
    {
        foreach (var other in Book.Guilds) other.Applicants.Remove(player.Role.Id);
        Book.Invitations.Remove(player.Role.Id);
        guild.Members[player.Role.Id] = new Membership { Title = title, Joined = World.Seconds, Seen = World.Seconds };
        if (title != Leader) Note(guild, GuildNews.Joined, player.Role);
        Mirror(player.Role.Id, Funds, guild.Funds, 0);
        Mirror(player.Role.Id, Bricks, guild.Bricks, 0);
        // The hall asks for his title, so that comes before the news that he has joined.
        TellStanding(player);
        if (title == Leader) player.Tell(new guildpack.S_C_CreateGuildSucc { sGuildName = guild.FullName });
        player.Tell(new cNotApplyGuildChange { operation = 0, name = [] });
        player.Tell(new cNotGuildStateChange { state = 1, name = guild.FullName });
        player.Place?.Tell(Show(player));
        player.Renew();
        player.Did(Deed.Reached, Hall, 1);
        World.Each(player, service => service.JoinedGuild(player, guild));
    }

    /// <summary>He is out of it, by his own will or another's. The last one closes the guild.</summary>
    public void Leave(Player player, Guild guild)
    {
        if (!guild.Members.Remove(player.Role.Id)) return;
        if (guild.Members.Count == 0) Book.Guilds.Remove(guild);
        Mirror(player.Role.Id, Funds, 0, 0);
        Mirror(player.Role.Id, Bricks, 0, 0);
        TellStanding(player);
        player.Tell(new cNotGuildStateChange { state = 0, name = guild.FullName });
        player.Place?.Tell(Show(player));
        player.Renew();
        World.Each(player, service => service.LeftGuild(player, guild));
    }

    /// <summary>Whoever appoints a new leader gives the old one another title next.</summary>
    public void Appoint(Player player, Guild guild, int title)
    {
        guild.Members[player.Role.Id].Title = title;
        TellStanding(player);
        player.Place?.Tell(Show(player));
    }

    /// <summary>Tells him his guild, his title, and what it asks of newcomers.</summary>
    internal void TellStanding(Player player)
    {
        var guild = Of(player);
        player.Tell(new cNotifyGuildInfo
        {
            mGuildName = guild?.FullName ?? "", mGuildTitle = TitleOf(player.Role), mGuildId = guild?.Id ?? 0,
            GuildDonation = guild?.Bricks ?? 0, MemberDonation = guild?.Members[player.Role.Id].Ever ?? 0,
            mGuildSet = guild is { IsOpen: true } ? 1u : 0,
            mGuildLimitLevel = guild?.NeededLevel ?? 0, mGuildLimitPower = guild?.NeededPower ?? 0,
        });
        // Lists of members are filed under it.
        if (guild is not null) player.Tell(GuildRecords.Describe(this, guild, player));
    }

    protected internal override void Start()
    {
        World.Get<Purse>().KeepElsewhere(Funds, (player, amount) => GiveTo(player, Funds, amount));
        World.Get<Purse>().KeepElsewhere(Bricks, (player, amount) => GiveTo(player, Bricks, amount));
        World.Get<Charts>().Add(StrongestGuilds, () => Book.Guilds.Select(Rank), (player, row) => row.nUIID == Of(player)?.Id);
    }

    protected internal override void Greet(Player player)
    {
        if (Of(player) is { } guild)
        {
            (player.Role.Money[Funds], player.Role.Money[Bricks]) = (guild.Funds, guild.Bricks);
            guild.Members[player.Role.Id].Seen = World.Seconds;
        }
        TellStanding(player);
        var asked = All.Where(one => one.Applicants.ContainsKey(player.Role.Id));
        player.Tell(new cNotApplyGuildChange { operation = AllAsked, name = [.. asked.Select(one => one.FullName)] });
    }

    /// <summary>The veteran is deputy of the first guild that has room.</summary>
    protected internal override void Furnish(Player player)
    {
        if (player.HasOpen(Hall) && Of(player) is null && AnyOpen is { } guild) Join(player, guild, Deputy);
    }

    protected internal override void Left(Player player)
    {
        if (Of(player)?.Members[player.Role.Id] is { } membership) membership.Seen = World.Seconds;
    }

    protected internal override void Deleted(Player player)
    {
        foreach (var guild in Book.Guilds) guild.Applicants.Remove(player.Role.Id);
        Book.Invitations.Remove(player.Role.Id);
        if (Of(player) is not { } his) return;
        if (his.Members.Count == 1) World.Get<GuildDoors>().TurnAllAway(his);
        Leave(player, his);
        Succeed(his);
    }

    /// <summary>Whoever is missing in the characters' file has left too.</summary>
    protected internal override void CompanyArrived()
    {
        foreach (var guild in Book.Guilds.ToArray())
        {
            foreach (var id in guild.Members.Keys.Where(id => World.Characters.Find(id) is null).ToArray()) guild.Members.Remove(id);
            if (guild.Members.Count == 0) Book.Guilds.Remove(guild);
            Succeed(guild);
        }
    }

    protected internal override IEnumerable<BinaryMessage> Present(Player player) => Of(player) is null ? [] : [Show(player)];

    /// <summary>Whatever he earns for his guild's sake counts in its lists.</summary>
    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (deed != Deed.Got || of != Contribution || Of(player)?.Members[player.Role.Id] is not { } membership) return;
        membership.Ever = (int)Math.Min(int.MaxValue, membership.Ever + count);
        membership.ThisWeek = (int)Math.Min(int.MaxValue, membership.ThisWeek + count);
    }

    protected internal override void Speaking(Speech speech)
    {
        if (Of(speech.Speaker) is not { } guild) return;
        speech.Title = guild.Members[speech.Speaker.Role.Id].Title;
        if (speech.Channel == Channel.Guild) speech.Hearers.UnionWith(Here(guild));
    }

    protected internal override void MayUseMicrophone(MicrophoneRight right) =>
        right.Granted |= right.OfGuild && RightsOf(right.Player) is { _guildXiangYingLing: 1 };

    protected internal override bool Spares(Player player, Player other) =>
        player.Role.AttackMode == AttackModes.Guild && Together(player, other);

    /// <summary>Upkeep each day, and a new week on Monday.</summary>
    protected internal override void DayTurned(int days)
    {
        var today = World.Get<Days>().Today;
        var weeks = today / DaysOfWeek - (today - days) / DaysOfWeek;
        foreach (var guild in Book.Guilds)
        {
            var due = Math.Min(guild.Funds, guild.Upkeep * Math.Min(days, DaysOfWeek));
            if (due > 0)
            {
                Give(guild, Funds, -due);
                Note(guild, GuildNews.PaidUpkeep, first: due);
            }
            if (weeks == 0) continue;
            foreach (var membership in guild.Members.Values)
            {
                (membership.LastWeek, membership.ThisWeek) = (weeks == 1 ? membership.ThisWeek : 0, 0);
            }
        }
    }

    /// <summary>Lends a title, and a guild to whoever has none.</summary>
    [Command("guild")]
    private string Take(Player player, int title)
    {
        if (JsonDB.Get_GuildTitleDB(title) is not { } row)
        {
            return "/guild 213    " + string.Join(", ", JsonDB.GuildTitleDBDict.Values.Select(one => $"{one._titleId} {one._name}"));
        }
        if ((Of(player) ?? AnyOpen) is not { } guild) return Starter.Say("NONE_GUILD");
        if (Of(player) is null) Join(player, guild);
        var leader = guild.Leader;
        if (leader == player.Role.Id && title != Leader) return Starter.Say("GUILD_LEADER_STAYS");
        Appoint(player, guild, title);
        if (title == Leader && leader != player.Role.Id) Appoint(World.Reach(leader)!, guild, Deputy);
        return $"{guild.Name}: {row._name}";
    }

    /// <summary>Where the leader is gone, the next in office leads.</summary>
    private void Succeed(Guild guild)
    {
        if (guild.Members.Count == 0 || guild.Members.Values.Any(member => member.Title == Leader)) return;
        var next = guild.Members.OrderByDescending(member => member.Value.Title).ThenBy(member => member.Value.Joined).First().Key;
        Appoint(World.Reach(next)!, guild, Leader);
    }

    private chart.SingleChartData Rank(Guild guild)
    {
        var leader = World.Characters.Find(guild.Leader);
        var row = new chart.SingleChartData { nUIID = guild.Id, name = guild.FullName, level = guild.Level, paramRank = PowerOf(guild) };
        row.szParam.Add(System.Text.Encoding.UTF8.GetBytes(leader?.Name ?? ""));
        row.subParamRank.AddRange([guild.Leader, leader?.Nation ?? 0]);
        return row;
    }

    private cNotifyGhostGuildInfo Show(Player player) =>
        new() { id = player.Id, guild_name = Of(player)?.FullName ?? "", guild_title = TitleOf(player.Role) };

    private void GiveTo(Player player, int money, int amount)
    {
        if (Of(player) is { } guild) Give(guild, money, amount, player);
    }

    /// <summary>His purse shows what his guild has.</summary>
    private void Mirror(long role, int money, int balance, int change)
    {
        if (World.Characters.Find(role) is not { } member) return;
        member.Money[money] = balance;
        World.Players.Find(player => player.Role == member)?.Tell(new cNotifyGameMoneyChange
        {
            currencies = [new() { currencyId = money, balance = balance, change = change }],
        });
    }

    public sealed class GuildBook
    {
        public long LastId { get; set; }

        public List<Guild> Guilds { get; set; } = [];

        /// <summary>By the role that is invited.</summary>
        public Dictionary<long, List<Invitation>> Invitations { get; set; } = [];

        /// <summary>The company's guilds were made once.</summary>
        public bool IsSeeded { get; set; }
    }

    public sealed record Invitation(long Guild, string By, int Time);
}
