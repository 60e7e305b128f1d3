/*
 * Keeps the shared colours, styles and templates by id and looks them up while layouts are
 * expanded. Add takes in the shared files and has to come before Expand is called for a layout
 * that uses them; their own order matters only for doubles, as names are looked up at use.
 * Mistakes in names and values are gathered in Problems with file and line, and work goes on with
 * a stand-by such as white for an unknown colour, so one run can show several of them.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Lantern.Engine;

/// <summary>The styles, colours and templates that all layouts share, and the problems met while they are used.</summary>
public sealed partial class LayoutBook
{
    private readonly Dictionary<string, string> colours = new Dictionary<string, string>();
    private readonly Dictionary<string, LayoutElement> styles = new Dictionary<string, LayoutElement>();
    private readonly Dictionary<string, LayoutElement> templates = new Dictionary<string, LayoutElement>();
    /// <summary>
    /// Holds the first entry of each kind and id. The kind belongs to the key, so a colour and a
    /// style may share an id.
    /// </summary>
    private readonly Dictionary<string, LayoutElement> defined = new Dictionary<string, LayoutElement>();

    public List<LayoutProblem> Problems { get; } = new List<LayoutProblem>();

    public IEnumerable<LayoutElement> Templates => templates.Values;

    /// <summary>Takes in a file of <c>styles</c> or of <c>common</c> templates. Answers false for any other.</summary>
    public bool Add(LayoutElement file)
    {
        if (file.Kind != "styles" && file.Kind != "common") return false;
        foreach (var entry in file.Children)
        {
            // The id is taken off the entry, as Use treats a template as plain only when it has no
            // values left, and ApplyStyle would hand the id on to elements.
            var id = entry.Take("id");
            if (id == null) Report(entry, "<" + entry.Kind + "> needs an id.");
            else if (!IsNew(entry, id)) continue;
            else if (entry.Kind == "colour") colours[id] = entry["v"] ?? "";
            else if (entry.Kind == "style") styles[id] = entry;
            else if (entry.Kind == "template") templates[id] = entry;
            else Report(entry, "Only colours, styles and templates stand here, not <" + entry.Kind + ">.");
        }
        // Tells only that the file was of this sort; its entries may still have been reported.
        return true;
    }

    /// <summary>All share one book, so a second of the same name would change the panels of whoever wrote the first.</summary>
    private bool IsNew(LayoutElement entry, string id)
    {
        var what = entry.Kind + " '" + id + "'";
        if (defined.TryGetValue(what, out var first))
        {
            Report(entry, "The " + what + " is there already, in " + Path.GetFileName(first.File) + "(" + first.Line + ").");
            return false;
        }
        defined.Add(what, entry);
        return true;
    }

    private void Report(LayoutElement at, string text) => Problems.Add(new LayoutProblem(at.File, at.Line, text));

    /// <summary>Own values first, then those of its styles, then those of the style that is named like the element.</summary>
    private void ApplyStyles(LayoutElement element)
    {
        var names = element.Take("style");
        // A value that is set is not replaced by a default, so with style="big red" the values of
        // "big" win over those of "red".
        foreach (var name in (names ?? "").Split(new[] { ' ' }, StringSplitOptions.RemoveEmptyEntries)) ApplyStyle(element, name);
        // A style named like the element is optional, so its lack is not reported.
        if (styles.ContainsKey(element.Kind)) ApplyStyle(element, element.Kind);
    }

    private void ApplyStyle(LayoutElement element, string name)
    {
        // Follows the chain of bases from the nearest outwards, so a style wins over its base. The
        // limit ends a chain that leads back to itself.
        for (var rounds = 0; name != null && rounds < 20; rounds++)
        {
            if (!styles.TryGetValue(name, out var style))
            {
                Report(element, "There is no style '" + name + "'" + Nearest(name, styles.Keys));
                return;
            }
            element.AddDefaults(style.Values.Where(pair => pair.Key != "base"));
            name = style["base"]!;
        }
    }

    private void ResolveColours(LayoutElement element)
    {
        var fields = element.Values.Select(entry => entry.Key).Where(key => key.EndsWith("Color", StringComparison.Ordinal));
        // The list is made before the loop, because the loop writes to the element whose keys it
        // walks.
        foreach (var key in Vocabulary.Colours.Concat(fields).ToList())
        {
            if (!(element[key] is string value)) continue;
            // A value may hold several colours with spaces between them, and each is resolved
            // alone.
            element[key] = string.Join(" ", value.Split(' ').Select(name => ResolveColour(element, name)));
        }
    }

    private string ResolveColour(LayoutElement element, string name)
    {
        // Names go before hex digits, so a defined colour called "facade" is found although it
        // could be read as hex.
        if (colours.TryGetValue(name, out var known)) return known;
        if (IsHex(name)) return name;
        Report(element, "There is no colour '" + name + "'" + Nearest(name, colours.Keys));
        return "FFFFFF";
    }

    private static bool IsHex(string text) =>
        (text.Length == 6 || text.Length == 8) && text.All(letter => "0123456789abcdefABCDEF".IndexOf(letter) >= 0);

    private static string Nearest(string name, IEnumerable<string> known)
    {
        var best = known.OrderBy(other => Distance(name, other)).FirstOrDefault();
        // Only a name at most three changes away is offered: "buton" brings up "button", at a
        // distance of 1. With nothing known the sentence just ends.
        return best != null && Distance(name, best) <= 3 ? "; '" + best + "' is near it." : ".";
    }

    /// <summary>
    /// Counts the letters to insert, remove or replace to get from one word to the other, with a
    /// single row of the usual table. Before round i, row[j] is the distance from the first i - 1
    /// letters of a to the first j of b.
    /// </summary>
    private static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                // Saves the old value before it is overwritten, as the next column needs it as its
                // corner. From "ab" to "b" the row goes from 0 1 to 1 1 and then 2 1, so the
                // distance is 1.
                var above = row[j];
                row[j] = Math.Min(Math.Min(row[j], row[j - 1]) + 1, corner + (a[i - 1] == b[j - 1] ? 0 : 1));
                corner = above;
            }
        }
        return row[b.Length];
    }
}
