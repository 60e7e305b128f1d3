using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;

namespace Lantern.Engine;

/// <summary>
/// Places in a template that a use fills in: <c>text="{title}"</c>, with a value for when it does not: <c>show="{on|no}"</c>.
/// A value that stays empty is as good as not written.
/// </summary>
internal static class Parameters
{
    private static readonly Regex Place = new Regex(@"\{(\w+)(?:\|([^}]*))?\}");

    public static HashSet<string> Of(LayoutElement element)
    {
        var names = new HashSet<string>();
        Collect(element, names);
        return names;
    }

    public static LayoutElement Fill(LayoutElement element, LayoutElement use)
    {
        var copy = new LayoutElement(element.Kind, element.File, element.Line);
        foreach (var pair in element.Values)
        {
            var value = Place.Replace(pair.Value, place => Value(place, use));
            if (value.Length > 0 || pair.Value.Length == 0) copy[pair.Key] = value;
        }
        copy.Children.AddRange(element.Children.Select(child => Fill(child, use)));
        return copy;
    }

    private static string Value(Match place, LayoutElement use)
    {
        var name = place.Groups[1].Value;
        // The number of a repeat is filled in later.
        return name == "i" ? place.Value : use[name] ?? place.Groups[2].Value;
    }

    private static void Collect(LayoutElement element, HashSet<string> names)
    {
        foreach (var pair in element.Values)
        {
            foreach (Match place in Place.Matches(pair.Value)) names.Add(place.Groups[1].Value);
        }
        foreach (var child in element.Children) Collect(child, names);
    }
}
