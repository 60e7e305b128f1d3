namespace Lantern.Practice;

/// <summary>An offer that is used up leaves the main screen of that player alone.</summary>
internal static class OfferIcons
{
    public static void Show(Player player, int function, bool open) =>
        player.Tell(new cNotifyWindowIcon { icons = [new() { functionId = function, state = open ? 1 : 0 }] });
}
