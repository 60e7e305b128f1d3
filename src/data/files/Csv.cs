using System.Collections.Generic;
using System.Linq;
using System.Text;

namespace Lantern;

/// <summary>Reads comma-separated text. Cells in quotes may hold commas, line breaks and doubled quotes.</summary>
/// <remarks>The code generators compile this file too, so it keeps to what they know.</remarks>
public static class Csv
{
    /// <summary>Every line that is not empty, with the number it starts on.</summary>
    public static IEnumerable<CsvLine> Lines(string text)
    {
        var cells = new List<string>();
        var cell = new StringBuilder();
        var line = 1;
        var start = 1;
        var at = text.Length > 0 && text[0] == '\uFEFF' ? 1 : 0;
        while (at < text.Length)
        {
            at = ReadCell(text, at, cell, ref line);
            cells.Add(cell.ToString());
            cell.Clear();
            if (at < text.Length && text[at] == ',')
            {
                at++;
                if (at == text.Length || text[at] is '\r' or '\n') cells.Add("");
                else continue;
            }
            if (at < text.Length && text[at] == '\r') at++;
            if (at < text.Length && text[at] == '\n') at++;
            if (cells.Count > 1 || cells[0].Length > 0) yield return new CsvLine(start, cells.ToArray());
            cells.Clear();
            start = ++line;
        }
    }

    /// <summary>The lines below the first one, which names the columns. Cells that are left out at the end of a line are empty.</summary>
    public static IEnumerable<CsvLine> Rows(string text)
    {
        string[]? columns = null;
        foreach (var line in Lines(text))
        {
            if (columns is null)
            {
                columns = line.Cells;
                continue;
            }
            var missing = columns.Skip(line.Cells.Length).Select(_ => "");
            yield return new CsvLine(line.Number, line.Cells.Concat(missing).ToArray());
        }
    }

    private static int ReadCell(string text, int at, StringBuilder cell, ref int line)
    {
        if (text[at] != '"')
        {
            var end = text.IndexOfAny(Ends, at);
            if (end < 0) end = text.Length;
            cell.Append(text, at, end - at);
            return end;
        }
        for (at++; at < text.Length; at++)
        {
            if (text[at] == '"' && (++at == text.Length || text[at] != '"')) break;
            if (text[at] == '\n') line++;
            cell.Append(text[at]);
        }
        // What follows a closing quote belongs to no cell.
        while (at < text.Length && text[at] is not (',' or '\r' or '\n')) at++;
        return at;
    }

    private static readonly char[] Ends = [',', '\r', '\n'];
}

public readonly struct CsvLine(int number, string[] cells)
{
    public int Number { get; } = number;

    public string[] Cells { get; } = cells;
}
