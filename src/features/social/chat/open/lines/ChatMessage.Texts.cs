using System.Text.RegularExpressions;

namespace Lantern;

// The marks that servers write for names and things, turned into those of labels.
public partial class ChatMessage
{
    private const string ItemLink = "[url=event:local_tipitm_";

    /// <summary><c>[name]Lan(12)[#]</c> becomes the bare name.</summary>
    public static string FormatNameArea(string? text) => NameArea().Replace(text ?? "", area =>
    {
        var name = area.Groups[1].Value.Replace("[name]", "");
        if (ServerNumber().Match(name) is { Success: true } number) name = name.Replace(number.Value, "");
        return name.Length > 0 ? name : area.Value;
    });

    public static string ReplaceTag(string text) => text.Replace("[/vrl]", "[/url]").Replace("[vrl", "[url");

    /// <summary><c>[name]Lan[/name]</c> becomes a link.</summary>
    public static string BuildPlayerName(string text) => NameMark().Replace(text, mark =>
        $"[url={NameLink}{mark.Groups[1].Value}]{Global.GetTip("CHAT_NAMED", mark.Groups[1].Value)}[/url]");

    /// <summary><c>##Sword:4##</c> becomes a link in the colour of that quality.</summary>
    public static string BuildItem(string text) => ItemMark().Replace(text, mark =>
        $"{ItemLink}{mark.Groups[1].Value}]{buildItemColor(mark.Groups[2].Value.QXToInt())}{mark.Groups[1].Value}[-][/url]");

    public static string buildItemColor(int quality) =>
        ColorFormatHelper.GetHexColorByQuality(quality is >= 1 and <= 5 ? quality : 0, false, false);

    /// <summary>A bag slot, <c>##3,Sword##</c>, gets the link that the server has appended to the line.</summary>
    public static string ItmeFilter(string text)
    {
        var start = text.LastIndexOf(ItemLink, StringComparison.Ordinal);
        if (start <= 0 || SlotMark().Match(text[..start]) is not { Success: true } slot) return text;
        var end = text.LastIndexOf(']');
        if (end < start) return text;
        var fields = text[(start + ItemLink.Length)..end].Split('_')[0].Split(',');
        var name = int.TryParse(fields[^1], out var quality) ? $"{buildItemColor(quality)}{fields[0]}[-]" : fields[0];
        return $"{text[..slot.Index]}{text[start..]}{name}[/url]{text[(slot.Index + slot.Length)..start]}";
    }

    /// <summary>From the mark-up of a browser to that of labels.</summary>
    public static string TipStringHander(string text) => text.Replace("<br>", "\n").Replace("<br/>", "\n").Replace("</br>", "")
        .Replace("<font color='#", "[").Replace("'>", "]").Replace("</font>", "");

    [GeneratedRegex(@"\[name\]([\s\S]*?)\[#\]")]
    private static partial Regex NameArea();

    [GeneratedRegex(@"\([0-9]+\)")]
    private static partial Regex ServerNumber();

    [GeneratedRegex(@"\[name\]([\s\S]*?)\[/name\]")]
    private static partial Regex NameMark();

    [GeneratedRegex(@"##([^#\n\t\r\v]+?):([0-9])##")]
    private static partial Regex ItemMark();

    [GeneratedRegex(@"##[0-9]+,\S+##")]
    private static partial Regex SlotMark();
}
