namespace Lantern.Practice;

/// <summary>What lies outside the game, and what the channel wants the server to know.</summary>
public sealed class OutsidePages : Service
{
    [Answer("misc", 102)]
    private void Lead(Player player) =>
        player.Tell(new Misc.Msg_S_C_Third_Part_Skip_addr { addr = World.Settings is { } settings ? $"{settings.WebAddress}/page" : "" });

    [Web("page")]
    private WebAnswer Show(WebCall call) => WebPage.Make(Starter.Say("OUR_PAGE"));

    /// <summary>That the customer service was opened, and whether he is of age: there is nothing to say to either.</summary>
    [Answer("misc", 103)]
    [Answer("misc", 110)]
    private void Note(Player player)
    {
    }
}
