using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace Lantern.Engine;

public sealed partial class LayoutBook
{
    private const int DeepestUse = 20;

    private int depth;

    /// <summary>The layout with all styles, templates, repeats and composite elements written out.</summary>
    public LayoutElement Expand(LayoutElement root)
    {
        var holder = root.New("holder");
        Expand(root, holder, new List<LayoutElement>());
        if (holder.Children.Count == 1) return holder.Children[0];
        throw new LayoutException(new LayoutProblem(root.File, root.Line, "It has not one root but " + holder.Children.Count + "."));
    }

    private void Expand(LayoutElement element, LayoutElement parent, List<LayoutElement> slot)
    {
        switch (element.Kind)
        {
            case "repeat":
                Repeat(element, parent, slot);
                return;
            case "slot":
                foreach (var child in slot) parent.Children.Add(child);
                return;
            case "use":
                Use(element, parent, slot);
                return;
        }
        var copy = element.CopyAlone();
        parent.Children.Add(copy);
        if (copy.Kind == "set") ResolveColours(copy);
        // These carry values for others; what they know is known only there.
        if (copy.Kind == "set" || copy.Kind == "comp") return;
        // The style of a motion is whether it repeats.
        if (copy.Kind != "tween") ApplyStyles(copy);
        copy.Children.AddRange(element.Children);
        Composites.WriteOut(copy);
        var written = copy.Children.ToArray();
        copy.Children.Clear();
        foreach (var child in written) Expand(child, copy, slot);
        Composites.Arrange(copy);
        ResolveColours(copy);
        CheckValues(copy);
    }

    private void Repeat(LayoutElement element, LayoutElement parent, List<LayoutElement> slot)
    {
        if (!int.TryParse(element["count"], NumberStyles.Integer, CultureInfo.InvariantCulture, out var count))
        {
            Report(element, "<repeat> needs a count.");
        }
        int.TryParse(element["start"] ?? "0", NumberStyles.Integer, CultureInfo.InvariantCulture, out var start);
        for (var i = start; i < start + count; i++)
        {
            foreach (var child in element.Children) Expand(Numbered(child, i.ToString(CultureInfo.InvariantCulture)), parent, slot);
        }
    }

    private static LayoutElement Numbered(LayoutElement element, string number)
    {
        var copy = new LayoutElement(element.Kind, element.File, element.Line);
        foreach (var pair in element.Values) copy[pair.Key] = pair.Value.Replace("{i}", number);
        copy.Children.AddRange(element.Children.Select(child => Numbered(child, number)));
        return copy;
    }

    /// <summary>
    /// A template with one element inside and nothing of its own is that element; any other is a node. The values of the use
    /// go to that root, its children into the template's slot. With <c>own="yes"</c> the panel's view derives from that of the
    /// template, and so what is named in there fills its fields.
    /// </summary>
    private void Use(LayoutElement element, LayoutElement parent, List<LayoutElement> slot)
    {
        var name = element["t"] ?? "";
        if (!templates.TryGetValue(name, out var template))
        {
            Report(element, "There is no template '" + name + "'" + Nearest(name, templates.Keys));
            return;
        }
        if (depth > DeepestUse)
        {
            Report(element, "The template '" + name + "' uses itself.");
            return;
        }
        var plain = template.Values.Count == 0 && template.Children.Count == 1;
        var source = plain ? template.Children[0] : template;
        var places = Parameters.Of(source);
        source = Parameters.Fill(source, element);
        Address(element, source);
        var isOwn = element["own"] == "yes";
        if (isOwn) source.Take("view");
        var root = source.CopyAlone();
        if (!plain) root.Kind = "node";
        foreach (var pair in element.Values)
        {
            var isForTemplate = pair.Key is "t" or "own" || places.Contains(pair.Key) || pair.Key.Contains(".");
            if (isForTemplate) continue;
            root[pair.Key] = FieldKeys.Contains(pair.Key) ? HandedIn + pair.Value : pair.Value;
        }
        root.Children.AddRange(source.Children);
        var own = new LayoutElement("children", element.File, element.Line);
        foreach (var child in element.Children) Expand(child, own, slot);
        depth++;
        Expand(root, parent, own.Children);
        depth--;
        var made = parent.Children[parent.Children.Count - 1];
        KeepNames(made, own.Children, isOwn);
        // A template without a slot takes them after all that it has itself.
        if (!HasSlot(source)) made.Children.AddRange(own.Children);
    }

    private static bool HasSlot(LayoutElement element) => element.Kind == "slot" || element.Children.Any(HasSlot);

    private void CheckValues(LayoutElement element)
    {
        if (!Vocabulary.Elements.TryGetValue(element.Kind, out var known))
        {
            Report(element, "There is no element <" + element.Kind + ">" + Nearest(element.Kind, Vocabulary.Elements.Keys));
            return;
        }
        foreach (var pair in element.Values)
        {
            if (!known.Contains(pair.Key) && !Vocabulary.Common.Contains(pair.Key))
            {
                Report(element, "<" + element.Kind + "> knows no '" + pair.Key + "'" + Nearest(pair.Key, known.Concat(Vocabulary.Common)));
            }
        }
    }
}
