/*
 * Wraps chat text in the request of its channel and hands it to Send. Ordinary channels shorten
 * the text through Line, the horn through Cut with its own limit, and both end in TextCut.At.
 */
namespace Lantern;

/// <summary>Lines of chat. What is too long is cut.</summary>
public sealed partial class InterClient
{
    private const int LongestHornLine = 256;

    public void MapChat(string msg, int pos) => Send(new cReqMapChat { msg = Line(msg), pos = pos });

    public void PrivateChat(long roleid, string msg, int pos) => Send(new cReqPrivateChat { roleid = roleid, msg = Line(msg), pos = pos });

    public void GuildChat(string msg, int pos) => Send(new cReqGuildChat { msg = Line(msg), pos = pos });

    public void GroupChat(string msg, int pos) => Send(new cReqGroupChat { msg = Line(msg), pos = pos });

    public void NormalChat(string msg, int pos) => Send(new cReqNormalChat { msg = Line(msg), pos = pos });

    /// <summary>
    /// Calls Cut directly, since the horn is bound by LongestHornLine and not by chatMaxLength.
    /// </summary>
    public void HornChat(string msg, int pos) => Send(new cReqHornChat { msg = Cut(msg, LongestHornLine), pos = pos });

    public void WorldChat(string msg, int pos) => Send(new cReqWorldChat { msg = Line(msg), pos = pos });

    public void CountryChat(string msg, int pos) => Send(new cReqCountryChat { msg = Line(msg), pos = pos });

    public void CountryAllyChat(string msg, int pos) => Send(new cReqCountryAllyChat { msg = Line(msg), pos = pos });

    /// <summary>The horn that all servers hear.</summary>
    public void SendHornChat(string msg) => Send(new C_S_Cross_Server_Horn_Chat { msg = msg, pos = int.MaxValue });

    /// <summary>
    /// The text goes out as given, as in SendHornChat. Method and message share a name, but after
    /// new the compiler looks for a type.
    /// </summary>
    public void C_S_GM_Chat(string msg) => Send(new C_S_GM_Chat { msg = msg });

    private static string Line(string text) => Cut(text, chatMaxLength);

    /// <summary>
    /// TextCut.At chooses where the text ends, and the slice starts at 0. Its answer has to lie
    /// within the text, or the slice throws.
    /// </summary>
    private static string Cut(string text, int length) => text[..TextCut.At(text, length)];
}
