using System.Globalization;
using System.Numerics;

namespace Lantern;

/// <summary>
/// Cells of table files as values. Lists are parted by <c>|</c>, pairs and triples by <c>;</c>, and the level brackets of a
/// reward by <c>#</c>: <c>1-50:1001;5;1|1002;1;0#51-100:1003;1;1</c>.
/// </summary>
internal static class Cells
{
    private static readonly Dictionary<Type, Func<string, object>> Readers = new()
    {
        [typeof(string)] = static cell => cell,
        [typeof(int)] = static cell => Int(cell),
        [typeof(long)] = static cell => Long(cell),
        [typeof(float)] = static cell => Float(cell),
        [typeof(double)] = static cell => double.Parse(cell, NumberStyles.Float, CultureInfo.InvariantCulture),
        [typeof(int[])] = static cell => List(cell, Int),
        [typeof(string[])] = static cell => cell.Split('|'),
        [typeof(DBVector2)] = static cell => Pair(cell),
        [typeof(DBVector2[])] = static cell => List(cell, Pair),
        [typeof(DBVectorL2[])] = static cell => List(cell, LongPair),
        [typeof(DBVectorF2)] = static cell => Point(cell),
        [typeof(DBVector3[])] = static cell => List(cell, Triple),
        [typeof(DBReward[])] = static cell => Array.ConvertAll(cell.Split('#'), Reward),
        [typeof(DBTfData[])] = static cell => List(cell, Thing),
        [typeof(Vector2)] = static cell => Place(cell),
        [typeof(Vector2[])] = static cell => List(cell, Place),
        [typeof(Vector3)] = static cell => Space(cell),
        [typeof(Vector3[])] = static cell => List(cell, Space),
    };

    /// <summary>Throws a <see cref="FormatException"/> or <see cref="OverflowException"/> when the text is no such value.</summary>
    public static Func<string, object> ReaderOf(Type type) =>
        Readers.TryGetValue(type, out var reader) ? reader : throw new NotSupportedException($"A table column cannot be a {type.Name}.");

    /// <summary>For texts that are taken apart only when they are needed: what is no number, or does not fit, counts as 0.</summary>
    public static int NumberOr0(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    private static int Int(string text) => int.Parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);

    private static long Long(string text) => long.Parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);

    private static float Float(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    private static DBVector2 Pair(string text)
    {
        var parts = Parts(text, 2);
        return new DBVector2(Int(parts[0]), Int(parts[1]));
    }

    private static DBVectorL2 LongPair(string text)
    {
        var parts = Parts(text, 2);
        return new DBVectorL2(Int(parts[0]), Long(parts[1]));
    }

    private static DBVectorF2 Point(string text)
    {
        var place = Place(text);
        return new DBVectorF2(place.X, place.Y);
    }

    private static DBVector3 Triple(string text)
    {
        var parts = Parts(text, 3);
        return new DBVector3(Int(parts[0]), Int(parts[1]), Int(parts[2]));
    }

    private static Vector2 Place(string text)
    {
        var parts = Parts(text, 2);
        return new Vector2(Float(parts[0]), Float(parts[1]));
    }

    private static Vector3 Space(string text)
    {
        var parts = Parts(text, 3);
        return new Vector3(Float(parts[0]), Float(parts[1]), Float(parts[2]));
    }

    private static DBReward Reward(string text)
    {
        var colon = text.IndexOf(':');
        var levels = text[..Math.Max(colon, 0)].Split('-');
        if (colon < 0 || levels.Length != 2) throw new FormatException($"'{text}' does not begin with levels, as in 1-50:");
        return new DBReward(Int(levels[0]), Int(levels[1]), List(text[(colon + 1)..], Triple));
    }

    private static DBTfData Thing(string text)
    {
        var p = Parts(text, 7);
        var place = new DBVector3(Int(p[1]), Int(p[2]), Int(p[3]));
        return new DBTfData(p[0], place, new DBVector3(Int(p[4]), Int(p[5]), Int(p[6])));
    }

    private static T[] List<T>(string text, Converter<string, T> read) => text.Length == 0 ? [] : Array.ConvertAll(text.Split('|'), read);

    private static string[] Parts(string text, int count)
    {
        var parts = text.Split(';');
        return parts.Length == count ? parts : throw new FormatException($"'{text}' does not have {count} parts.");
    }
}
