using GameActivity2;

namespace Lantern.Practice;

/// <summary>
/// For seven days a part of all jade that members spend is put aside. Then, for three days, everybody fetches his own part, and the
/// leader shares out as much again in packs.
/// </summary>
public sealed class GuildRebates : Service
{
    private const int SpendingDays = 7, WholeRound = 10;
    private const int Percent = 5;
    private const int JadeInPack = 10;
    private const int SecondsOfDay = 86400;
    private const int ToClaim = 1, Claimed = 2;
    private const string Everybody = "0";

    public override int Function => GuildOffers.Hub;

    private Guilds Guilds => World.Get<Guilds>();

    private int Round => (World.Get<Days>().OfServer - 1) / WholeRound;

    /// <summary>Of the round, from 1 on.</summary>
    private int Day => (World.Get<Days>().OfServer - 1) % WholeRound + 1;

    private bool IsRunning => Day <= SpendingDays;

    private long SharingBegins => World.Get<Days>().NextTurn.AddDays(SpendingDays - Day).ToUnixTimeSeconds();

    public bool HasSomething(Player player) => !IsRunning && Guilds.Of(player) is { } guild
        && (StateOf(player) == ToClaim || guild.Leader == player.Role.Id && PacksLeft(guild) > 0);

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (deed == Deed.Spent && of == Money.Jade && IsRunning && !player.IsCompany) BookOf(player.Role).Spent[Day - 1] += count;
    }

    protected internal override void NewDay(Player player, int days)
    {
        if (Guilds.Of(player) is not null) Show(player);
    }

    protected internal override void Furnish(Player player)
    {
        if (IsRunning) BookOf(player.Role).Spent[Day - 1] += 1260;
    }

    [Answer("GameActivity", 985)]
    private void Show(Player player)
    {
        if (Guilds.With(player) is not { } guild) return;
        var daysLeft = (IsRunning ? SpendingDays : WholeRound) - Day;
        var page = new S_C_GetGuildConsumeRebatePanel
        {
            nGuildTotalRebate = TotalOf(guild), nPersonTotalRebate = Total(player.Role), nIsOpen = IsRunning ? 1 : 0, nDays = Day,
            nPersonRebateState = StateOf(player), nRemainGiftNum = IsRunning ? 0 : PacksLeft(guild),
            nRemainTime = daysLeft * SecondsOfDay + (int)(World.Get<Days>().NextTurn - World.Time).TotalSeconds,
        };
        page.nPersonDayTotalRebate.AddRange(Enumerable.Range(1, SpendingDays).Select(day => OfDay(player.Role, day)));
        player.Tell(page);
        // Its tab says whether something is left to fetch.
        World.Get<GuildOffers>().Show(player);
    }

    [Answer("GameActivity", 986)]
    private void ShowDay(Player player, C_S_GetDailyRebate ask)
    {
        if (Guilds.With(player) is not { } guild || ask.nDay is < 1 or > SpendingDays) return;
        var page = new S_C_GetDailyRebate { nTotalRebate = OfDay(player.Role, ask.nDay) };
        page.list.AddRange(RolesOf(guild).Select(role => (role.Name, Value: OfDay(role, ask.nDay))).Where(row => row.Value > 0)
            .OrderByDescending(row => row.Value).Select(row => new GuildRebateStringStruct { sName = row.Name, sValue = $"{row.Value}" }));
        player.Tell(page);
    }

    [Answer("GameActivity", 987)]
    private void ShowGuilds(Player player)
    {
        if (Guilds.With(player) is not { } own) return;
        var ranking = Guilds.All.OrderByDescending(TotalOf).ToList();
        var page = new S_C_GetGuildRebateGuildRank { nMyRank = ranking.IndexOf(own) + 1, nMyGuildRate = TotalOf(own) };
        page.list.AddRange(ranking.Select(guild => new GuildRebateStringStruct { sName = guild.FullName, sValue = $"{TotalOf(guild)}" }));
        player.Tell(page);
    }

    [Answer("GameActivity", 988)]
    private void ShowMembers(Player player)
    {
        if (AsLeader(player) is not { } guild) return;
        var (all, given) = (TotalOf(guild), PacksOf(guild).Given);
        var page = new S_C_GetGuildRebateAllocationPanel { nRemainGiftNum = PacksLeft(guild), nSingleGiftNum = JadeInPack };
        page.list.AddRange(RolesOf(guild).Select(role => new GuildRebateAllocationNode
        {
            sRoleId = $"{role.Id}", sName = role.Name, nContribution = all > 0 ? (int)(PartOf(guild, role) * 10000 / all) : 0,
            nGetAllocationNum = given.GetValueOrDefault(role.Id), nJoinGuildTime = guild.Members[role.Id].Joined,
        }));
        player.Tell(page);
    }

    [Answer("GameActivity", 989)]
    private void Claim(Player player)
    {
        if (Guilds.With(player) is null) return;
        if (IsRunning) player.Refuse("GUILD_ALLOT_NOACTIVITY");
        else if (StateOf(player) != ToClaim) player.Refuse(StateOf(player) == Claimed ? "REBATE_GET_TIP1" : "REBATE_GET_TIP");
        else
        {
            BookOf(player.Role).IsClaimed = true;
            player.Reward(new Pile(Money.BoundJade, (int)Math.Min(int.MaxValue, Total(player.Role))));
            player.Did(Deed.Played, GuildOffers.Rebate);
            player.Tell(new S_C_GuildRebateGetPersonAwards { nState = Claimed });
            Show(player);
        }
    }

    /// <summary>One pack for one member, or all that are left: those who spent most come first, round after round.</summary>
    [Answer("GameActivity", 990)]
    private void ShareOut(Player player, C_S_GuildRebateAllocationGift ask)
    {
        if (AsLeader(player) is not { } guild) return;
        var left = PacksLeft(guild);
        if (IsRunning || left < 1)
        {
            player.Refuse(IsRunning ? "GUILD_ALLOT_NOACTIVITY" : "GUILD_PACKS_GONE");
            return;
        }
        var roles = RolesOf(guild).OrderByDescending(role => PartOf(guild, role)).ThenBy(role => guild.Members[role.Id].Joined).ToArray();
        var packs = ask.sRoleId == Everybody
            ? roles.Index().Select(one => (one.Item, Count: left / roles.Length + (one.Index < left % roles.Length ? 1 : 0)))
            : roles.Where(role => $"{role.Id}" == ask.sRoleId).Select(role => (role, Count: 1));
        var result = new S_C_GuildRebateAllocationGiftResult();
        foreach (var (role, count) in packs.Where(pack => pack.Count > 0).ToArray())
        {
            var given = PacksOf(guild).Given[role.Id] = PacksOf(guild).Given.GetValueOrDefault(role.Id) + count;
            result.list.Add(new() { sRoleId = $"{role.Id}", nGetAllocationNum = given });
            if (World.Reach(role.Id) is not { } member) continue;
            var jade = JadeInPack * count;
            member.Reward(new Pile(Money.BoundJade, jade));
            if (member != player) World.Get<Letters>().Inform(member, guild.Name, Starter.Say("GUILD_PACKS_GOT", player.Name, jade));
        }
        if (result.list.Count == 0) return;
        result.nRemainGiftNum = PacksLeft(guild);
        player.Tell(result);
        Show(player);
    }

    private Guild? AsLeader(Player player) => Guilds.With(player, rights => rights._titleId == Guilds.Leader);

    private IEnumerable<Role> RolesOf(Guild guild) => guild.Members.Keys.ToArray().Select(id => World.Characters.Find(id)).OfType<Role>();

    private int StateOf(Player player) => BookOf(player.Role).IsClaimed ? Claimed : Total(player.Role) > 0 ? ToClaim : 0;

    private long TotalOf(Guild guild) => RolesOf(guild).Sum(role => PartOf(guild, role));

    /// <summary>Whoever comes while packs are shared out brings nothing along: another guild has had its packs for that.</summary>
    private long PartOf(Guild guild, Role role) => guild.Members[role.Id].Joined < SharingBegins ? Total(role) : 0;

    private long Total(Role role) => Enumerable.Range(1, SpendingDays).Sum(day => OfDay(role, day));

    /// <summary>The company spends too, each after his own manner.</summary>
    private long OfDay(Role role, int day)
    {
        if (day > Day) return 0;
        var isCompany = Starter.Company.Exists(part => part.Id == role.Id);
        var spent = isCompany ? role.Level * ((role.Id * 7 + day * 13) % 5) * 4 : BookOf(role).Spent[day - 1];
        return spent * Percent / 100;
    }

    private int PacksLeft(Guild guild) => (int)Math.Clamp(TotalOf(guild) / JadeInPack - PacksOf(guild).Given.Values.Sum(), 0, int.MaxValue);

    private RebatePacks PacksOf(Guild guild)
    {
        var packs = guild.Keep<RebatePacks>();
        if (packs.Round != Round) (packs.Round, packs.Given) = (Round, []);
        return packs;
    }

    private RebateBook BookOf(Role role)
    {
        var book = role.Kept.Get<RebateBook>();
        if (book.Round != Round) (book.Round, book.Spent, book.IsClaimed) = (Round, new long[SpendingDays], false);
        return book;
    }

    public sealed class RebateBook
    {
        public int Round { get; set; } = -1;

        /// <summary>Jade, day by day.</summary>
        public long[] Spent { get; set; } = [];

        public bool IsClaimed { get; set; }
    }

    public sealed class RebatePacks
    {
        public int Round { get; set; }

        /// <summary>By role.</summary>
        public Dictionary<long, int> Given { get; set; } = [];
    }
}
