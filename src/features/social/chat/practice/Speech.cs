using System.Text;
using System.Text.RegularExpressions;

namespace Lantern.Practice;

/// <summary>The channels, by their numbers in the setting <c>CHAT_LIMIT</c>.</summary>
public enum Channel
{
    World = 1,
    Guild = 2,
    Team = 3,
    Near = 4,
    Horn = 5,
    Nation = 6,
    Allies = 7,
    Private = 100,
}

/// <summary>A line on its way: services say who hears it and what stands beside the speaker's name.</summary>
public sealed partial class Speech(Player speaker, Channel channel, string text)
{
    /// <summary>Before a voice clip; its length, its address and a caption follow.</summary>
    public const string ClipMark = "soundKey#";

    public Player Speaker { get; } = speaker;

    public Channel Channel { get; } = channel;

    public string Text { get; set; } = text;

    /// <summary>With the speaker himself; a line of the guild that he does not hear is refused.</summary>
    public HashSet<Player> Hearers { get; } = [];

    /// <summary>In his guild.</summary>
    public int Title { get; set; }

    /// <summary>In his nation.</summary>
    public int Office { get; set; }

    /// <summary>The key of a text that says why he may not speak.</summary>
    public string? Refusal { get; set; }

    /// <summary>Without colours, links and pictures, for words that are shown where nobody expects any.</summary>
    public static string Plain(string? text) => MarkUp().Replace(text ?? "", "").Trim();

    public static string Clip(int seconds, string address)
    {
        var key = Convert.ToBase64String(Encoding.UTF8.GetBytes(address));
        return $"{ClipMark}{seconds}#{key}##";
    }

    [GeneratedRegex(@"\[[^\[\]]*\]|[\[\]]")]
    private static partial Regex MarkUp();
}

public abstract partial class Service
{
    /// <summary>Somebody is about to be heard: add his guild or his allies to the hearers, his title, his office, or a refusal.</summary>
    protected internal virtual void Speaking(Speech speech)
    {
    }
}
