using Lantern.Engine;

namespace Lantern.Generators;

/// <summary>What the layouts say about one view class: its fields, and the methods that they call.</summary>
internal sealed class LayoutView(string name, LayoutElement element, LayoutView? outer)
{
    private static readonly Dictionary<string, string> BySuffix = new()
    {
        ["_lbl"] = "Label", ["_spr"] = "Sprite", ["_tex"] = "TexturePicture", ["_grid"] = "Grid", ["_sv"] = "ScrollView",
        ["_sbar"] = "ScrollBar", ["_tb"] = "Table", ["_go"] = "Node", ["_tf"] = "Node", ["_btn"] = "Node", ["_pref"] = "Node",
    };

    private static readonly Dictionary<string, string> ByKind = new()
    {
        ["label"] = "Label", ["sprite"] = "Sprite", ["tex"] = "TexturePicture", ["grid"] = "Grid", ["scroll"] = "ScrollView",
        ["table"] = "Table", ["list"] = "RecycledList", ["clip"] = "Panel", ["panel"] = "Panel",
    };

    private static readonly string[] Controls = ["InputField", "Slider", "ScrollBar"];

    public string Name { get; } = name;

    public LayoutElement Element { get; } = element;

    public LayoutView? Outer { get; } = outer;

    public Dictionary<string, (string Type, LayoutElement At)> Fields { get; } = [];

    public List<(string Method, LayoutElement At)> Calls { get; } = [];

    /// <summary>All views in a layout with everything written out.</summary>
    public static void Collect(LayoutElement element, LayoutView? around, List<LayoutView> found, List<LayoutProblem> problems)
    {
        // What these say is about their node.
        if (element.Kind is "comp" or "set") return;
        var view = around;
        if (element["view"] is { } name)
        {
            view = new LayoutView(name, element, around);
            found.Add(view);
        }
        if (around is not null)
        {
            foreach (var field in Words(element["name"]).Concat(Words(element["also"])))
            {
                if (around.Add(field, TypeOf(element, field), element)) continue;
                var advice = $"several go into a list, and names that code looks up are written part=\"{field}\"";
                problems.Add(new LayoutProblem(element.File, element.Line, $"{around.Name}.{field} is there already; {advice}."));
            }
            foreach (var list in Words(element["list"])) around.Add(list, $"List<{TypeOf(element, list)}>", element);
        }
        foreach (var what in Vocabulary.Events)
        {
            foreach (var handler in (element[what] ?? "").Split([';'], StringSplitOptions.RemoveEmptyEntries))
            {
                view?.Calls.Add((handler.Trim().Split(':')[0], element));
            }
        }
        foreach (var child in element.Children) Collect(child, view, found, problems);
    }

    private bool Add(string field, string type, LayoutElement at)
    {
        if (Fields.ContainsKey(field)) return false;
        Fields.Add(field, (type, at));
        return true;
    }

    private static string TypeOf(LayoutElement element, string field)
    {
        if (element["as"] is { } wanted) return wanted;
        var control = element.Children.Where(child => child.Kind == "comp").Select(child => child["is"]).FirstOrDefault(Controls.Contains);
        var own = control ?? (ByKind.TryGetValue(element.Kind, out var kind) ? kind : null);
        foreach (var pair in BySuffix)
        {
            // A name that promises another widget than the one that is there gives way.
            if (field.EndsWith(pair.Key, StringComparison.Ordinal) && (pair.Value == "Node" || pair.Value == own)) return pair.Value;
        }
        return element["view"] is { } view && element.Kind != "template" ? view : own ?? "Node";
    }

    private static string[] Words(string? text) => text?.Split([' '], StringSplitOptions.RemoveEmptyEntries) ?? [];
}
