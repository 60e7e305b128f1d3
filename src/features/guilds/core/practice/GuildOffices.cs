using guildpack;

namespace Lantern.Practice;

/// <summary>What members read of their guild, and what its officers decide.</summary>
public sealed class GuildOffices : Service
{
    private const int Members = 1077;
    private const int MostDeputies = 2;
    private const int LongestNotice = 50;
    private const int HighestNeededLevel = 999;

    /// <summary>For so many seconds an officer may look at a list of applicants from before another's decision.</summary>
    private const int ListsAreOld = 10;

    /// <summary>Members in one message.</summary>
    private const int Page = 50;

    /// <summary>
    /// Who has the pages of his guild open, and whose members his client listed last. They say nothing when they are closed.
    /// </summary>
    private readonly Dictionary<Player, Guild?> readers = [];

    private readonly HashSet<Guild> changed = [];

    /// <summary>Who took in each newcomer, and when. Others may still have him on their list of applicants.</summary>
    private readonly Dictionary<long, (long By, int At)> admitted = [];

    public override int Function => Guilds.Hall;

    private Guilds Guilds => World.Get<Guilds>();

    /// <summary>Who wishes to join and fits in. False when he has found another guild meanwhile, or there is no room.</summary>
    internal bool Admit(Guild guild, long role, long by)
    {
        if (guild.IsFull || !guild.Applicants.ContainsKey(role) || World.Reach(role) is not { } player) return false;
        Guilds.Join(player, guild);
        admitted[role] = (by, World.Seconds);
        player.Alert(Starter.Say("GUILD_TAKEN", guild.Name));
        return true;
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        if (Guilds.RightsOf(player) is { _canApprovalJoin: 1 } && Guilds.Of(player) is { } guild) points[Members] = guild.Applicants.Count;
    }

    protected internal override void JoinedGuild(Player player, Guild guild) => changed.Add(guild);

    protected internal override void LeftGuild(Player player, Guild guild)
    {
        readers.Remove(player);
        changed.Add(guild);
    }

    protected internal override void Left(Player player) => readers.Remove(player);

    /// <summary>Open pages follow what others do.</summary>
    protected internal override void EverySecond()
    {
        foreach (var guild in changed)
        {
            foreach (var reader in Guilds.Here(guild).Where(readers.ContainsKey).ToArray())
            {
                ShowAll(reader);
                if (readers[reader] == guild) ListMembers(reader, guild);
            }
        }
        changed.Clear();
    }

    [Answer]
    private void Describe(Player player, cReqGetGuildInfo ask)
    {
        if (Guilds.Find(ask.guild_name) is { } guild) player.Tell(GuildRecords.Describe(Guilds, guild, player));
    }

    /// <summary>Anybody may see who is in a guild, but only its members who wishes to be.</summary>
    [Answer]
    private void List(Player player, cReqListGuildMember ask)
    {
        if (Guilds.Find(ask.guild_name) is not { } guild) return;
        if (ask.list_type != GuildRecords.Applicants)
        {
            if (readers.ContainsKey(player)) readers[player] = guild;
            ListMembers(player, guild);
        }
        else if (Guilds.Of(player) == guild)
        {
            var applicants = guild.Applicants.Keys.Select(World.Reach).OfType<Player>();
            List(player, guild, GuildRecords.Applicants, applicants.Select(applicant => GuildRecords.Entry(applicant, null)));
        }
    }

    [Answer]
    private void ShowLog(Player player, cReqGuildEventLog ask)
    {
        if (Guilds.Of(player) is not { } guild) return;
        player.Tell(new cNotifyGuildEventLog
        {
            entries = [.. guild.Log.AsEnumerable().Reverse().Select(line => new cNotifyGuildEventLog.Entry
            {
                nType = line.Kind, nTime = line.Time, szName1 = line.Name, szName2 = line.Other,
                nParam1 = line.First, nParam2 = line.Second,
            })],
        });
    }

    [Answer("guild", 132)]
    private void ShowHall(Player player)
    {
        if (Guilds.Of(player) is not { } guild) return;
        player.Tell(new S_C_GuildMainPanel
        {
            sGuildName = guild.FullName, sGuildID = $"{guild.Id}", nGuildFlag = guild.Flag, nGuildLevel = guild.Level,
        });
    }

    [Answer("guild", 133)]
    private void ShowAll(Player player)
    {
        if (Guilds.Of(player) is not { } guild || World.Reach(guild.Leader) is not { } leader) return;
        readers.TryAdd(player, null);
        player.Tell(GuildRecords.Whole(guild, leader));
    }

    [Answer("guild", 136)]
    private void ChangeFlag(Player player, C_S_ChangeGuildFlag ask)
    {
        if (Guilds.With(player, rights => rights._canChgGuildFlag == 1) is not { } guild) return;
        var flag = (ask.sFlag ?? "").Trim();
        if (GuildNames.FaultOfFlag(flag) is { } fault)
        {
            player.Refuse(fault);
            return;
        }
        if (flag == guild.Flag)
        {
            player.Refuse("C_S_P_L_10717");
            return;
        }
        if (!player.Pay(Parse.Piles(JsonDB.Get_GuildMiscDB(1)?._changeGuildFlagConsume ?? ""))) return;
        guild.Flag = flag;
        foreach (var member in Guilds.Here(guild)) member.Tell(new S_C_ChangeGuildFlagResult { sFlag = flag });
    }

    [Answer]
    private void ChangeNotice(Player player, cReqSetGuildInfo ask)
    {
        if (Guilds.With(player, rights => rights._editNotice == 1) is not { } guild) return;
        guild.Notice = ask.notice.Length > LongestNotice ? ask.notice[..LongestNotice] : ask.notice;
        foreach (var member in Guilds.Here(guild)) member.Tell(GuildRecords.Describe(Guilds, guild, member));
        changed.Add(guild);
    }

    /// <summary>Whom it takes in. Clients send it after every founding too, also when that was refused.</summary>
    [Answer]
    private void ChangeTerms(Player player, cReqChangeGuildSet ask)
    {
        if (Guilds.Of(player) is not { } own || Guilds.Find(ask.guild_name) != own) return;
        if (Guilds.With(player, rights => rights._canApprovalJoin == 1) is not { } guild) return;
        guild.IsOpen = ask.opera == 1;
        guild.NeededLevel = Math.Clamp(ask.limitlevel, 0, HighestNeededLevel);
        guild.NeededPower = Math.Max(0, ask.limitpower);
        foreach (var member in Guilds.Here(guild)) Guilds.TellStanding(member);
        if (!guild.IsOpen) return;
        // Those who wait already, too. Whoever opens the door may still have them on his list of applicants, like any other officer.
        foreach (var role in guild.Applicants.Keys.ToArray())
        {
            if (World.Reach(role) is not { } waiting || waiting.Level < guild.NeededLevel || waiting.Power < guild.NeededPower) continue;
            Admit(guild, role, by: 0);
        }
    }

    /// <summary>Accepts or refuses an applicant, appoints a member or puts him out.</summary>
    [Answer("guild", 138)]
    private void ChangeTitle(Player player, C_S_ChangeMemberTitle ask)
    {
        if (Guilds.With(player) is not { } guild || !long.TryParse(ask.sRoleID, out var role)) return;
        var done = guild.Applicants.ContainsKey(role) ? Decide(player, guild, role, ask.nDir == 1)
            : !guild.Members.ContainsKey(role) ? player.Refuse("GUILD_GONE")
            : ask.nDir == 1 ? Appoint(player, guild, role, ask.nToTitle)
            : Remove(player, guild, role);
        if (done) player.Tell(ask);
    }

    private bool Decide(Player player, Guild guild, long role, bool accepts)
    {
        if (Guilds.With(player, rights => rights._canApprovalJoin == 1) is null) return false;
        if (accepts) return Admit(guild, role, player.Role.Id) || player.Refuse("GUILD_FULL", guild.Name);
        World.Get<GuildDoors>().TurnAway(guild, role);
        return true;
    }

    /// <summary>One appoints those below oneself. A leader who names another takes that one's title.</summary>
    private bool Appoint(Player player, Guild guild, long role, int title)
    {
        var (own, membership) = (guild.Members[player.Role.Id], guild.Members[role]);
        var may = Guilds.RightsOf(player)?._canChgTitle.Split(';').Contains($"{title}") == true && title > 0;
        if (!may || membership.Title >= own.Title) return player.Refuse("mT_L_11047");
        if (title == membership.Title || World.Reach(role) is not { } member) return false;
        var deputies = guild.Members.Values.Count(other => other.Title == Guilds.Deputy);
        if (title == Guilds.Deputy && deputies >= MostDeputies) return player.Refuse("GUILD_DEPUTIES", MostDeputies);
        var former = membership.Title;
        Guilds.Appoint(member, guild, title);
        if (title == Guilds.Leader) Guilds.Appoint(player, guild, former);
        member.Refuse("GUILD_TITLE_NOW", JsonDB.Get_GuildTitleDB(title)?._name ?? "", guild.Name);
        changed.Add(guild);
        Guilds.Note(guild, title == Guilds.Leader ? GuildNews.HandedOver : GuildNews.Appointed, player.Role, member.Role.Name, title);
        return true;
    }

    private bool Remove(Player player, Guild guild, long role)
    {
        if (Guilds.With(player, rights => rights._canKickGuild == 1) is null) return false;
        if (guild.Members[role].Title >= guild.Members[player.Role.Id].Title) return player.Refuse("mT_L_11047");
        // To refuse an applicant and to put out a member is one request.
        if (admitted.TryGetValue(role, out var taken) && taken.By != player.Role.Id && World.Seconds - taken.At < ListsAreOld)
        {
            return player.Refuse("WORLD_ANSWER_LATE");
        }
        if (World.Reach(role) is not { } member) return false;
        Guilds.Note(guild, GuildNews.Removed, player.Role, member.Role.Name);
        Guilds.Leave(member, guild);
        World.Get<Letters>().Inform(member, guild.Name, Starter.Say("GUILD_PUT_OUT", guild.Name));
        return true;
    }

    private void ListMembers(Player player, Guild guild)
    {
        var members = Guilds.MembersOf(guild).Select(member => GuildRecords.Entry(member, guild.Members[member.Role.Id]));
        List(player, guild, GuildRecords.AllMembers, members);
        player.Tell(new cReqGuildMemberEnd());
    }

    private static void List(Player player, Guild guild, int kind, IEnumerable<GuildMemberEntry> entries)
    {
        foreach (var page in entries.Chunk(Page).DefaultIfEmpty([]))
        {
            player.Tell(new cResListGuildMember { guild_name = guild.FullName, kind = kind, members = page });
        }
    }
}
