namespace Lantern;

/// <summary>
/// Fills a grid with attributes. The grid holds one line, which is copied: <c>rise</c> where there may be a next value, else
/// <c>inkfact</c> on paper or <c>fact</c> on lacquer.
/// </summary>
public static class AttributeLines
{
    /// <summary>From the middle of the arrow to the next value.</summary>
    private const int ArrowGap = 20;

    public static void Fill(Grid grid, DBVector2[] now, DBVector2[]? next = null) =>
        Fill(grid, now.Select(pair => (pair._key, (long)pair._value)), next?.Select(pair => (pair._key, (long)pair._value)));

    public static void Fill(Grid grid, DBVectorL2[] now, DBVectorL2[]? next = null) =>
        Fill(grid, now.Select(pair => (pair._key, pair._value)), next?.Select(pair => (pair._key, pair._value)));

    public static void Fill(Grid grid, Dictionary<int, long> now, Dictionary<int, long>? next = null) =>
        Fill(grid, now.Select(pair => (pair.Key, pair.Value)), next?.Select(pair => (pair.Key, pair.Value)));

    /// <summary>Beside each value stands what the next step adds: "+22".</summary>
    public static void FillGains(Grid grid, IEnumerable<(int Type, long Value)> now, IEnumerable<(int Type, long Value)>? next) =>
        Fill(grid, AttributeLine.Of(now, next, gains: true));

    /// <summary>For the lists of a record.</summary>
    public static void Fill(Grid grid, IEnumerable<(int Type, long Value)> now, IEnumerable<(int Type, long Value)>? next = null) =>
        Fill(grid, AttributeLine.Of(now, next));

    public static void Fill(Grid grid, IEnumerable<AttributeLine> lines)
    {
        var template = grid.Node.Children[0];
        Rows.Fill(grid, template, lines, (row, line, _) => Write(row, line));
        if (template.Find("next") is { }) Align(template, grid.GetChildList());
    }

    private static void Write(Node row, AttributeLine line)
    {
        Part(row, "name")!.Text = line.Name;
        (Part(row, "now").OrNull() ?? Part(row, "value"))!.Text = line.Now;
        if (Part(row, "next") is not { } next) return;
        next.Text = line.Next ?? "";
        row.Find("arrow")!.SetActive(line is { Next: not null, IsGain: false });
    }

    /// <summary>The arrows stand in one column, clear of the longest next value; without any, the values end the line.</summary>
    private static void Align(Node template, List<Node> rows)
    {
        var (now, arrow, end) = (X("now"), X("arrow"), X("next"));
        var widest = rows.Select(row => Part(row, "next")!).Where(next => next.Text.Length > 0).Max(next => (int?)next.Width);
        var shift = widest is null ? end - now : Math.Min(0, end - widest.Value - ArrowGap - arrow);
        foreach (var row in rows)
        {
            row.Find("now")!.QXSetX(now + shift);
            row.Find("arrow")!.QXSetX(arrow + shift);
        }

        float X(string part) => template.Find(part)!.LocalPosition.X;
    }

    private static Label? Part(Node row, string name) => row.Find(name).OrNull()?.Get<Label>();
}
