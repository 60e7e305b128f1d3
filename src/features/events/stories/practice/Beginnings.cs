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
        if (IsGiftDue(player)) player.Tell(Window, Gift);
    }

    /// <summary>Once, however often he presses.</summary>
    [Answer("misc", 109)]
    private void Give(Player player, string ask)
    {
        if (!IsGiftDue(player)) return;
        player.Keep<Greeted>().HasGift = true;
        player.Reward([.. Parse.Piles(Starter.Setting("LOGIN_GIVE_ITEM"))]);
    }

    /// <summary>Where newcomers are greeted with words alone, nobody can ask for a gift.</summary>
    private static bool IsGiftDue(Player player) =>
        Starter.Setting("SHOW_NEWPLAYERTIPS_TYPE") == "2" && !AreOver(player) && !player.Keep<Greeted>().HasGift;

    public sealed class Greeted
    {
        public bool HasGift { get; set; }

        public bool Grown { get; set; }
    }
}
