using System.Collections;

namespace Lantern.Practice;

/// <summary>Ten rings a day for members of a guild. Their stars decide what they bring, to the guild too.</summary>
public sealed class GuildQuests : RingQuests
{
    private const int Round = 1013, DailyRound = 22;

    /// <summary>Rewards by stars follow this row of <c>taskrewardrate</c>.</summary>
    private const int Rates = 4000;

    public override int Function => Functions.GuildQuests;

    protected internal override int Kind => 4;

    protected override int[] AlsoPlayed => [Round, DailyRound];

    protected override int Page => 4;

    protected override IDictionary Rows => JsonDB.taskguilddefDBDict;

    protected override RingPrices Prices { get; } = Read(JsonDB.Get_taskpublicdefDB(1)!);

    protected internal override void JoinedGuild(Player player, Guild guild) => Refill(player);

    protected internal override void LeftGuild(Player player, Guild guild) => Withdraw(player);

    /// <summary>The list of the guild's activities shows them while one is left.</summary>
    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        base.AddRedPoints(player, points);
        points[Round] = Mine(player).Length > 0 ? 1 : 0;
    }

    protected override bool Suits(Player player, int id) => World.Get<Guilds>().Of(player) is not null;

    protected override (int Usual, int Last) AwardsOf(int id, int ring)
    {
        var stars = JsonDB.Get_taskdefDB(id)?._t_task_star ?? 0;
        return JsonDB.Get_taskrewardrateDB(Rates + stars) is { } row ? (row._t_award_real_front, row._t_exreward_show) : default;
    }

    private static RingPrices Read(taskpublicdefDB row) => new(row._guildring, new Pile(row._guildFinishMonyId, row._guildprice),
        Parse.Piles(row._guilidRefreshTask).First(), Parse.Piles(row._guilidDoubExp).First());
}
