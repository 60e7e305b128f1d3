using guildpack;

namespace Lantern.Practice;

/// <summary>On Monday the guild thanks each member for what he gave in the week before.</summary>
public sealed class GuildWages : Service
{
    private const int Wage = 107801;
    private const int SilverForPoint = 10;

    public override int Function => Wage;

    private Guilds Guilds => World.Get<Guilds>();

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        if (Guilds.Of(player) is { } guild) points[Wage] = Due(player, guild) > 0 ? 1 : 0;
    }

    protected internal override void Furnish(Player player)
    {
        Guilds.Furnish(player);
        player.Reward(new Pile(Guilds.Contribution, 1200));
        if (Guilds.Of(player)?.Members[player.Role.Id] is not { LastWeek: 0 } membership) return;
        (membership.LastWeek, membership.Ever) = (360, membership.Ever + 360);
    }

    [Answer("guild", 139)]
    private void Show(Player player)
    {
        if (Guilds.With(player) is not { } guild) return;
        var own = guild.Members[player.Role.Id];
        player.Tell(new S_C_GuildBonusPanel
        {
            nLastWeekTotalBonus = Silver(guild.Members.Values.Sum(member => (long)member.LastWeek)),
            nLastWeekDonation = own.LastWeek, nHistoryDonation = own.Ever, nBonus = Due(player, guild),
        });
    }

    [Answer("guild", 140)]
    private void Collect(Player player)
    {
        if (Guilds.With(player) is not { } guild) return;
        if (Due(player, guild) is not (> 0 and var due))
        {
            player.Refuse(guild.Members[player.Role.Id].LastWeek > 0 ? "GUILD_WAGE_TAKEN" : "GUILD_WAGE_NONE");
            return;
        }
        player.Today<WagesTaken>()[0] = 1;
        player.Reward(new Pile(Money.Silver, due));
        player.Did(Deed.Played, Wage);
        player.Tell(new S_C_GetBonusSucc { nBonus = 0 });
    }

    private static int Silver(long points) => (int)Math.Min(int.MaxValue, points * SilverForPoint);

    private static int Due(Player player, Guild guild) =>
        player.Today<WagesTaken>().ContainsKey(0) ? 0 : Silver(guild.Members[player.Role.Id].LastWeek);

    public sealed class WagesTaken : Weekly;
}
