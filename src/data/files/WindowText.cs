namespace Lantern;

/// <summary>
/// How the table writes the definition of a window: brackets and quotes have a meaning in table files, so that others stand in
/// their place. Where those are meant themselves, their number is written.
/// </summary>
public static class WindowText
{
    private const string Json = "{}[]\"";
    private const string Table = "()$%@";

    public static string Encode(string json)
    {
        foreach (var letter in Table) json = json.Replace(letter.ToString(), $"\\u{(int)letter:x4}");
        return Change(json, Json, Table);
    }

    public static string Decode(string text) => Change(text, Table, Json);

    private static string Change(string text, string from, string to)
    {
        for (var i = 0; i < from.Length; i++) text = text.Replace(from[i], to[i]);
        return text;
    }
}
