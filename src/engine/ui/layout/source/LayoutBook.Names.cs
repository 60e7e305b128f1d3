using System.Collections.Generic;
using System.Linq;

namespace Lantern.Engine;

// Names inside a template are its own: they fill the fields of its view, never those of the panel that uses it. A name that a use
// hands in gets a mark for every template that it enters and loses one when that is written out, so it arrives where it was written.
public sealed partial class LayoutBook
{
    private const string HandedIn = "^";

    private static readonly string[] FieldKeys = { "name", "list", "also" };

    /// <summary>What a button or a tick calls its parts.</summary>
    private static readonly string[] PartKeys = { "label", "red", "mark" };

    /// <summary>
    /// What a use says to the parts of its template: <c>value.name="power_lbl"</c>, <c>claim.click="Claim"</c>, and through a use
    /// in there, <c>price.value.name="price_lbl"</c>.
    /// </summary>
    private void Address(LayoutElement use, LayoutElement template)
    {
        foreach (var pair in use.Values.Where(pair => pair.Key.Contains(".")))
        {
            var path = pair.Key.Split(new[] { '.' }, 2);
            var part = WithAllBelow(template).FirstOrDefault(element => PartName(element) == path[0]);
            if (part == null)
            {
                var known = WithAllBelow(template).Select(PartName).OfType<string>().Distinct();
                Report(use, "The template '" + use["t"] + "' has no part '" + path[0] + "', only: " + string.Join(" ", known) + ".");
                continue;
            }
            var key = path[1];
            var last = key.Substring(key.LastIndexOf('.') + 1);
            var isField = FieldKeys.Contains(last) || (part.Kind is "button" or "tick" && PartKeys.Contains(key));
            // The part keeps its own name, by which shared code finds it.
            part[key == "name" ? "also" : key] = isField ? HandedIn + pair.Value : pair.Value;
        }
    }

    private static string? PartName(LayoutElement element) => element.Kind is "comp" or "set" ? null : element["name"] ?? element["part"];

    private static IEnumerable<LayoutElement> WithAllBelow(LayoutElement element) =>
        element.Children.SelectMany(WithAllBelow).Prepend(element);

    /// <summary>What the panel has put into the slot keeps its names, and so does a template that is the panel's own.</summary>
    private void KeepNames(LayoutElement element, List<LayoutElement> slot, bool isOwn)
    {
        if (element.Kind is "comp" or "set") return;
        foreach (var key in FieldKeys)
        {
            if (element.Take(key) is not string name) continue;
            if (IsHandedIn(name)) element[key] = name.Substring(HandedIn.Length);
            else if (isOwn) element[key] = name;
            else if (key == "name") element["part"] = name;
        }
        foreach (var child in element.Children.Where(child => !slot.Contains(child)))
        {
            if (element["view"] == null) KeepNames(child, slot, isOwn);
            else RefuseHandedIn(child, element["view"]!);
        }
    }

    private void RefuseHandedIn(LayoutElement inside, string view)
    {
        foreach (var element in WithAllBelow(inside))
        {
            foreach (var key in FieldKeys.Where(key => IsHandedIn(element[key])))
            {
                Report(element, "'" + element.Take(key)!.TrimStart(HandedIn[0]) + "' names a part of " + view + "; ask that view for it.");
            }
        }
    }

    private static bool IsHandedIn(string? name) => name != null && name.StartsWith(HandedIn, System.StringComparison.Ordinal);
}
