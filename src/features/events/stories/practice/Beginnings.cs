namespace Lantern.Practice;

/// <summary>
/// Greetings, scenes and guides belong to a first hour. Characters that are made ready for pictures and tests have them behind
/// them.
/// </summary>
public sealed class Beginnings : Service
{
    private const int Window = 2009, Gift = 13;

    /// <summary>Whoever enters has seen everything.</summary>
    public bool Over { get; set; }

    public static bool AreOver(Player player) => player.World.Get<Beginnings>().Over || player.Keep<Greeted>().Grown;

    protected internal override void Furnish(Player player) => player.Keep<Greeted>().Grown = true;

    /// <summary>The client asks after each change of maps, if its settings speak of a gift.</summary>
    [Answer("misc", 108)]
    private void Greet(Player player, string ask)
    {
        if (!AreOver(player) && !player.Keep<Greeted>().HasGift) player.Tell(Window, Gift);
    }

    /// <summary>Once, however often he presses.</summary>
    [Answer("misc", 109)]
    private void Give(Player player, string ask)
    {
        var greeted = player.Keep<Greeted>();
        if (greeted.HasGift || AreOver(player)) return;
        greeted.HasGift = true;
        player.Reward([.. Parse.Piles(Starter.Setting("LOGIN_GIVE_ITEM"))]);
    }

    public sealed class Greeted
    {
        public bool HasGift { get; set; }

        public bool Grown { get; set; }
    }
}
