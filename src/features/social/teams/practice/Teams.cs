namespace Lantern.Practice;

/// <summary>
/// Players of one nation who travel together: what one slays counts for all who are near. Only the leader sends members away, sets
/// limits, hands over the lead and dissolves the team.
/// </summary>
public sealed partial class Teams : Service
{
    /// <summary>The panels of teams; below their level one can only follow somebody else's invitation.</summary>
    private const int TeamList = 1182;

    /// <summary>Who lost his line keeps his place for so long.</summary>
    private const int KeptPlace = 120_000;

    /// <summary>By role id.</summary>
    private readonly Dictionary<long, Team> teams = [];
    private int lastId;

    /// <summary>None for somebody who travels alone.</summary>
    public Team? Find(Player player) => teams.GetValueOrDefault(player.Role.Id);

    /// <summary>The members who are in the world, the leader first; the player himself when he has no team.</summary>
    public IReadOnlyList<Player> Of(Player player) => Find(player) is { } team ? [.. Here(team)] : [player];

    public bool Has(Player player) => teams.ContainsKey(player.Role.Id);

    public bool Leads(Player player) => Find(player)?.Leader == player;

    public bool Together(Player one, Player other) => one == other || (Find(one) is { } team && team == Find(other));

    /// <summary>The team of a player, himself included, as far as it is on his map.</summary>
    public IEnumerable<Player> Around(Player player) => Of(player).Where(friend => friend.Place == player.Place).ToArray();

    /// <summary>Begins a team; who has one keeps it.</summary>
    public Team Make(Player leader, int target = 1)
    {
        if (Find(leader) is { } known) return known;
        var team = teams[leader.Role.Id] = new Team(++lastId, World.Seconds)
        {
            Target = JsonDB.Get_Group_configDB(target) is null ? 1 : target, IsOfCompany = leader.IsCompany, Members = { new(leader) },
        };
        Forget(leader);
        ShowBadge(leader);
        Tell(leader);
        return team;
    }

    /// <summary>Takes somebody in without asking anybody; false when there is no room, or he has a team.</summary>
    public bool Join(Player player, Player friend) => Find(friend) is { } team && Take(team, player);

    protected internal override void Greet(Player player)
    {
        if (Find(player)?.Members.Find(member => member.Player.Role == player.Role) is not { } place) return;
        (place.Player, place.AwaySince) = (player, null);
        Tell(player);
        if (Leads(player)) TakeLead(Find(player)!);
    }

    protected internal override void Left(Player player)
    {
        Forget(player);
        if (Find(player) is not { } team || team.Members.Find(member => member.Player == player) is not { } place) return;
        if (player.IsCompany || team.Members.Count == 1)
        {
            Quit(player);
            return;
        }
        var since = World.Now;
        (place.AwaySince, place.Follows) = (since, false);
        World.After(KeptPlace, () =>
        {
            if (place.AwaySince == since && team.Members.Contains(place)) GoOwnWay(place.Player);
        });
    }

    protected internal override IEnumerable<BinaryMessage> Present(Player player) => Has(player) ? [Badge(player)] : [];

    /// <summary>Name, life, place, state and friends of all members, to whoever has a client, as soon as one of these changes.</summary>
    protected internal override void EverySecond()
    {
        foreach (var team in teams.Values.Distinct().Where(team => Here(team).Any(player => player.Client is not null)).ToArray())
        {
            foreach (var member in team.Members)
            {
                var player = member.Player;
                var friends = Here(team).Count(other => Relations.Of(other, player.Role) == Relations.Friend);
                var now = (player.Name, player.Life, player.MostLife, player.Level, player.Power, player.Place, State(team, member),
                    Looks.Cloth(player.Role), Looks.Weapon(player.Role), friends);
                if (now.Equals(member.Told)) continue;
                member.Told = now;
                foreach (var other in Here(team)) other.Tell(new S_C_Update_Group_Member { member = Entry(team, member, other) });
            }
        }
    }

    [Answer]
    private void Members(Player player, C_S_Get_Group_Member_List ask) => Tell(player);

    [Answer]
    private void Found(Player player, C_S_Create_Group ask)
    {
        if (Has(player) || !player.Needs(TeamList)) return;
        Make(player, ask.type);
        player.Tell(new S_C_Create_Group());
    }

    [Answer]
    private void Leave(Player player, C_S_Leave_Group ask) => GoOwnWay(player);

    [Answer]
    private void SendAway(Player player, C_S_Kick_Member_Group ask)
    {
        if (LedBy(player) is not { } team || team.Members.Find(member => member.Player.Role.Id == ask.rollid) is not { } member) return;
        if (member.Player == player) return;
        Quit(member.Player);
        member.Player.Alert(Starter.Say("TEAM_SENT_AWAY", player.Name));
    }

    [Answer]
    private void HandOver(Player player, C_S_Group_Set_Leader ask)
    {
        if (LedBy(player) is not { } team || team.Members.Find(member => member.Player.Role.Id == ask.rollid) is not { } member) return;
        if (member.IsAway)
        {
            player.Refuse("WORLD_NOT_HERE");
            return;
        }
        team.Members.Remove(member);
        team.Members.Insert(0, member);
        Led(team);
    }

    [Answer]
    private void Dissolve(Player player, C_S_Group_Disband ask)
    {
        if (LedBy(player) is not { } team) return;
        foreach (var member in team.Members.ToArray().Reverse())
        {
            Quit(member.Player);
            if (member.Player != player) member.Player.Alert(Starter.Say("TEAM_DISSOLVED", player.Name));
        }
    }

    [Answer]
    private void Settings(Player player, C_S_Group_GET_SET_INFO ask)
    {
        if (Find(player) is not { } team) return;
        player.Tell(new S_C_Group_GET_SET_INFO
        {
            groupId = team.Id, groupType = team.Target, limitLevel = team.LowestLevel, limitCompat = team.LowestPower,
            autoAgree = team.TakesEverybody ? 1 : 0,
        });
    }

    [Answer]
    private void Set(Player player, C_S_Group_SET ask)
    {
        if (LedBy(player) is not { } team || JsonDB.Get_Group_configDB(ask.groupType) is not { } target) return;
        if (team.Members.Count > target._max_member)
        {
            player.Refuse("TEAM_TOO_MANY", target._max_member);
            return;
        }
        team.Target = ask.groupType;
        // Without a limit of its own a team has that of its target.
        team.LowestLevel = Math.Clamp(ask.limitLevel, Math.Max(0, target._min_level), Starter.Levels.Keys.Max());
        team.LowestPower = Math.Max(0, ask.limitCompat);
        team.TakesEverybody = ask.autoAgree == 1;
        foreach (var member in Here(team)) member.Tell(new S_C_Group_SET());
        if (!team.TakesEverybody) return;
        // Those who wait already, too.
        foreach (var waiting in World.Players.FindAll(other => team.Applicants.ContainsKey(other.Role.Id) && team.Suits(other)))
        {
            if (!Relations.Blocks(player, waiting.Role)) Take(team, waiting);
        }
    }

    private static IEnumerable<Player> Here(Team team) => team.Members.Where(member => !member.IsAway).Select(member => member.Player);

    /// <summary>The team of its leader; anybody else is told that only he can do that.</summary>
    private Team? LedBy(Player player)
    {
        if (Leads(player)) return Find(player);
        player.Refuse(Has(player) ? "mT_L_11047" : "m_T_L_11040");
        return null;
    }

    private bool Take(Team team, Player player)
    {
        if (Has(player) || team.IsFull || team.Members.Count == 0) return false;
        foreach (var other in Here(team))
        {
            other.Tell(new S_C_Add_Group_Member { member = Entry(team, new(player), other) });
            other.Alert(Starter.Say("TEAM_JOINED", player.Name));
        }
        player.Alert(Starter.Say("TEAM_TRAVELS_WITH", team.Leader.Name));
        team.Members.Add(new(player));
        teams[player.Role.Id] = team;
        Forget(player);
        ShowBadge(player);
        Tell(player);
        World.Get<AttackModes>().TeamChanged(player);
        CompanyJoined(team, player);
        return true;
    }

    /// <summary>Nobody sent him away, so the others hear of it.</summary>
    private void GoOwnWay(Player player)
    {
        var others = Of(player).Where(other => other != player).ToArray();
        Quit(player);
        foreach (var other in others) other.Tell(Herald.Float(Starter.Say("TEAM_LEFT", player.Name)));
    }

    internal void Quit(Player player)
    {
        if (!teams.Remove(player.Role.Id, out var team)) return;
        var led = team.Leader == player;
        team.Members.RemoveAll(member => member.Player == player);
        player.Tell(new S_C_Group_Update_Follow_OBJ_ID());
        player.Tell(new S_C_Leave_Group());
        ShowBadge(player);
        World.Get<AttackModes>().TeamChanged(player);
        CompanyLeft(player);
        foreach (var member in Here(team)) member.Tell(new S_C_Del_Group_Member { rollid = player.Role.Id });
        if (!team.IsOfCompany && team.Members.All(member => member.Player.IsCompany))
        {
            foreach (var member in team.Members.ToArray()) Quit(member.Player);
        }
        if (!led || team.Members.Count == 0) return;
        // Somebody who is there; nobody can be asked by one who is away.
        if (team.Members.Find(member => !member.IsAway) is { } next)
        {
            team.Members.Remove(next);
            team.Members.Insert(0, next);
        }
        Led(team);
    }

    /// <summary>It has a new leader: whoever followed the old one stops.</summary>
    private void Led(Team team)
    {
        foreach (var member in team.Members) member.Follows = false;
        foreach (var player in Here(team))
        {
            player.Tell(new S_C_Group_Update_Follow_OBJ_ID());
            ShowBadge(player);
            Tell(player);
            player.Tell(Herald.Note(Starter.Say("TEAM_NEW_LEADER", team.Leader.Name)));
        }
        TakeLead(team);
    }

    /// <summary>Whoever leads from now on, or again, hears that somebody waits for his answer.</summary>
    private void TakeLead(Team team)
    {
        if (team.Applicants.Count > 0) team.Leader.Tell(new S_C_Someone_Want_To_Join_Group { rollid = team.Applicants.Keys.First() });
        CompanyFollows(team);
    }

    private void Tell(Player player)
    {
        var team = Find(player);
        player.Tell(new S_C_Get_Group_Member_List
        {
            teamId = team?.Id ?? 0, members = team is null ? [] : [.. team.Members.Select(member => Entry(team, member, player))],
        });
    }

    /// <summary>Shows everybody to which team a player belongs.</summary>
    private void ShowBadge(Player player) => player.Place?.Tell(Badge(player));

    private cNotifyGroupInfo Badge(Player player) => Find(player) is { } team
        ? new() { id = player.Id, group_id = team.Id, group_name = team.Leader.Name, group_leader = team.Leader.Role.Id }
        : new() { id = player.Id };

    private static int State(Team team, Team.Member member)
    {
        const int Away = 1, Following = 2, Far = 3;
        return member.IsAway ? Away : member.Follows ? Following
            : team.Leader.Place is { } place && place != member.Player.Place ? Far : 0;
    }

    private static InterGroupMember Entry(Team team, Team.Member member, Player viewer)
    {
        var (player, role) = (member.Player, member.Player.Role);
        return new()
        {
            rollid = role.Id, name = player.Name, job = role.Job, sex = role.Gender, level = player.Level, country = role.Nation,
            type = player == team.Leader ? 1 : 0, status = State(team, member),
            isFriend = Relations.Of(viewer, role) == Relations.Friend ? 1 : 0,
            curHp = player.Life, maxHp = player.MostLife, compat = player.Power,
            clothId = Looks.Cloth(role), weaponId = Looks.Weapon(role), headIconID = HeadIcons.Worn(role), frameID = Frame(player),
            guildName = player.World.Get<Charts>().GuildName(role), site = $"{player.Place?.Id ?? role.Map}#{player.Place?.Line ?? 1}",
        };
    }

    private static int Frame(Player player) => Looks.Of(player).GetValueOrDefault(Looks.Frame);
}
