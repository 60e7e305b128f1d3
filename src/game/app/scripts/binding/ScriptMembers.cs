using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Lantern;

/// <summary>Members of client objects by name, also the private ones: a patch stands in the place of the class's own code.</summary>
internal static class ScriptMembers
{
    private const BindingFlags Any = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<(Type, string, bool), object?> Found = new();

    public static object? Get(object thing, object key)
    {
        if (thing is ScriptGroup group) return ScriptClasses.Find($"{group.Name}.{key}");
        // From a type the way leads to everything that the machine can do.
        if (thing is MemberInfo or Assembly or Module) throw new ScriptError("scripts see the client, not what lies below it");
        var type = thing is ScriptClass named ? named.Type : thing.GetType();
        if (key is string name && Find(type, name, thing is ScriptClass) is { } member)
        {
            return member switch
            {
                FieldInfo field => field.GetValue(thing),
                PropertyInfo property => property.GetValue(thing),
                Type inner => new ScriptClass(inner),
                _ => member,
            };
        }
        return thing is ScriptClass ? null : Item(thing, key);
    }

    public static void Set(object thing, object key, object? value)
    {
        var type = thing is ScriptClass named ? named.Type : thing.GetType();
        switch (key is string name ? Find(type, name, thing is ScriptClass) : null)
        {
            case FieldInfo field: field.SetValue(thing, ScriptValue.Fit(value, field.FieldType)); return;
            case PropertyInfo property: property.SetValue(thing, ScriptValue.Fit(value, property.PropertyType)); return;
        }
        var indexer = type.GetProperties().FirstOrDefault(one => one.CanWrite && one.GetIndexParameters().Length == 1)
            ?? throw new ScriptError($"{type.Name} has no '{key}' to set");
        indexer.SetValue(thing, ScriptValue.Fit(value, indexer.PropertyType),
            [ScriptValue.Fit(key, indexer.GetIndexParameters()[0].ParameterType)]);
    }

    /// <summary>One call for each element, nothing at the end.</summary>
    public static Func<object?> Elements(object collection)
    {
        var elements = ((IEnumerable)collection).GetEnumerator();
        return () => elements.MoveNext() ? elements.Current : null;
    }

    /// <summary>A field, a property, a class inside the class, or all methods of that name.</summary>
    private static object? Find(Type type, string name, bool classWide) =>
        Found.GetOrAdd((type, name, classWide), static key => Search(key.Item1, key.Item2, key.Item3));

    private static object? Search(Type type, string name, bool classWide)
    {
        var kind = Any | BindingFlags.Static | (classWide ? 0 : BindingFlags.Instance);
        var methods = new List<MethodInfo>();
        for (var level = type; level is not null; level = level.BaseType)
        {
            if (level.GetField(name, kind) is { } field) return field;
            if (level.GetProperties(kind).FirstOrDefault(one => one.Name == name && one.GetIndexParameters().Length == 0) is { } property)
            {
                return property;
            }
            // An overridden method stands for those that it hides.
            methods.AddRange(level.GetMethods(kind).Where(method => method.Name == name
                && !methods.Exists(known => known.GetBaseDefinition() == method.GetBaseDefinition())));
            if (classWide && level.GetNestedType(name, Any) is { } inner) return inner;
        }
        if (methods.Count > 0) return new ScriptMethod(name, classWide, [.. methods]);
        // A record of the protocol has its operations in a class of the game.
        return classWide && ClientClasses.Find(type.Name + "Operations") is { } operations ? Search(operations, name, true) : null;
    }

    private static object? Item(object thing, object key)
    {
        if (thing is IDictionary map)
        {
            var wanted = map.GetType().GetInterfaces().FirstOrDefault(one =>
                one.IsGenericType && one.GetGenericTypeDefinition() == typeof(IDictionary<,>))?.GetGenericArguments()[0];
            return ScriptValue.TryFit(key, wanted ?? typeof(object), out var fitted) is null ? null : map[fitted!];
        }
        if (key is not long place) return null;
        return thing is IList list && place >= 0 && place < list.Count ? list[(int)place] : null;
    }
}

/// <summary>All methods of one name; which is meant shows when it is called.</summary>
internal sealed record ScriptMethod(string Name, bool ClassWide, MethodInfo[] Overloads);
