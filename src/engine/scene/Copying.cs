using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Lantern.Engine;

/// <summary>
/// Marks a private field or an automatic property of a component that a copy of its node takes over. Public fields always are.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CopiedAttribute : Attribute;

/// <summary>
/// Deep copies of node trees. References between objects of the tree point into the copy afterwards, all others stay;
/// lists and arrays become lists and arrays of the copy's own; callbacks are left behind.
/// </summary>
internal sealed class TreeCopier
{
    private const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>The forge writes many prefabs at once.</summary>
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> FieldsByType = [];

    private readonly Dictionary<EngineObject, EngineObject> copies = [];
    private readonly List<(Component From, Component To)> pairs = [];

    public static Node Copy(Node source)
    {
        var copier = new TreeCopier();
        var copy = copier.CopyNodes(source);
        foreach (var (from, to) in copier.pairs) copier.CopyFields(from, to);
        foreach (var (from, to) in copier.pairs) to.TakeOver(from);
        return copy;
    }

    private Node CopyNodes(Node source)
    {
        var copy = Node.Template(source.Name);
        copies[source] = copy;
        copy.TakePlaceOf(source);
        foreach (var component in source.Components)
        {
            if (component.Destroyed) continue;
            var made = (Component)Activator.CreateInstance(component.GetType())!;
            copy.Add(made);
            made.Enabled = component.Enabled;
            copies[component] = made;
            pairs.Add((component, made));
        }
        foreach (var child in source.Children) copy.AdoptAsleep(CopyNodes(child));
        return copy;
    }

    private void CopyFields(Component from, Component to)
    {
        foreach (var field in FieldsOf(from.GetType())) field.SetValue(to, CopyValue(field.GetValue(from)));
    }

    private object? CopyValue(object? value) => value switch
    {
        EngineObject thing => copies.TryGetValue(thing, out var copy) ? copy : thing,
        Array { Rank: 1 } array => CopyArray(array),
        IList list when IsPlainList(list) => CopyList(list),
        _ => value,
    };

    private Array CopyArray(Array array)
    {
        var copy = (Array)array.Clone();
        if (array.GetType().GetElementType()!.IsValueType) return copy;
        for (var i = 0; i < copy.Length; i++) copy.SetValue(CopyValue(copy.GetValue(i)), i);
        return copy;
    }

    private IList CopyList(IList list)
    {
        var copy = (IList)Activator.CreateInstance(list.GetType())!;
        foreach (var item in list) copy.Add(CopyValue(item));
        return copy;
    }

    private static bool IsPlainList(IList list) =>
        list.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>);

    /// <summary>What a copy takes over is also what a file must hold; automatic properties go by their own name.</summary>
    public static IEnumerable<(string Name, FieldInfo Field)> NamedFields(Type type) =>
        FieldsOf(type).Select(field => (field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name, field));

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (FieldsByType.TryGetValue(type, out var known)) return known;
        var fields = new List<FieldInfo>();
        for (var level = type; level != typeof(Component); level = level.BaseType!)
        {
            fields.AddRange(level.GetFields(Own).Where(field => IsCopied(level, field)));
        }
        return FieldsByType[type] = [.. fields];
    }

    private static bool IsCopied(Type owner, FieldInfo field)
    {
        if (typeof(Delegate).IsAssignableFrom(field.FieldType)) return false;
        if (field.IsPublic && !field.IsInitOnly) return true;
        if (field.IsDefined(typeof(CopiedAttribute))) return true;
        // An automatic property keeps its value in a field named after it.
        return field.Name.StartsWith('<')
            && owner.GetProperty(field.Name[1..field.Name.IndexOf('>')], Own)?.IsDefined(typeof(CopiedAttribute)) == true;
    }
}

public sealed partial class Node
{
    /// <summary>
    /// A living copy of this node and all below it, in the state that it is in now. Creation steps run before this returns.
    /// </summary>
    public Node Copy(Node? parent = null)
    {
        var copy = TreeCopier.Copy(this);
        if (parent) copy.SetParent(parent);
        copy.Wake();
        return copy;
    }

    internal void TakePlaceOf(Node source)
    {
        Layer = source.Layer;
        Tag = source.Tag;
        activeSelf = source.activeSelf;
        localPosition = source.localPosition;
        localScale = source.localScale;
        localAngles = source.LocalAngles;
        localRotation = source.localRotation;
    }

    /// <summary>Hangs a sleeping node below this one; it wakes with the whole tree.</summary>
    internal void AdoptAsleep(Node child)
    {
        child.asleep = false;
        child.Parent = this;
        children.Add(child);
    }
}
