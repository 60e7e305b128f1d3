namespace Lantern.Practice;

// Open teams, applications and invitations.
public sealed partial class Teams
{
    /// <summary>A couple's affair: nobody else may join.</summary>
    private const int Couple = 20;

    private const int Pass = 0;
    private const int BetweenCalls = 15_000;

    private static readonly int[] Lists = [0, 1, 2];

    /// <summary>Who was asked into which teams, and when, by role id.</summary>
    private readonly Dictionary<long, Dictionary<int, int>> invitations = [];

    /// <summary>When each last called for players, in the world's milliseconds.</summary>
    private readonly Dictionary<long, long> calledAt = [];

    [Answer]
    private void ShowTeams(Player player, C_S_Group_Get_Group_List_By_Type ask)
    {
        player.Tell(new S_C_Group_Get_Group_List_By_Type
        {
            groups = [.. from team in Open(player)
                let leader = team.Leader
                select new InterGroup
                {
                    m_groupId = team.Id, m_groupType = team.Target, m_memberCount = team.Members.Count, createTime = (uint)team.Founded,
                    m_groupLv = team.LowestLevel, m_gropupPower = team.LowestPower,
                    m_hadApply = team.Applicants.ContainsKey(player.Role.Id) ? 1 : 0,
                    m_leaderid = leader.Role.Id, m_leaderName = leader.Name, m_leaderLevel = leader.Level, leaderJob = leader.Role.Job,
                    leaderSex = leader.Role.Gender, leaderIconID = HeadIcons.Worn(leader.Role), leaderFrameID = Frame(leader),
                }],
        });
        CompanyInvites(player);
    }

    /// <summary>Nobody is matched without being asked; the state says so.</summary>
    [Answer]
    private void Matching(Player player, C_S_Group_Get_Match_Status ask) => player.Tell(new S_C_Group_Match());

    [Answer]
    private void Match(Player player, C_S_Group_Match ask) => player.Tell(new S_C_Group_Match());

    [Answer]
    private void Apply(Player player, C_S_Join_Group ask) => Apply(player, ask.group_id);

    /// <summary>The link of a recruiting call was tapped. One tap on a line must not bind anybody, so he is asked.</summary>
    [Answer("chatgroup", 100)]
    private void ApplyByLink(Player player, string text)
    {
        if (Open(player).FirstOrDefault(team => team.Id == Parse.Number(text)) is not { } team)
        {
            player.Refuse(Has(player) ? "TEAM_HAVE_ONE" : "TEAM_GONE");
            return;
        }
        player.Tell(46, 1, new GroupProto.ReqTeamTip
        {
            text = Starter.Say("TEAM_ASK_LINK", team.Leader.Name, TargetName(team), team.Members.Count, team.Places),
            lbtfont = Starter.Say("C_cancel2"), lbtevent = "", rbtfont = Starter.Say("u_35"), rbtevent = team.Id.ToString(),
        });
    }

    [Answer("chatgroup", 101)]
    private void AnswerTip(Player player, string text)
    {
        if (Parse.Number(text) is > 0 and var id) Apply(player, id);
    }

    [Answer]
    private void Applicants(Player player, C_S_Want_To_Join_List_Group ask)
    {
        var waiting = Leads(player) ? Find(player)!.Applicants : [];
        player.Tell(new S_C_Want_To_Join_List_Group
        {
            applicants = [.. waiting.Select(entry => (Who: World.Reach(entry.Key), At: entry.Value)).Where(entry => entry.Who is not null)
                .Select(entry => new InterApplyGroupPlayerInfo
                {
                    rollid = entry.Who!.Role.Id, m_name = entry.Who.Name, m_compat = entry.Who.Power, m_job = entry.Who.Role.Job,
                    m_level = entry.Who.Level, m_createTime = (uint)entry.At,
                })],
        });
    }

    [Answer]
    private void Decide(Player player, C_S_Agree_Join_Group ask)
    {
        if (LedBy(player) is not { } team || !team.Applicants.ContainsKey(ask.rollid)) return;
        if (ask.type != Pass)
        {
            Settle(team, ask.rollid);
            World.Players.Find(other => other.Role.Id == ask.rollid)?.Refuse("TEAM_REFUSED", player.Name);
        }
        else if (team.IsFull) player.Refuse("TEAM_FULL");
        else
        {
            var joined = World.Players.Find(other => other.Role.Id == ask.rollid) is { } other && Take(team, other);
            if (!joined) player.Refuse("TEAM_APPLICANT_GONE");
            Settle(team, ask.rollid);
        }
    }

    [Answer]
    private void ClearApplicants(Player player, C_S_Group_Clear_GroupInvite ask)
    {
        if (LedBy(player) is not { } team) return;
        foreach (var applicant in team.Applicants.Keys.ToArray()) Decide(player, new C_S_Agree_Join_Group { rollid = applicant, type = 1 });
    }

    /// <summary>Whom a team could ask: those nearby, friends, everybody; also people of other nations, whom he only sees.</summary>
    [Answer]
    private void Candidates(Player player, C_S_Group_Get_Can_Join_Player ask)
    {
        if (!Lists.Contains(ask.type)) return;
        const int Nearby = 0, Friends = 1;
        player.Tell(new S_C_Group_Get_Can_Join_Player
        {
            type = ask.type,
            list = [.. World.Players.Where(other => !Has(other) && other != player && ask.type switch
            {
                Nearby => other.Place == player.Place && player.Place is not { IsMasked: true },
                Friends => Relations.Of(player, other.Role) == Relations.Friend,
                _ => true,
            }).Select(other => new InterOutGroupPlayer
            {
                rollid = other.Role.Id, name = other.Name, m_compat = other.Power, m_job = other.Role.Job, m_level = other.Level,
                m_country = other.Role.Nation, m_sex = other.Role.Gender,
            })],
        });
    }

    /// <summary>Any member may ask somebody in; who has no team begins one.</summary>
    [Answer]
    private void Invite(Player player, C_S_Invite_Group ask)
    {
        if (ask.rollid == player.Role.Id) return;
        if (World.Players.Find(other => other.Role.Id == ask.rollid) is not { } other)
        {
            player.Refuse("WORLD_NOT_HERE");
            return;
        }
        if (other.Role.Nation != player.Role.Nation) player.Refuse("Team_NoInvitor");
        else if (Has(other)) player.Refuse("TEAM_OTHER_HAS_ONE", other.Name);
        else if (Find(player)?.IsFull == true) player.Refuse("TEAM_FULL");
        else if (Relations.Blocks(other, player.Role) || Shields.Blocks(other, Shields.Teams)) player.Refuse("TEAM_SHIELDED", other.Name);
        else
        {
            var team = Make(player);
            (invitations.TryGetValue(other.Role.Id, out var known) ? known : invitations[other.Role.Id] = [])[team.Id] = World.Seconds;
            player.Tell(new S_C_Invite_Group { value = ask.rollid });
            other.Tell(new S_C_Be_Invite_Group { rollid = player.Role.Id, groupId = team.Id });
            if (!other.IsCompany) player.Alert(Starter.Say("TEAM_ASKED", other.Name));
            World.Each(service => service.Invited(player, other));
        }
    }

    [Answer]
    private void Invitations(Player player, C_S_Group_Get_Invite_List ask) => player.Tell(new S_C_Group_Get_Invite_List
    {
        invitations = [.. from entry in Asking(player)
            let leader = entry.Team.Leader
            select new InterGroupInvitor
            {
                groupId = entry.Team.Id, groupType = entry.Team.Target, memberCount = entry.Team.Members.Count, createTime = (uint)entry.At,
                leaderid = leader.Role.Id, leaderName = leader.Name, leaderJob = leader.Role.Job, leaderLevel = leader.Level,
                compat = leader.Power, sex = leader.Role.Gender, headIconID = HeadIcons.Worn(leader.Role), frameID = Frame(leader),
            }],
    });

    [Answer]
    private void ClearInvitations(Player player, C_S_Group_Clear_GroupInvitor ask)
    {
        foreach (var (team, _) in Asking(player).ToArray()) team.Leader.Alert(Starter.Say("TEAM_DECLINED", player.Name));
        invitations.Remove(player.Role.Id);
    }

    [Answer]
    private void Accept(Player player, C_S_Agree_Invite_Group ask)
    {
        if (Has(player)) player.Refuse("TEAM_HAVE_ONE");
        else if (Asking(player).FirstOrDefault(entry => entry.Team.Id == ask.group_id).Team is not { } team)
        {
            player.Refuse("TEAM_GONE");
            // It still stands on his list.
            Invitations(player, new());
        }
        else if (!Take(team, player)) player.Refuse("TEAM_FULL");
    }

    /// <summary>A line in the world's channel, at its price, with a link to join.</summary>
    [Answer]
    private void CallForPlayers(Player player, C_S_Group_One_Key ask)
    {
        if (Find(player) is not { } team || team.IsFull) player.Refuse(Has(player) ? "TEAM_FULL" : "m_T_L_11040");
        else if (calledAt.TryGetValue(player.Role.Id, out var last) && World.Now - last < BetweenCalls) player.Refuse("Z_D_Y_Q_L_10978");
        else if (World.Get<Chat>().Shout(player, Call(team)))
        {
            calledAt[player.Role.Id] = World.Now;
            CompanyApplies(team);
        }
    }

    private static string Call(Team team) => Starter.Say("TEAM_CALL", TargetName(team), team.Members.Count, team.Places, team.Id);

    private static string TargetName(Team team) => JsonDB.Get_Group_configDB(team.Target)?._name ?? "";

    /// <summary>Teams that somebody could ask to take him.</summary>
    private IEnumerable<Team> Open(Player player) => Has(player) ? [] : teams.Values.Distinct()
        .Where(team => team.Target != Couple && !team.IsFull && team.Leader.Role.Nation == player.Role.Nation);

    private void Apply(Player player, int id)
    {
        if (Open(player).FirstOrDefault(team => team.Id == id) is not { } team) player.Refuse(Has(player) ? "TEAM_HAVE_ONE" : "TEAM_GONE");
        else if (Relations.Blocks(team.Leader, player.Role)) player.Refuse("TEAM_REFUSED", team.Leader.Name);
        else if (player.Level < team.LowestLevel) player.Refuse("TEAM_LEVEL_TOO_LOW", team.LowestLevel);
        else if (player.Power < team.LowestPower) player.Refuse("TEAM_POWER_TOO_LOW", team.LowestPower);
        else if (team.TakesEverybody) Take(team, player);
        else if (team.Applicants.TryAdd(player.Role.Id, World.Seconds))
        {
            player.Tell(new S_C_Join_Group { value = id });
            team.Leader.Tell(new S_C_Someone_Want_To_Join_Group { rollid = player.Role.Id });
            CompanyDecides(team, player);
        }
    }

    /// <summary>An application has its answer.</summary>
    private static void Settle(Team team, long applicant)
    {
        if (team.Applicants.Remove(applicant)) team.Leader.Tell(new S_C_Agree_Join_Group { value = applicant });
    }

    /// <summary>The teams that still ask a player in.</summary>
    private IEnumerable<(Team Team, int At)> Asking(Player player) => invitations.TryGetValue(player.Role.Id, out var asked)
        ? teams.Values.Distinct().Where(team => asked.ContainsKey(team.Id)).Select(team => (team, asked[team.Id])) : [];

    /// <summary>He has a team now, or has gone: what he asked and was asked is over.</summary>
    private void Forget(Player player)
    {
        // Whichever way he came by it, his client stops asking him.
        if (invitations.Remove(player.Role.Id) && Find(player) is { } own) player.Tell(new S_C_Agree_Invite_Group { value = own.Id });
        foreach (var team in teams.Values.Distinct()) Settle(team, player.Role.Id);
    }
}
