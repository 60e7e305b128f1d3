/*
 * Builds a tree of nodes from JSON in two passes, and registers the loaders for this and other
 * asset endings. ReadNode makes the nodes and their components from the top down and notes them in
 * two lists. Only then does Fill set the component fields, with Find turning numbers into nodes or
 * components and names into assets. The lists belong to one tree, so each prefab gets a reader of
 * its own.
 */
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Lantern.Engine;

/// <summary>Reads what <see cref="PrefabWriter"/> wrote: a sleeping node that <see cref="Node.Copy"/> wakes.</summary>
internal sealed class PrefabReader(AssetSource source)
{
    /// <summary>Named once, however many packages ask for them.</summary>
    private static readonly HashSet<string> Unknown = [];

    /// <summary>
    /// The place in this list is the number by which fields refer to a node. A parent comes before
    /// its children and a child's whole branch before the next child: root 0, first child 1, its
    /// child 2, second child 3.
    /// </summary>
    private readonly List<Node> nodes = [];
    private readonly List<(Component Part, JsonElement Values)> parts = [];

    /// <summary>
    /// The runtime calls this by itself when the module is first used, so nobody has to register
    /// the endings.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        AssetReaders.Add(".prefab", static source => new PrefabReader(source).Read());
        AssetReaders.Add(".mesh", static source => Open(source, MeshData.Load));
        AssetReaders.Add(".bones", static source => Open(source, Skeleton.Load));
        AssetReaders.Add(".land", static source => Open(source, LandData.Load));
        AssetReaders.Add(".animator", static source => Open(source, AnimatorController.Load));
    }

    private static object Open(AssetSource source, Func<BinaryReader, object> load)
    {
        // The stream closes on return, so load must have read all it needs by then.
        using var file = new BinaryReader(new MemoryStream(source.Bytes));
        return load(file);
    }

    private Node Read()
    {
        // The elements kept in parts live only as long as this document, so they must be filled in
        // before it is disposed.
        using var file = JsonDocument.Parse(source.Text);
        var root = ReadNode(file.RootElement);
        // Fields may refer to nodes further down, so they wait until the whole tree stands.
        foreach (var (part, values) in parts) Fill(part, values);
        return root;
    }

    private Node ReadNode(JsonElement file)
    {
        var node = Node.Template(file.GetProperty("name").GetString()!);
        nodes.Add(node);
        foreach (var entry in file.EnumerateObject())
        {
            switch (entry.Name)
            {
                case "at": node.LocalPosition = Read<System.Numerics.Vector3>(entry.Value); break;
                case "turn": node.LocalAngles = Read<System.Numerics.Vector3>(entry.Value); break;
                case "scale": node.LocalScale = Read<System.Numerics.Vector3>(entry.Value); break;
                case "layer": node.Layer = entry.Value.GetInt32(); break;
                case "tag": node.Tag = entry.Value.GetString()!; break;
                // The mere presence of the entry counts, whatever its value; the same goes for
                // "off" on a component.
                case "hidden": node.SetActive(false); break;
                case "parts": foreach (var part in entry.Value.EnumerateArray()) AddPart(node, part); break;
                case "below": foreach (var child in entry.Value.EnumerateArray()) node.AdoptAsleep(ReadNode(child)); break;
            }
        }
        return node;
    }

    private void AddPart(Node node, JsonElement file)
    {
        var name = file.GetProperty("is").GetString()!;
        if (Classes.Find<Component>(name) is not { } type)
        {
            // Add answers true only the first time, which keeps the warning from repeating.
            if (Unknown.Add(name)) Log.Warning($"{source.Package.Name}/{source.Name} asks for '{name}', which is no component here.");
            // Keeps the numbers of those that follow.
            type = typeof(NamedComponent);
        }
        var part = node.Add((Component)Activator.CreateInstance(type)!);
        if (file.TryGetProperty("off", out _)) part.Enabled = false;
        parts.Add((part, file));
    }

    private void Fill(Component part, JsonElement values)
    {
        if (part is NamedComponent) return;
        // Goes by the fields of the class, not the entries of the file: a field without an entry
        // keeps what the constructor gave it, and an entry without a field is passed over.
        foreach (var (name, field) in TreeCopier.NamedFields(part.GetType()))
        {
            if (values.TryGetProperty(name, out var value)) field.SetValue(part, PrefabValues.Read(field.FieldType, value, Find));
        }
    }

    private T Read<T>(JsonElement value) => (T)PrefabValues.Read(typeof(T), value, Find)!;

    private object? Find(Type type, JsonElement value)
    {
        if (value.ValueKind == JsonValueKind.String)
        {
            var name = value.GetString()!;
            return type == typeof(Material) ? Graphics.Material(name) : source.Package.Load(name);
        }
        var node = nodes[value.GetProperty("node").GetInt32()];
        if (!value.TryGetProperty("part", out var part)) return node;
        var found = node.Components[part.GetInt32()];
        // A component of another kind than the field wants, such as a NamedComponent standing in,
        // becomes null instead of failing in SetValue.
        return type.IsInstanceOfType(found) ? found : null;
    }
}
