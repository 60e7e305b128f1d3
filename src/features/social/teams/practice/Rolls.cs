namespace Lantern.Practice;

/// <summary>Good drops belong to the whole team: everybody who is near may roll for them, and the highest number takes them.</summary>
public sealed class Rolls : Service
{
    private const int GoodQuality = 3;
    private const int Window = 54, Offered = 1, Withdrawn = 2;
    private const int Seconds = 30;
    private const int Highest = 100;

    private readonly Dictionary<int, Loot> offers = [];
    private int lastKey;

    /// <summary>False when it is nothing to roll for, and lies where it fell.</summary>
    /// <param name="unwanted">When all of them pass.</param>
    public bool Share(Player slayer, Pile pile, itemdefDB row, Action unwanted)
    {
        var near = World.Get<Teams>().Around(slayer).ToArray();
        if (row._quality < GoodQuality || near.Length < 2) return false;
        var key = ++lastKey;
        offers[key] = new Loot(pile, row._name, near, unwanted);
        var offer = new TeamPickUp.sPickInfos { sItemList = [new() { sItemKey = key, sItemID = pile.Item, sPickTime = Seconds }] };
        foreach (var player in near)
        {
            player.Tell(Window, Offered, offer);
            if (player.Client is null) World.After(World.Chance.Next(1000, 4000), () => Decide(player, key, rolls: true));
        }
        // A little longer than the clients, which roll by themselves in the end. Whoever is silent has not passed: his panel was
        // closed, or his line is lost.
        World.After((Seconds + 2) * 1000, () => Array.ForEach(near, player => Decide(player, key, rolls: true)));
        return true;
    }

    /// <summary>The server may end with the last player. Nothing that is still offered is lost then.</summary>
    protected internal override void Left(Player player)
    {
        if (World.Players.Exists(other => !other.IsCompany)) return;
        foreach (var (key, offer) in offers.ToArray()) Array.ForEach(offer.Near, one => Decide(one, key, rolls: true));
    }

    [Answer("teampick", 100)]
    private void Decide(Player player, TeamPickUp.cItemOperation ask) => Decide(player, ask.cKey, ask.cType == 1);

    private void Decide(Player player, int key, bool rolls)
    {
        if (!offers.TryGetValue(key, out var offer) || !offer.Near.Contains(player)) return;
        if (!offer.Numbers.TryAdd(player, rolls ? World.Chance.Next(1, Highest + 1) : 0)) return;
        Withdraw(player, key);
        if (rolls) Tell(offer, Starter.Say("TEAM_ROLLS", player.Name, offer.Numbers[player], offer.Name));
        if (offer.Numbers.Count == offer.Near.Length) Settle(key);
    }

    private void Settle(int key)
    {
        if (!offers.Remove(key, out var offer)) return;
        // Who rolled may have left the world since, come back, or deleted the character.
        var (winner, number) = offer.Numbers.Where(entry => entry.Value > 0).OrderByDescending(entry => entry.Value)
            .Select(entry => (World.Reach(entry.Key.Role.Id), entry.Value)).FirstOrDefault(entry => entry.Item1 is not null);
        if (winner is null)
        {
            offer.Unwanted();
            return;
        }
        winner.Reward(offer.Pile);
        Tell(offer, Starter.Say("TEAM_ROLL_WON", winner.Name, offer.Name, number));
    }

    /// <summary>Also whoever has lost his line since, and is back.</summary>
    private void Tell(Loot offer, string text)
    {
        foreach (var player in offer.Near) World.Reach(player.Role.Id)?.Tell(Herald.Note(text));
    }

    private static void Withdraw(Player player, int key) =>
        player.Tell(Window, Withdrawn, new TeamPickUp.sRemoveItem { sRemoveKey = [key] });

    private sealed record Loot(Pile Pile, string Name, Player[] Near, Action Unwanted)
    {
        /// <summary>0 for those who passed.</summary>
        public Dictionary<Player, int> Numbers { get; } = [];
    }
}
