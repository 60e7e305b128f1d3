using System.Text.Json.Nodes;

namespace Lantern.Engine;

/// <summary>A component whose class is not known to whoever builds the prefab; the reader finds it by its name.</summary>
public sealed class NamedComponent : Component
{
    public string Class { get; init; } = "";

    /// <summary>Fields by name: plain values, nodes, components, assets, lists of them.</summary>
    public Dictionary<string, object> Values { get; init; } = [];
}

/// <summary>
/// Writes a tree of nodes with all their components into a package: the tree as the main asset, and beside it every mesh,
/// skeleton and controller that a component refers to.
/// </summary>
public sealed class PrefabWriter(PackageWriter package)
{
    private readonly Dictionary<object, string> assets = new(ReferenceEqualityComparer.Instance);
    private readonly List<Node> nodes = [];

    /// <summary>Under which name an asset is packed; those that are not named here get a number.</summary>
    public void Name(object asset, string name) => assets[asset] = name;

    public void Write(Node root)
    {
        Number(root);
        var text = WriteNode(nodes[0], root: true).ToJsonString();
        package.Add(root.Name + ".prefab", text);
        package.Main = root.Name + ".prefab";
    }

    private void Number(Node node)
    {
        nodes.Add(node);
        foreach (var child in node.Children) Number(child);
    }

    private JsonNode WriteNode(Node node, bool root = false)
    {
        var file = new JsonObject { ["name"] = node.Name };
        void Set(string name, object? value)
        {
            if (!PrefabValues.IsDefault(value)) file[name] = PrefabValues.Write(value, Refer);
        }
        if (!root) Set("at", node.LocalPosition);
        Set("turn", node.LocalAngles);
        if (node.LocalScale != System.Numerics.Vector3.One) Set("scale", node.LocalScale);
        Set("layer", node.Layer);
        if (node.Tag.Length > 0) file["tag"] = node.Tag;
        Set("hidden", !node.ActiveSelf);
        if (node.Components.Count > 0) file["parts"] = new JsonArray([.. node.Components.Select(WritePart)]);
        if (node.Children.Count > 0) file["below"] = new JsonArray([.. node.Children.Select(child => WriteNode(child))]);
        return file;
    }

    private JsonNode WritePart(Component component)
    {
        if (component is NamedComponent named)
        {
            var values = new JsonObject { ["is"] = named.Class };
            foreach (var (name, value) in named.Values) values[name] = PrefabValues.Write(value, Refer);
            return values;
        }
        var file = new JsonObject { ["is"] = component.GetType().Name };
        if (!component.Enabled) file["off"] = true;
        var fresh = Activator.CreateInstance(component.GetType());
        foreach (var (name, field) in TreeCopier.NamedFields(component.GetType()))
        {
            var value = field.GetValue(component);
            if (!Equals(value, field.GetValue(fresh))) file[name] = PrefabValues.Write(value, Refer);
        }
        return file;
    }

    private JsonNode? Refer(object value) => value switch
    {
        Node node => new JsonObject { ["node"] = nodes.IndexOf(node) },
        Component part => new JsonObject { ["node"] = nodes.IndexOf(part.Node), ["part"] = part.Node.Components.ToList().IndexOf(part) },
        Material material => material.Name,
        MeshData mesh => Pack(mesh, ".mesh", mesh.Save),
        Skeleton skeleton => Pack(skeleton, ".bones", skeleton.Save),
        AnimatorController controller => Pack(controller, ".animator", controller.Save),
        AudioClip clip => Pack(clip, ".sound", clip.Save),
        LandData land => Pack(land, ".land", land.Save),
        _ => null,
    };

    private string Pack(object asset, string extension, Action<BinaryWriter> save)
    {
        if (assets.TryGetValue(asset, out var known) && Path.GetExtension(known) == extension) return known;
        var name = (known ?? $"part{assets.Count}") + extension;
        using var bytes = new MemoryStream();
        using (var file = new BinaryWriter(bytes)) save(file);
        package.Add(name, bytes.ToArray());
        return assets[asset] = name;
    }
}
