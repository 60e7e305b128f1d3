namespace Lantern.Practice;

// Leaders from the company have plans too: whoever joins one of them is soon called into a raid.
public sealed partial class TeamDungeons
{
    /// <summary>Seconds from joining to the first call, and from one to the next.</summary>
    private const int SoonAfter = 20, BetweenPlans = 300;

    /// <summary>Seconds that a call waits for the end of a fight.</summary>
    private const int Patience = 60;

    /// <summary>By role id, in the world's seconds.</summary>
    private readonly Dictionary<long, int> plans = [];

    private void Plan(Player player)
    {
        var leader = World.Get<Teams>().Of(player)[0];
        if (!leader.IsCompany)
        {
            plans.Remove(player.Role.Id);
            return;
        }
        if (plans.TryAdd(player.Role.Id, World.Seconds + SoonAfter) || World.Seconds < plans[player.Role.Id]) return;
        // The question covers the whole screen, so it waits for a pause. Whoever hunts on and on has none.
        if (player.Fights && World.Seconds < plans[player.Role.Id] + Patience) return;
        plans[player.Role.Id] = World.Seconds + BetweenPlans;
        if (player.Place is not { IsPrivate: false }) return;
        var raid = Trips().LastOrDefault(trip => trip.Type is Den or Barrow && player.Level >= trip.Level && EntriesLeft(player, trip) > 0);
        if (raid is not null) Call(leader, raid);
    }

    private void SendHome(Run run, Player player)
    {
        if (player.IsCompany || !World.Get<Teams>().Of(player)[0].IsCompany) return;
        // Not at once: he is still on his way out.
        World.After(0, () =>
        {
            foreach (var friend in run.Friends) World.Get<Company>().Dismiss(friend);
        });
    }
}
