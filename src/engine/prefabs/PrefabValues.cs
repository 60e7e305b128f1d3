/*
 * Turns field values into JSON and back, where Write goes by the value at hand and Read by the
 * type of the field, since the JSON does not name types. Both call themselves for the items of
 * lists and the fields of plain structures. What belongs to the tree or is an asset is left to the
 * caller, through refer when writing and find when reading, so this code knows nothing of node
 * numbers.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lantern.Engine;

/// <summary>
/// Values of component fields as JSON: numbers, texts and vectors as they are, plain structures as objects, nodes and
/// components of the tree by their number in it, assets by their name.
/// </summary>
internal static class PrefabValues
{
    private const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;

    public static JsonNode? Write(object? value, Func<object, JsonNode?> refer)
    {
        // The order matters: texts, truths, enums and floats are IConvertible too, and must be
        // caught before the general case for numbers.
        switch (value)
        {
            case null: return null;
            case string text: return text;
            case bool truth: return truth;
            case Enum member: return member.ToString();
            case float number: return number;
            case IConvertible number: return JsonNode.Parse(number.ToString(null));
            case Vector2 v: return new JsonArray(v.X, v.Y);
            case Vector3 v: return new JsonArray(v.X, v.Y, v.Z);
            case Vector4 v: return new JsonArray(v.X, v.Y, v.Z, v.W);
            case Colour c: return new JsonArray(c.R, c.G, c.B, c.A);
            case IList list: return new JsonArray([.. list.Cast<object?>().Select(item => Write(item, refer))]);
        }
        // Asked before the type is checked, so a class that is not plain can still be written as a
        // reference. Null means it is none.
        if (refer(value) is { } reference) return reference;
        var type = value.GetType();
        if (!IsPlain(type)) throw new InvalidDataException($"A {type.Name} cannot be written into a prefab.");
        var (fields, fresh) = (new JsonObject(), Activator.CreateInstance(type));
        foreach (var field in type.GetFields(Public))
        {
            var content = field.GetValue(value);
            // A zero must be written where a new one has something else.
            var isChanged = content is ValueType && !content.Equals(field.GetValue(fresh));
            // If a new structure has 1 in a field, a 0 there is a default value but differs from
            // the new one, so it is written; left out, it would come back as 1.
            if (isChanged || !IsDefault(content)) fields[field.Name] = Write(content, refer);
        }
        return fields;
    }

    public static object? Read(Type type, JsonElement value, Func<Type, JsonElement, object?> find)
    {
        // A nullable field is read as the type inside it, and null itself is dealt with next.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (value.ValueKind == JsonValueKind.Null) return null;
        if (type == typeof(string)) return value.GetString();
        if (type == typeof(bool)) return value.GetBoolean();
        // Enums are stored by member name, so renaming a member makes older files throw here.
        if (type.IsEnum) return Enum.Parse(type, value.GetString()!);
        if (type == typeof(float)) return value.GetSingle();
        // Other number types go through a double; one too large for the field's type throws.
        if (type.IsPrimitive) return Convert.ChangeType(value.GetDouble(), type);
        if (type == typeof(Vector2)) return new Vector2(value[0].GetSingle(), value[1].GetSingle());
        if (type == typeof(Vector3)) return new Vector3(value[0].GetSingle(), value[1].GetSingle(), value[2].GetSingle());
        if (type == typeof(Vector4) || type == typeof(Colour)) return Four(type, value);
        // Has to come after the vectors and colours, which are JSON arrays as well.
        if (value.ValueKind == JsonValueKind.Array) return ReadList(type, value, find);
        if (!IsPlain(type) || value.ValueKind != JsonValueKind.Object) return find(type, value);
        // Stays boxed as an object, because SetValue then changes this very box; with a structure
        // in a typed variable it would fill a copy.
        var made = Activator.CreateInstance(type)!;
        foreach (var entry in value.EnumerateObject())
        {
            if (type.GetField(entry.Name, Public) is { } field) field.SetValue(made, Read(field.FieldType, entry.Value, find));
        }
        return made;
    }

    /// <summary>Left out of the file, since a new component has it anyway.</summary>
    public static bool IsDefault(object? value) =>
        value is null || value.GetType() is { IsValueType: true } type && value.Equals(Activator.CreateInstance(type))
        || value is ICollection { Count: 0 };

    /// <summary>
    /// Decides on both ways whether something is taken apart field by field. Structures are,
    /// classes only if marked Serializable.
    /// </summary>
    private static bool IsPlain(Type type) =>
        type is { IsValueType: true, IsPrimitive: false } || type.IsDefined(typeof(SerializableAttribute));

    private static object Four(Type type, JsonElement value)
    {
        var v = new Vector4(value[0].GetSingle(), value[1].GetSingle(), value[2].GetSingle(), value[3].GetSingle());
        return type == typeof(Vector4) ? v : new Colour(v.X, v.Y, v.Z, v.W);
    }

    private static IList ReadList(Type type, JsonElement value, Func<Type, JsonElement, object?> find)
    {
        // An array knows its element type; for other lists the first type argument is taken, as
        // int in List<int>.
        var kind = type.GetElementType() ?? type.GetGenericArguments()[0];
        var items = value.EnumerateArray().Select(item => Read(kind, item, find)).ToList();
        if (!type.IsArray)
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (var item in items) list.Add(item);
            return list;
        }
        // The array must be made with the exact element type, or it could not be set into the
        // field.
        var array = Array.CreateInstance(kind, items.Count);
        for (var i = 0; i < items.Count; i++) array.SetValue(items[i], i);
        return array;
    }
}
