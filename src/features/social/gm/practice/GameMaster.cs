using System.Text.RegularExpressions;

namespace Lantern.Practice;

/// <summary>Somebody of the house who looks in on newcomers and answers whoever writes to him.</summary>
public sealed class GameMaster : Service
{
    private const int LooksIn = 150_000, Writes = 2500;

    protected internal override void Opened(Player player, int function)
    {
        if (function == Functions.Chat && !player.IsCompany) World.After(LooksIn, () => Say(player, Starter.Say("GM_HELLO", player.Name)));
    }

    /// <summary>Asks him to look in.</summary>
    [Command("gm")]
    private void Call(Player player) => Say(player, Starter.Say("GM_HELLO", player.Name));

    [Answer]
    private void Hear(Player player, C_S_GM_Chat ask)
    {
        if (string.IsNullOrWhiteSpace(ask.msg)) return;
        // A ride is asked for, not a bride.
        var known = Starter.Rows("answers.csv").Find(row => Regex.IsMatch(ask.msg, $@"\b({row["words"]})", RegexOptions.IgnoreCase));
        World.After(Writes, () => Say(player, known is null ? Starter.Say("GM_ANSWER") : known["text"]));
    }

    private void Say(Player player, string text) => player.Tell(new S_C_GM_Chat_Ntfy { time = World.Seconds, msg = text });
}
