using System.Text.RegularExpressions;

namespace Lantern;

/// <summary>A spoken line: <c>soundKey#seconds#key#caption</c>.</summary>
/// <param name="Before">What stands in front of it, such as the speaker's name.</param>
public readonly record struct VoiceClip(string Before, int Seconds, string Key, string Caption);

/// <summary>The link of a red packet, as its card reads it.</summary>
public readonly record struct PacketLink(int Id, int Type, int State, int Config);

/// <summary>The forms that a text of the chat can hold: links, voice clips, red packets and faces.</summary>
public static partial class ChatMarkUp
{
    public const string VoiceMark = "soundKey#";

    /// <summary>Seconds. A clip that claims more would keep the music down, and the clips after it waiting, for as long.</summary>
    private const int LongestClip = 300;

    /// <summary>In place of a bag position, where a line shows no thing.</summary>
    public const int NoPosition = int.MaxValue;

    /// <summary>As a line travels: without any tag that a label would take for a link.</summary>
    public static string Mask(string text) => text.Replace("url", "***").Replace("vrl", "***").Replace("URL", "***").Replace("VRL", "***");

    /// <summary>Other clients mask the links of whispers by two stars and the last letter.</summary>
    public static string Restore(string text) => ChatMessage.ReplaceTag(text
        .Replace("[***", "[url").Replace("***]", "url]")
        .Replace("[**l", "[url").Replace("**l]", "url]"));

    /// <summary>None when the mark is missing or its key does not follow: that is plain text.</summary>
    public static VoiceClip? Voice(string text)
    {
        var at = text.IndexOf(VoiceMark, StringComparison.Ordinal);
        if (at < 0 || text[at..].Split('#') is not [_, var seconds, var key, .. var rest]) return null;
        return new VoiceClip(text[..at], Math.Clamp(seconds.QXToInt(), 0, LongestClip), key, rest.FirstOrDefault(""));
    }

    /// <summary>Gives the first link of a red packet its state: not yet grabbed.</summary>
    public static string AddPacketState(string text) =>
        FreshPacket().Match(text) is { Success: true } link ? text.Replace(link.Value, link.Value + "_0") : text;

    /// <summary>Numbers that the link lacks are 0.</summary>
    public static PacketLink? Packet(string text)
    {
        if (PacketNumbers().Match(text) is not { Success: true } link) return null;
        var numbers = link.Groups[1].Value.Split('_').Select(number => number.QXToInt()).Concat([0, 0, 0]).ToArray();
        return new PacketLink(numbers[0], numbers[1], numbers[2], numbers[3]);
    }

    public static int CountFaces(string text) => Face().Count(text);

    /// <summary>
    /// Anybody can type a link, and it acts for whoever taps it: only these kinds may come from a player. It is asked at the tap,
    /// since a text is rewritten several times on its way to the label.
    /// </summary>
    public static bool MayFollow(string link, ChatItemParam? line) => line is { IsSystem: true } || LinkOfPlayers().IsMatch(link);

    [GeneratedRegex(@"#[0-9]{1,4}\$")]
    public static partial Regex Face();

    [GeneratedRegex("url=event:redpacket_[0-9]+_[0-9]+")]
    private static partial Regex FreshPacket();

    [GeneratedRegex("event:redpacket_([0-9]+(?:_[0-9]+)*)")]
    private static partial Regex PacketNumbers();

    [GeneratedRegex(@"^event:(?:(?:local_(?:name|tipitm|goodsTips|flower|concern)|join_group|redpacket|req_taskRunBusiness)_[^:]+"
        + @"|join_guildAssist|local_goto_[^:_]+_[0-9.]+_[0-9.]+_1_103)\z")]
    private static partial Regex LinkOfPlayers();
}
