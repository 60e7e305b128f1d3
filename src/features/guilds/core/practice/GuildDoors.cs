using guildpack;

namespace Lantern.Practice;

/// <summary>The ways into a guild and out of it: founding, asking, being invited, leaving.</summary>
public sealed class GuildDoors : Service
{
    public const int MostApplicants = 20;

    private const int Withdrawn = 0, Added = 1;
    private const int Accepts = 1;
    private const int Dissolved = 141, Invitations = 142, GuildWindow = 97;

    /// <summary>Once the main screen stands.</summary>
    private const int FirstNews = 5000;

    private static readonly TimeSpan Patience = TimeSpan.FromDays(1);

    public override int Function => Guilds.Hall;

    private Guilds Guilds => World.Get<Guilds>();

    private Guilds.GuildBook Book => World.Keep<Guilds.GuildBook>();

    /// <summary>Invites somebody who is in no guild; false when that is not possible.</summary>
    public bool Invite(Player by, Player player)
    {
        if (Guilds.Of(by) is not { IsFull: false } guild || Guilds.Of(player) is not null || !player.HasOpen(Function)
            || Relations.Blocks(player, by.Role) || Shields.Blocks(player, Shields.Guilds)) return false;
        var waiting = Book.Invitations.TryGetValue(player.Role.Id, out var known) ? known : Book.Invitations[player.Role.Id] = [];
        waiting.RemoveAll(one => one.Guild == guild.Id);
        waiting.Add(new(guild.Id, by.Name, World.Seconds));
        TellInvitations(player);
        return true;
    }

    protected internal override void Arrived(Player player)
    {
        if (player.IsNew && Book.Invitations.ContainsKey(player.Role.Id)) World.After(FirstNews, () => TellInvitations(player));
    }

    /// <summary>The main screen looks anew whether it shows the way to the guilds.</summary>
    protected internal override void Opened(Player player, int function)
    {
        if (function == Function) TellSoon(player);
    }

    /// <summary>With a level come new icons, and with them the main screen forgets who has invited him.</summary>
    protected internal override void Levelled(Player player)
    {
        if (Book.Invitations.ContainsKey(player.Role.Id)) TellSoon(player);
    }

    /// <summary>So do the offers of a new day.</summary>
    protected internal override void NewDay(Player player, int days) => Levelled(player);

    [Answer]
    private void List(Player player, cReqListGuild ask)
    {
        player.Tell(new cNotifyListGuildBegin { mReqGuildTime = World.Seconds });
        player.Tell(new cNotifyListGuildItem { guilds = [.. Guilds.All.Select(guild => GuildRecords.Entry(Guilds, guild))] });
        player.Tell(new cNotifyListGuildEnd());
    }

    [Answer]
    private void Found(Player player, cReqCreateGuild ask)
    {
        var name = GuildNames.Short(ask.guild_name);
        var flag = ask.flagStr.Trim();
        if (!IsFree(player)) return;
        if ((GuildNames.Fault(name) ?? GuildNames.FaultOfFlag(flag)) is { } fault) player.Refuse(fault);
        else if (Guilds.Find(name) is not null) player.Refuse("GUILD_NAME_TAKEN");
        else if (player.Pay(Parse.Piles(Starter.Setting("CREATE_GUILD_COST"))))
        {
            Guilds.Found(player, name, flag);
            player.Did(Deed.Played, Function);
        }
    }

    [Answer]
    private void Ask(Player player, cReqJoinGuild ask)
    {
        // Who asked ten at once and is in already has what he wanted.
        if (Guilds.Of(player) is not null) return;
        if (Guilds.Find(ask.guild_name) is not { } guild) player.Refuse("GUILD_ID_NONE_TIP");
        else if (guild.Applicants.ContainsKey(player.Role.Id)) return;
        else if (guild.IsFull) player.Refuse("GUILD_FULL", guild.Name);
        else if (player.Level < guild.NeededLevel) player.Refuse("GUILD_NEEDS_LEVEL", guild.Name, guild.NeededLevel);
        else if (player.Power < guild.NeededPower) player.Refuse("GUILD_NEEDS_POWER", guild.Name, guild.NeededPower);
        else if (guild.IsOpen) Guilds.Join(player, guild);
        else if (guild.Applicants.Count >= MostApplicants) player.Refuse("GUILD_ASKED_BY_MANY", guild.Name);
        else
        {
            guild.Applicants[player.Role.Id] = World.Seconds;
            Tell(player, guild, Added);
        }
    }

    [Answer]
    private void Withdraw(Player player, cReqUnapplyGuild ask)
    {
        if (Guilds.Find(ask.guildName) is { } guild && guild.Applicants.Remove(player.Role.Id)) Tell(player, guild, Withdrawn);
    }

    [Answer]
    private void Leave(Player player, cReqLeaveGuild ask)
    {
        if (Guilds.With(player) is not { } guild) return;
        if (guild.Leader == player.Role.Id && guild.Members.Count > 1)
        {
            player.Refuse("GUILD_LEADER_STAYS");
            return;
        }
        Guilds.Note(guild, GuildNews.Left, player.Role);
        if (guild.Members.Count == 1) TurnAllAway(guild);
        Guilds.Leave(player, guild);
    }

    [Answer("enterguildmap", 100)]
    private void GoHome(Player player)
    {
        if (Guilds.With(player) is null || !player.MayBeCarriedOff()) return;
        if (JsonDB.Get_mapinfoDB(Maps.GuildLand) is not { } map) return;
        World.Get<Travel>().Arrive(player, Maps.GuildLand, map._trans_x, map._trans_y);
    }

    [Answer("guild", 141)]
    private void Dissolve(Player player)
    {
        if (Guilds.With(player) is not { } guild) return;
        if (guild.Leader != player.Role.Id)
        {
            player.Refuse("mT_L_11047");
            return;
        }
        TurnAllAway(guild);
        foreach (var member in Guilds.MembersOf(guild).OrderBy(one => one == player).ToArray())
        {
            Guilds.Leave(member, guild);
            World.Get<Letters>().Inform(member, guild.Name, Starter.Say("GUILD_DISSOLVED", guild.Name));
        }
        player.Tell(GuildWindow, Dissolved);
    }

    [Answer("guild", 142)]
    private void Invite(Player player, C_S_InviteJoinGuild ask)
    {
        if (Guilds.With(player, rights => rights._guildInviteJoin == 1) is not { } guild) return;
        var other = World.Players.Find(one => $"{one.Role.Id}" == ask.sRoleID);
        if (guild.IsFull) player.Refuse("GUILD_FULL", guild.Name);
        else if (other is null) player.Refuse("offLineInvite");
        else if (Guilds.Of(other) is not null) player.Refuse("GUILD_HAS_ONE", other.Name);
        else if (Invite(player, other)) player.Refuse("GUILD_INVITED", other.Name);
        else player.Refuse("GUILD_NOT_INVITED", other.Name);
    }

    [Answer("guild", 143)]
    private void Reply(Player player, C_S_AgreeOrRejectJoinGuild ask)
    {
        if (Guilds.Find(ask.sGuildName) is not { } guild || !Book.Invitations.TryGetValue(player.Role.Id, out var waiting)
            || waiting.Find(one => one.Guild == guild.Id) is not { } invitation)
        {
            if (ask.nFlag == Accepts) player.Refuse("WORLD_ANSWER_LATE");
            TellInvitations(player);
            return;
        }
        waiting.Remove(invitation);
        if (ask.nFlag != Accepts) World.Players.Find(other => other.Name == invitation.By)?.Refuse("GUILD_NO_THANKS", player.Name);
        else if (IsFree(player))
        {
            if (!guild.IsFull)
            {
                Guilds.Join(player, guild);
                return;
            }
            player.Refuse("GUILD_FULL", guild.Name);
        }
        TellInvitations(player);
    }

    /// <summary>Strikes him off the list of those who wish to join.</summary>
    internal void TurnAway(Guild guild, long role)
    {
        if (!guild.Applicants.Remove(role) || World.Players.Find(player => player.Role.Id == role) is not { } player) return;
        Tell(player, guild, Withdrawn);
        player.Refuse("GUILD_NOT_TAKEN", guild.Name);
    }

    /// <summary>Before the guild is no more: else they would wait for it for ever.</summary>
    internal void TurnAllAway(Guild guild)
    {
        foreach (var role in guild.Applicants.Keys.ToArray()) TurnAway(guild, role);
    }

    private bool IsFree(Player player) => Guilds.Of(player) is null || player.Refuse("U_L_L_11106");

    private void Tell(Player player, Guild guild, int change)
    {
        player.Tell(new cNotApplyGuildChange { operation = change, name = [guild.FullName] });
        Guilds.TellStanding(player);
    }

    private void TellSoon(Player player)
    {
        if (player.Client is not null) World.After(1000, () => TellInvitations(player));
    }

    /// <summary>The list as it is now, perhaps empty. What nobody answers for a day is forgotten.</summary>
    private void TellInvitations(Player player)
    {
        var waiting = Book.Invitations.GetValueOrDefault(player.Role.Id) ?? [];
        waiting.RemoveAll(one => Guilds.Find(one.Guild) is null || one.Time + Patience.TotalSeconds < World.Seconds);
        if (waiting.Count == 0) Book.Invitations.Remove(player.Role.Id);
        player.Tell(GuildWindow, Invitations, new S_C_UpdateInviteJoinGuildData
        {
            list = [.. from one in waiting
                select new InviteJoinGuildNode { sName = one.By, sGuildName = Guilds.Find(one.Guild)!.FullName, nTime = one.Time }],
        });
    }
}
