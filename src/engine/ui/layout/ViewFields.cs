using System.Collections;
using System.Reflection;

namespace Lantern.Engine;

/// <summary>
/// Fills the fields of a view with what its layout names. The type of a field decides what it gets: the node, or the
/// component of that type on the node.
/// </summary>
internal sealed class ViewFields(Component view, ViewFields? outer)
{
    private static readonly Dictionary<(Type, string), FieldInfo?> Known = [];

    public Component View { get; } = view;

    public ViewFields? Outer { get; } = outer;

    /// <summary>Names without a field are plain nodes that code looks up.</summary>
    public void Fill(string name, Node node)
    {
        if (Find(View.GetType(), name) is { } field) field.SetValue(View, Suiting(field.FieldType, name, node));
    }

    public void Append(string name, Node node)
    {
        if (Find(View.GetType(), name) is not { } field) return;
        if (field.FieldType.IsArray)
        {
            var element = field.FieldType.GetElementType()!;
            var before = (Array?)field.GetValue(View);
            var array = Array.CreateInstance(element, (before?.Length ?? 0) + 1);
            before?.CopyTo(array, 0);
            array.SetValue(Suiting(element, name, node), array.Length - 1);
            field.SetValue(View, array);
            return;
        }
        if (field.GetValue(View) is not IList list) field.SetValue(View, list = (IList)Activator.CreateInstance(field.FieldType)!);
        list.Add(Suiting(field.FieldType.GetGenericArguments()[0], name, node));
    }

    public void Set(string name, string value)
    {
        var field = Find(View.GetType(), name) ?? throw new FormatException($"{View.GetType().Name} has no field {name}.");
        field.SetValue(View, LayoutValues.Parse(field.FieldType, value));
    }

    public static FieldInfo? Find(Type type, string name)
    {
        if (!Known.TryGetValue((type, name), out var field)) Known[(type, name)] = field = type.GetField(name);
        return field;
    }

    private object Suiting(Type type, string name, Node node)
    {
        if (type == typeof(Node)) return node;
        foreach (var component in node.Components)
        {
            if (type.IsInstanceOfType(component)) return component;
        }
        throw new FormatException($"{View.GetType().Name}.{name} wants a {type.Name}, which is not there.");
    }
}
