namespace Lantern.Practice;

/// <summary>
/// The guilds of the company. Their officers decide on who asks to join, invite whoever has just left a guild, and those of the
/// company who have none ask at the doors of players.
/// </summary>
public sealed class GuildCompany : Service
{
    private const int DecidesAfter = 20, InvitesAfter = 20, AsksEvery = 20;
    private const int MostWaiting = 3;
    private const int Weeks = 20, DaysOfWeek = 7;

    private Guilds Guilds => World.Get<Guilds>();

    protected internal override void CompanyArrived()
    {
        var book = World.Keep<Guilds.GuildBook>();
        if (book.IsSeeded) return;
        book.IsSeeded = true;
        foreach (var terms in Starter.Rows("guilds.csv"))
        {
            var parts = Starter.Company.FindAll(part => part.Guild == terms["name"]);
            if (parts.Find(part => part.Title == Guilds.Leader) is not { } first || World.Reach(first.Id) is not { } leader) continue;
            var guild = Guilds.Found(leader, first.Guild, terms["flag"]);
            (guild.Notice, guild.IsOpen, guild.NeededLevel) = (Starter.Say(terms["notice"]), terms["open"] == "1", terms.Whole("level"));
            guild.Buildings[Guild.Hall] = terms.Whole("hall");
            Guilds.Give(guild, Guilds.Funds, terms.Whole("funds"));
            foreach (var part in parts.Where(part => part != first)) Guilds.Join(World.Reach(part.Id)!, guild, part.Title);
            foreach (var (role, membership) in guild.Members)
            {
                var given = GivenBy(World.Characters.Find(role)!, membership);
                (membership.Ever, membership.ThisWeek, membership.LastWeek) = (given, given / Weeks, given / 15);
            }
        }
    }

    /// <summary>They go on giving, and their guild lives on it. If it is Monday, the new week has begun by then.</summary>
    protected internal override void DayTurned(int days) => World.After(0, () =>
    {
        days = Math.Min(days, DaysOfWeek);
        foreach (var guild in Guilds.All)
        {
            var funds = 0;
            foreach (var (id, membership) in guild.Members)
            {
                if (World.Reach(id) is not { IsCompany: true, Role: var role }) continue;
                var given = GivenBy(role, membership) * days / (Weeks * DaysOfWeek);
                (membership.Ever, membership.ThisWeek) = (membership.Ever + given, membership.ThisWeek + given);
                funds += given;
            }
            // What lies above its upkeep is the players' part.
            if (funds > 0) Guilds.Give(guild, Guilds.Funds, Math.Min(funds, guild.Upkeep * days));
        }
    });

    protected internal override void EverySecond()
    {
        foreach (var guild in Guilds.All.ToArray())
        {
            if (World.Reach(guild.Leader) is not { } leader) continue;
            if (leader.IsCompany) Decide(guild);
            else if (World.Seconds % AsksEvery == 0 && leader.Place is not null) Ask(guild);
        }
    }

    /// <summary>Not for those who are away: they would find out hours later.</summary>
    protected internal override void LeftGuild(Player player, Guild guild)
    {
        if (player.IsCompany) return;
        World.After(InvitesAfter * 1000, () =>
        {
            if (player.Place is null || Guilds.Of(player) is not null) return;
            var officers = World.Get<Company>().With("inviter").FindAll(one => Guilds.Of(one) is { IsFull: false });
            var officer = officers.Find(one => Guilds.Of(one) is { } other && other != guild && player.Level >= other.NeededLevel);
            if ((officer ?? officers.FirstOrDefault()) is { } inviter) World.Get<GuildDoors>().Invite(inviter, player);
        });
    }

    /// <summary>What somebody of his rank and level will have given within so many weeks.</summary>
    private static int GivenBy(Role role, Membership membership) => 10 * role.Level * (membership.Title - 195);

    private void Decide(Guild guild)
    {
        foreach (var (role, since) in guild.Applicants.ToArray())
        {
            if (World.Seconds - since < DecidesAfter) continue;
            if (!World.Get<GuildOffices>().Admit(guild, role, guild.Leader)) World.Get<GuildDoors>().TurnAway(guild, role);
        }
    }

    /// <summary>One after the other, and nobody twice.</summary>
    private void Ask(Guild guild)
    {
        var asked = guild.Keep<GuildSuitors>().Roles;
        if (guild.IsFull || guild.Applicants.Count >= MostWaiting) return;
        var suitor = World.Get<Company>().With("applicant")
            .Find(one => !asked.Contains(one.Role.Id) && Guilds.Of(one) is null && one.HasOpen(Guilds.Hall));
        if (suitor is null || suitor.Level < guild.NeededLevel) return;
        asked.Add(suitor.Role.Id);
        World.Get<Company>().Act(suitor, new cReqJoinGuild { guild_name = guild.FullName });
    }

    public sealed class GuildSuitors
    {
        public HashSet<long> Roles { get; set; } = [];
    }
}
