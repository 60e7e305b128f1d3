namespace Lantern.Practice;

/// <summary>The post: what finds no room, or no receiver at home, waits in a letter. Showing letters is the mail feature's part.</summary>
public sealed class Letters : Service
{
    /// <summary>Places for things in one letter; more fill another.</summary>
    public const int MostThings = 5;

    /// <summary>Oldest first.</summary>
    public static List<Letter> Of(Role role) => role.Keep<Mailbox>().Letters;

    /// <summary>Reaches also a character who is away.</summary>
    public void Send(Role to, string title, string text, params IEnumerable<Pile> piles) =>
        Send(to, title, text, [.. piles.SelectMany(World.Get<Bags>().Pieces)]);

    /// <summary>Pieces travel with all that is kept of them.</summary>
    public void Send(Role to, string title, string text, List<Item> pieces)
    {
        var box = to.Keep<Mailbox>();
        foreach (var things in pieces.Chunk(MostThings).DefaultIfEmpty([]))
        {
            var letter = new Letter { Id = ++box.LastId, Title = title, Text = text, Sent = World.Seconds, Things = [.. things] };
            box.Letters.Add(letter);
            if (World.Players.Find(player => player.Role == to) is { } player) World.Each(service => service.Received(player, letter));
        }
    }

    /// <summary>A line on the screen, or a letter to who is away.</summary>
    public void Inform(Player player, string title, string text)
    {
        if (player.Client is not null) player.Alert(text);
        else if (!player.IsCompany) Send(player.Role, title, text);
    }

    /// <summary>Gives what finds room and sends the rest by letter, so nothing is lost.</summary>
    public void Reward(Player player, IEnumerable<Pile> piles, string? title = null)
    {
        var bags = World.Get<Bags>();
        var left = new List<Pile>();
        foreach (var pile in piles.ToArray())
        {
            if (bags.HasRoom(player, pile)) bags.Give(player, pile);
            else left.Add(pile);
        }
        if (left.Count == 0) return;
        Send(player.Role, title ?? Starter.Say("WORLD_NO_ROOM_TITLE"), Starter.Say("WORLD_NO_ROOM_TEXT"), left);
        player.Alert(Starter.Say("WORLD_BY_LETTER"));
    }

    /// <summary>Hands over all that a letter holds, once; false, and nothing, when it is taken already or there is no room.</summary>
    public bool Collect(Player player, Letter letter)
    {
        var bags = World.Get<Bags>();
        if (!letter.Waits) return false;
        if (!bags.HasRoom(player, letter.Things)) return Bags.RefuseFull(player);
        var things = letter.Things;
        // The letter goes on showing what it brought.
        (letter.IsTaken, letter.Things) = (true, things.ConvertAll(thing => thing.Plain(thing.Count)));
        bags.Put(player, things);
        return true;
    }

    public sealed class Mailbox
    {
        public int LastId { get; set; }

        public List<Letter> Letters { get; set; } = [];
    }
}

public sealed class Letter
{
    public int Id { get; set; }

    public string Title { get; set; } = "";

    public string Text { get; set; } = "";

    /// <summary>Seconds since 1970.</summary>
    public int Sent { get; set; }

    public List<Item> Things { get; set; } = [];

    public bool IsRead { get; set; }

    public bool IsTaken { get; set; }

    /// <summary>It holds something that was not taken yet.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public bool Waits => Things.Count > 0 && !IsTaken;
}
