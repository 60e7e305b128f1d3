namespace Lantern.Practice;

// Who lost his line finds his friends again, for as long as they fight on.
public sealed partial class TeamDungeons
{
    /// <summary>Milliseconds for his client to show the land around him.</summary>
    private const int Settling = 2000;

    /// <summary>By role id.</summary>
    private readonly Dictionary<long, Run> lost = [];

    protected internal override void Arrived(Player player)
    {
        if (!lost.Remove(player.Role.Id, out var run)) return;
        World.After(Settling, () =>
        {
            if (run.IsOver || !World.Players.Contains(player) || player.Place is not { IsPrivate: false }) return;
            // A client knows the name of the dungeon from the call alone.
            var trip = Trips().First(trip => (trip.Type, trip.Id) == (run.Type, run.Id));
            player.Tell(Prompt(player, trip, seconds: 1));
            player.Tell(RaidWindow, Closed);
            World.Get<Instances>().Join(player, run, again: true);
        });
    }

    private void Miss(Run run, Player player)
    {
        foreach (var (role, _) in lost.Where(one => one.Value.IsOver).ToArray()) lost.Remove(role);
        // Who goes by himself is still in the world.
        if (!run.IsOver && !World.Players.Contains(player)) lost[player.Role.Id] = run;
    }
}
