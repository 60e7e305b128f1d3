namespace Lantern.Practice;

/// <summary>
/// Typed into the chat while trying things out: <c>/level 20</c>, <c>/give 1217 5</c>, <c>/go mistfall 50 40</c>,
/// <c>/rest</c>, and <c>/show 2 1</c>, which sends the record of that window and talk filled with sample values.
/// <c>/drop</c> cuts the line without a word, <c>/kick</c> ends the session and offers to connect again.
/// <c>/wear 100 37001</c> and <c>/wear boat 36101</c> lend a look.
/// </summary>
public sealed class Commands : Service
{
    private readonly Samples samples = new();

    public bool Obey(Player player, string text)
    {
        if (!text.StartsWith('/')) return false;
        var words = text[1..].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = Array.ConvertAll(words, Parse.Number);
        switch (words)
        {
            case ["level", _]: Raise(player, numbers[1]); break;
            case ["give", _]: World.Get<Bags>().Give(player, new Pile(numbers[1], 1)); break;
            case ["give", _, _]: World.Get<Bags>().Give(player, new Pile(numbers[1], numbers[2])); break;
            case ["go", var map, _, _]: World.Get<Travel>().Go(player, map, numbers[2], numbers[3]); break;
            case ["drop"]: player.Client?.Close(); break;
            case ["kick"]: player.Client?.Close("2#" + Starter.Say("WORLD_COME_AGAIN")); break;
            case ["wear", "boat", _]: World.Get<Wardrobe>().Wear(player, Wardrobe.Boat, numbers[2]); break;
            case ["wear", _, _]: World.Get<Wardrobe>().Wear(player, numbers[1], numbers[2]); break;
            case ["rest"]: World.Get<Healing>().Give(player, player.MostLife, player.MostMana); break;
            case ["show", _, _] when samples.Make(numbers[1], numbers[2]) is { } record: player.Tell(numbers[1], numbers[2], record); break;
            default: player.Alert($"{text}?"); break;
        }
        return true;
    }

    private void Raise(Player player, int level)
    {
        while (player.Level < level && Starter.Levels.ContainsKey(player.Level + 1))
        {
            World.Get<Growth>().Learn(player, Starter.Levels[player.Level].Experience - player.Role.Experience);
        }
    }
}
