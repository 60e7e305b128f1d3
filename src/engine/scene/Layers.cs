namespace Lantern.Engine;

/// <summary>Numbers of the layers that cameras and touches choose by. A mask has one bit for each.</summary>
public static class Layers
{
    private static readonly Dictionary<string, int> Numbers = new()
    {
        ["Default"] = 0,
        ["Game"] = 8,
        ["Pane"] = Ui.Layer,
        ["Npc"] = 10,
        ["UIMODE"] = 11,
        ["DIE"] = 12,
        ["Map"] = 13,
        ["PaneTOP"] = 14,
        ["Effect"] = 15,
        ["Temporary"] = 16,
        ["MODEREF"] = 17,
        ["Footprint"] = 18,
        ["MASKEFFECT"] = 19,
        ["Story"] = 21,
        ["CreateRole"] = 31,
        ["MapCollider"] = 23,
        ["BodyShadow"] = 25,
    };

    public static bool Has(string name) => Numbers.ContainsKey(name);

    public static int NumberOf(string name) =>
        Numbers.TryGetValue(name, out var number) ? number : throw new ArgumentException($"No layer is called {name}.");

    public static int Mask(params string[] names) => names.Aggregate(0, (mask, name) => mask | 1 << NumberOf(name));

    /// <summary>The node and everything below it; those on the layer to keep stay there.</summary>
    public static void SetAll(Node node, int layer, int kept = -1)
    {
        if (node.Layer != kept) node.Layer = layer;
        foreach (var child in node.Children) SetAll(child, layer, kept);
    }
}
