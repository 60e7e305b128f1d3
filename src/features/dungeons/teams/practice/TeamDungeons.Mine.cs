namespace Lantern.Practice;

// The mine: three dungeons behind each other, whose entries can be bought.
public sealed partial class TeamDungeons
{
    private const int EntryPrice = 30, BoughtADay = 2;

    private readonly HashSet<Player> seesIcon = [];

    /// <summary>Whoever leads a team with room gets the icon that calls for more; the others are called by their leader.</summary>
    protected internal override void EverySecond()
    {
        EndBroken();
        foreach (var player in World.Players.Where(player => player.Client is not null).ToArray())
        {
            Plan(player);
            var team = World.Get<Teams>().Of(player);
            var shows = World.Get<Teams>().Leads(player) && team.Count < MostPlayers && player.HasOpen(1003)
                && player.Place is { IsPrivate: false };
            if (shows ? !seesIcon.Add(player) : !seesIcon.Remove(player)) continue;
            player.Tell(new Zdfb.IconFlag { nAppear = shows ? 1 : 0 });
        }
        seesIcon.RemoveWhere(player => !World.Players.Contains(player));
    }

    private static bool MayBuy(Player player, Trip trip) =>
        trip.Type == Mine && player.Today<TeamEntriesBought>().GetValueOrDefault(trip.Id) < BoughtADay;

    private static bool Buy(Player player, Trip trip)
    {
        if (!MayBuy(player, trip)) return player.Refuse("TEAM_DUNGEON_ALL_BOUGHT");
        if (!player.Pay(Costs.InJade(player, EntryPrice))) return false;
        Count(player.Today<TeamEntriesBought>(), trip.Id);
        return true;
    }

    private static Trip? MineTrip(string id) => Trips().FirstOrDefault(trip => trip.Type == Mine && trip.Id == Parse.Number(id));

    [Answer("zdfb", 100)]
    private void ShowMine(Player player)
    {
        Trip[] galleries = [.. Trips().Where(trip => trip.Type == Mine)];
        player.Tell(new Zdfb.Teamfuben
        {
            mFree = [.. galleries.Select(trip => EntriesLeft(player, trip))],
            mBuy = [.. galleries.Select(trip => player.Today<TeamEntriesBought>().GetValueOrDefault(trip.Id))],
            mPrice = [.. galleries.Select(_ => EntryPrice)], bPass = [.. galleries.Select(HasWon)],
            state = [.. galleries.SelectMany(trip => new[] { trip.Id, HasWon(trip) ? 1 : 0 })],
            windowparam = [player.Level, HelpsLeft(player, galleries[0])],
        });

        bool HasWon(Trip trip) => player.Keep<TeamDungeonsWon>().Ids.Contains(trip.Id);
    }

    [Answer("zdfb", 300)]
    private void BuyEntry(Player player, string id)
    {
        if (MineTrip(id) is { } trip && player.NeedsLevel(trip.Level) && Buy(player, trip)) ShowMine(player);
    }

    [Answer("zdfb", 400)]
    private void CallLadder(Player player, string id)
    {
        var trip = Trips().FirstOrDefault(trip => trip.Type is Mine or Extreme && trip.Id == Parse.Number(id));
        if (trip is null || !player.Needs(trip.Function) || !player.NeedsLevel(trip.Level)) return;
        if (Before(player, trip) is { } before) player.Refuse("TEAM_DUNGEON_BEFORE", before.Name);
        else Call(player, trip);
    }

    /// <summary>The one that he has to win first. The mine and the extreme bosses are ladders, whose steps are numbered together.</summary>
    private static Trip? Before(Player player, Trip trip) => trip.Type is not (Mine or Extreme) ? null
        : Trips().LastOrDefault(other => other.Type == trip.Type && other.Id < trip.Id) is { } before
            && !player.Keep<TeamDungeonsWon>().Ids.Contains(before.Id) ? before : null;

    [Answer("zdfb", 800)]
    private void AnswerMine(Player player, Zdfb.C2SMemberAnswer ask) => Hear(player, ask.nAnswer);
}
