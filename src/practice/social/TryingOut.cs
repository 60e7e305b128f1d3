namespace Lantern.Practice;

/// <summary>Commands for trying things out that belong to no feature.</summary>
public sealed class TryingOut : Service
{
    private readonly Samples samples = new();

    [Command("level")]
    private void Level(Player player, int level) => World.Get<Growth>().Raise(player, level);

    [Command("give")]
    private string? Give(Player player, int item, int count = 1)
    {
        if (JsonDB.Get_itemdefDB(item) is null || count < 1) return Starter.Say("WORLD_NO_SUCH_THING");
        World.Get<Bags>().Give(player, new Pile(item, count));
        return null;
    }

    [Command("go")]
    private void Go(Player player, string map, int x, int y) => World.Get<Travel>().Go(player, map, x, y);

    /// <summary>Cuts the line without a word.</summary>
    [Command("drop")]
    private void Drop(Player player) => player.Client?.Close();

    /// <summary>Ends the session and offers to connect again.</summary>
    [Command("kick")]
    private void Kick(Player player) => player.Client?.Close("2#" + Starter.Say("WORLD_COME_AGAIN"));

    /// <summary>Lends a look: <c>/wear 100 37001</c>, <c>/wear boat 36101</c>.</summary>
    [Command("wear")]
    private void Wear(Player player, string system, int model) =>
        World.Get<Wardrobe>().Wear(player, system == "boat" ? Wardrobe.Boat : Parse.Number(system), model);

    [Command("rest")]
    private void Rest(Player player) => World.Get<Healing>().Give(player, player.MostLife, player.MostMana);

    /// <summary>Sends the record of that window and talk, filled with sample values.</summary>
    [Command("show")]
    private void Show(Player player, int window, int talk)
    {
        if (samples.Make(window, talk) is { } record) player.Tell(window, talk, record);
        else player.Alert($"{window}/{talk}?");
    }
}
