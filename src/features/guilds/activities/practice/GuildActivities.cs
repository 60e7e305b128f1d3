using GuildActivity;

namespace Lantern.Practice;

public abstract partial class Service
{
    /// <summary>The list of the guild's activities is about to be sent to a member: add how far this one is.</summary>
    protected internal virtual void DescribeActivities(Player player, Guild guild, S_C_PanelInfo list)
    {
    }
}

/// <summary>Tells members how far their activities are, and brings mates to those that are too much for one.</summary>
public sealed class GuildActivities : Service
{
    public const int Steward = 10501;

    private const int Mates = 3;

    /// <summary>The hall marks its door with these, as the cards behind it mark themselves.</summary>
    private const int CityWarPoint = 107214, PigPoint = 107215, TrialPoint = 107220;

    public override int Function => 1079;

    /// <summary>After a change: the list may stand open anywhere.</summary>
    public void TellAll(Guild guild)
    {
        foreach (var player in World.Get<Guilds>().Here(guild).Where(player => !player.IsCompany)) Tell(player);
    }

    /// <summary>Members whom the server leads, free to come along. Those who are away come too.</summary>
    public List<Player> Gather(Guild guild, int most = Mates)
    {
        var company = World.Get<Company>();
        var free = World.Get<Guilds>().MembersOf(guild).Where(player => player.IsCompany && company.IsFree(player));
        return [.. free.Take(most).Select(company.Call)];
    }

    /// <summary>The level of the strongest who may take part, or else that at which the activity opens.</summary>
    public int HighestOf(int function, int opensAt)
    {
        var able = World.Players.Where(player => !player.IsCompany && player.HasOpen(function));
        return able.Select(player => player.Level).DefaultIfEmpty(opensAt).Max();
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        const int Fights = -1, TrialIsOpen = 1, Grazes = 1, PenIsOpen = 2;
        var list = Describe(player);
        // The list tells of the war also to those who may not fight in it yet.
        points[CityWarPoint] = list.nState == Fights && player.HasOpen(Domains.War) ? 1 : 0;
        points[TrialPoint] = list.nSecretPlaceState == TrialIsOpen ? 1 : 0;
        points[PigPoint] = list.nRaisePigsState is Grazes or PenIsOpen ? 1 : 0;
    }

    protected internal override void Greet(Player player) => Tell(player);

    /// <summary>What was over yesterday can begin again.</summary>
    protected internal override void NewDay(Player player, int days) => Tell(player);

    protected internal override void JoinedGuild(Player player, Guild guild) => Tell(player);

    protected internal override void LeftGuild(Player player, Guild guild) => Tell(player);

    [Answer("GuildActivity", 100)]
    private void Tell(Player player) => player.Tell(Describe(player));

    private S_C_PanelInfo Describe(Player player)
    {
        var list = new S_C_PanelInfo { sMyDomainId = "", sDeclareWarDomainId = "" };
        if (World.Get<Guilds>().Of(player) is { } guild) World.Each(player, service => service.DescribeActivities(player, guild, list));
        return list;
    }
}
