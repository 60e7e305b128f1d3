using System.Diagnostics.CodeAnalysis;
using GuildDomainWar;

namespace Lantern.Practice;

/// <summary>The battle of two guilds for a city. Whoever fells an enemy wins points; so many of them decide it.</summary>
internal sealed class CityWar : Battle
{
    public const int Attackers = 1, Defenders = 2;

    private const string Ground = "citywar";
    private const int Terms = 1, PointsForEach = 10;

    private readonly CityWars owner;
    private readonly Dictionary<Role, Guild> fighters = [];
    private readonly Dictionary<Guild, int> points = [];

    [SetsRequiredMembers]
    public CityWar(CityWars owner, string city, Guild attacker, Guild defender)
        : base(Ground, Domains.War, new Dictionary<int, (float, float)> { [Attackers] = (60, 24), [Defenders] = (60, 84) })
    {
        (this.owner, City, Attacker, Defender, Event) = (owner, city, attacker, defender, CityWars.Event);
    }

    public string City { get; }

    public Guild Attacker { get; }

    public Guild Defender { get; }

    private static GuildDomainWarPublicCfgDB Rules => JsonDB.Get_GuildDomainWarPublicCfgDB(Terms)!;

    /// <summary>They stay with it when one who won them comes back for the other.</summary>
    public int PointsOf(Guild guild) => points.GetValueOrDefault(guild);

    /// <summary>
    /// Its time is up. Who holds the city keeps it unless he was beaten; where nobody does, the higher bid decides between equals.
    /// </summary>
    public void Decide()
    {
        var lead = PointsOf(Attacker) - PointsOf(Defender);
        Decide(lead > 0 || (lead == 0 && owner.World.Get<Guilds>().HolderOf(City) is null) ? Attackers : Defenders);
    }

    /// <summary>A guild that is no more has lost.</summary>
    public void GiveUp(Guild guild) => Decide(guild == Attacker ? Defenders : Attackers);

    public S_C_DomainWarPointRank Ranking() => new()
    {
        rankList = [.. Places().Select((role, place) => new DomainWarPointRankNode
        {
            nRank = place + 1, sName = role.Name, nLeve = role.Level, nPoint = PointsOf(role),
            sGuildName = fighters[role].FullName, nGuildLevel = fighters[role].Level,
        })],
    };

    protected override int SideOf(Player player)
    {
        var guild = owner.World.Get<Guilds>().Of(player)!;
        fighters[player.Role] = guild;
        return guild == Attacker ? Attackers : Defenders;
    }

    protected internal override void Fell(Player player, Fighter by)
    {
        base.Fell(player, by);
        if (by.Master is { } enemy && fighters.TryGetValue(enemy.Role, out var his)) points[his] = PointsOf(his) + PointsForEach;
        foreach (var fighter in Players) Tell(fighter);
        foreach (var (side, guild) in new[] { (Attackers, Attacker), (Defenders, Defender) })
        {
            if (PointsOf(guild) >= Rules._succPoint) End(side);
        }
    }

    protected internal override void TimeIsUp() => Decide();

    protected override void Ending() => owner.Settle(this);

    protected override ProtoRecord? Panel(Player player)
    {
        Tell(player);
        return null;
    }

    protected internal override IEnumerable<Pile> Earned(Player player) =>
        Previews.For(player, HasWon(player) ? Rules._win_awards : Rules._failed_awards);

    protected internal override FuBenDisplayInfo.DisPlay? Result(Player player, IReadOnlyList<Pile> earned)
    {
        var (places, guild) = (Places(), fighters[player.Role]);
        player.Tell(new S_C_SettlementPanel
        {
            sDomainId = City, sEnemyGuildName = EnemyOf(guild).FullName, nSuccFlag = HasWon(player) ? 1 : 0,
            nPoint = PointsOf(player.Role), nRank = places.IndexOf(player.Role) + 1,
            nMyGuildRank = places.FindAll(role => fighters[role] == guild).IndexOf(player.Role) + 1,
        });
        return null;
    }

    private void Decide(int winner)
    {
        if (Place is not null) End(winner);
        else
        {
            Winner = winner;
            owner.Settle(this);
        }
    }

    private Guild EnemyOf(Guild guild) => guild == Attacker ? Defender : Attacker;

    private int PointsOf(Role role) => Kills.GetValueOrDefault(role) * PointsForEach;

    private List<Role> Places() => [.. fighters.Keys.OrderByDescending(PointsOf)];

    private void Tell(Player player)
    {
        if (player.IsCompany || IsOver) return;
        var own = fighters[player.Role];
        player.Tell(new S_C_DomainWarSceneData
        {
            nMyKillNum = Kills.GetValueOrDefault(player.Role), nMyGuildPoint = PointsOf(own), nEnemyGuildPoint = PointsOf(EnemyOf(own)),
        });
    }
}
