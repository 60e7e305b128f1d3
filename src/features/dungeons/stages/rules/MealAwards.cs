namespace Lantern;

/// <summary>
/// The things of a meal: <c>item;count;bound</c>, several with a bar between them, and perhaps by level:
/// <c>1-50*1001;1;1|1002;1;1#51-100*…</c>.
/// </summary>
internal static class MealAwards
{
    /// <param name="complain">Told of each part that cannot be read, and is left out.</param>
    public static List<(int Item, int Count)> Read(string text, int level, Action<string> complain)
    {
        if (!text.Contains('#')) return ReadList(text, complain);
        foreach (var segment in text.Split('#'))
        {
            if (segment.Split('*') is not [var range, var things])
            {
                complain("等级段填写错误");
                continue;
            }
            var ends = Array.ConvertAll(range.Split('-'), int.Parse);
            if (ends[0] <= level && level <= ends[1]) return ReadList(things, complain);
        }
        return [];
    }

    private static List<(int Item, int Count)> ReadList(string text, Action<string> complain)
    {
        var things = new List<(int Item, int Count)>();
        foreach (var entry in text.Split('|'))
        {
            var parts = entry.Split(';');
            if (parts.Length == 1) complain("meal_config表award字段格式错误");
            else if (parts.Length > 2) things.Add((int.Parse(parts[0]), int.Parse(parts[1])));
        }
        return things;
    }
}
