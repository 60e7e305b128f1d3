namespace Lantern.Practice;

// What the company does in teams: some lead open ones, some apply, some invite.
public sealed partial class Teams
{
    private const int Thinks = 2500, Hesitates = 8000, BetweenInvitations = 60_000;
    private const int FirstCall = 90_000, BetweenCompanyCalls = 400_000;

    /// <summary>When each was last asked in by the company, in the world's milliseconds.</summary>
    private readonly Dictionary<long, long> askedAt = [];

    /// <summary>The open teams of <c>openteams.csv</c>, one for each nation.</summary>
    protected internal override void CompanyArrived()
    {
        foreach (var row in Starter.Rows("openteams.csv"))
        {
            foreach (var leader in World.Get<Company>().With(row["leader"]).Where(leader => leader.Place is not null && !Has(leader)))
            {
                var team = Make(leader, row.Whole("target"));
                (team.LowestLevel, team.LowestPower) = (row.Whole("level"), row.Whole("power"));
                var compatriots = World.Get<Company>().With(row["mates"]).Where(mate => mate.Role.Nation == leader.Role.Nation);
                foreach (var mate in compatriots.Where(mate => mate.Place is not null)) Take(team, mate);
            }
        }
        World.After(FirstCall, CompanyCalls);
    }

    /// <summary>Now and then a team that takes a real player calls for him.</summary>
    private void CompanyCalls()
    {
        World.After(BetweenCompanyCalls, CompanyCalls);
        var alone = World.Players.Where(player => player.Client is not null && !Has(player)).ToArray();
        if (alone.Length == 0) return;
        var open = HostsOf(alone[World.Chance.Next(alone.Length)]).ToArray();
        if (open.Length == 0) return;
        var team = open[World.Chance.Next(open.Length)];
        World.Get<Chat>().ToWorld(team.Leader, Call(team));
    }

    private bool IsLed(Team team) => team.Leader.IsCompany;

    /// <summary>The company's open teams that take him.</summary>
    private IEnumerable<Team> HostsOf(Player player) => Open(player).Where(team => IsLed(team) && team.Suits(player));

    /// <summary>One of them asks for nothing but good manners: whoever fits the limits is taken.</summary>
    private void CompanyDecides(Team team, Player applicant)
    {
        if (!IsLed(team)) return;
        World.After(Thinks, () =>
        {
            if (team.Members.Count > 0 && IsLed(team)) Decide(team.Leader, new C_S_Agree_Join_Group { rollid = applicant.Role.Id });
        });
    }

    /// <summary>Two of those who look for a team answer a call, also from afar.</summary>
    private void CompanyApplies(Team team)
    {
        var company = World.Get<Company>();
        var ready = new[] { "applicant", "mate", "single" }.SelectMany(company.With).DistinctBy(member => member.Role.Id)
            .Where(member => member.Role.Nation == team.Leader.Role.Nation && !Has(member) && team.Suits(member)
                && !team.Applicants.ContainsKey(member.Role.Id)).Take(2).ToArray();
        for (var i = 0; i < ready.Length; i++)
        {
            var applicant = ready[i];
            World.After((i + 1) * Thinks, () =>
            {
                if (!Has(applicant)) company.Act(company.Call(applicant), new C_S_Join_Group { group_id = team.Id });
            });
        }
    }

    /// <summary>Who looks for a team and finds none is asked a little later into the one for the highest level that takes him.</summary>
    private void CompanyInvites(Player player)
    {
        if (player.IsCompany || Has(player)) return;
        if (askedAt.TryGetValue(player.Role.Id, out var last) && World.Now - last < BetweenInvitations) return;
        askedAt[player.Role.Id] = World.Now;
        World.After(Hesitates, () =>
        {
            if (!World.Players.Contains(player)) return;
            if (HostsOf(player).MaxBy(team => team.LowestLevel) is not { } team) return;
            World.Get<Company>().Act(team.Leader, new C_S_Invite_Group { rollid = player.Role.Id });
        });
    }

    private void CompanyJoined(Team team, Player player)
    {
        if (player.IsCompany && !IsLed(team)) World.Get<Company>().Follow(player, team.Leader);
        if (player.IsCompany || !IsLed(team)) return;
        // Who comes from afar is asked along.
        World.After(Thinks, () =>
        {
            if (Find(player) == team && IsLed(team) && team.Leader.Place != player.Place) player.Tell(new S_C_Group_Leader_Follow());
        });
    }

    /// <summary>They go wherever a real leader goes, and home when one of their own leads.</summary>
    private void CompanyFollows(Team team)
    {
        foreach (var member in Here(team).Where(member => member.IsCompany).ToArray())
        {
            if (IsLed(team)) World.Get<Company>().Dismiss(member);
            else World.Get<Company>().Follow(member, team.Leader);
        }
    }

    private void CompanyLeft(Player player)
    {
        if (player.IsCompany && World.Players.Contains(player)) World.Get<Company>().Dismiss(player);
    }
}
