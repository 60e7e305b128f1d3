namespace Lantern;

/// <summary>A line of a tip: a name on the left, a value on the right.</summary>
/// <param name="More">Than the piece that is worn.</param>
/// <param name="MoreText">That amount as it is written.</param>
public readonly record struct TipLine(string Name, string Value, long More = 0, string MoreText = "")
{
    private const int AttackMin = 2;
    private const int AttackMax = 3;

    /// <param name="bonus">What strengthening adds.</param>
    public static TipLine Of(int key, long value, long more = 0, long bonus = 0, int job = 0) => new(
        Global.GetAttributeName(key, false, job), Global.GetAttributeNum(key, value) + Bonus(key, bonus), more,
        Global.GetAttributeNum(key, Math.Abs(more)));

    /// <summary>Both ends of the attack share the first line; there the upper one is compared.</summary>
    public static List<TipLine> Of(
        Dictionary<int, long> attributes, Dictionary<int, long>? worn = null, Func<int, long, long>? bonus = null)
    {
        var lines = new List<TipLine>();
        var range = attributes.ContainsKey(AttackMin) && attributes.ContainsKey(AttackMax);
        foreach (var (key, value) in attributes)
        {
            var (more, added) = (worn?.TryGetValue(key, out var before) == true ? value - before : 0, bonus?.Invoke(key, value) ?? 0);
            var line = Of(key, value, more, added);
            if (range && key == AttackMax)
            {
                lines.Insert(0, line with { Value = StringHelper.GetAttackValueString($"{attributes[AttackMin]}", line.Value) });
            }
            else if (!range || key != AttackMin)
            {
                lines.Add(line);
            }
        }
        return lines;
    }

    /// <summary>Of a column of a table; of a repeated attribute the first holds.</summary>
    public static Dictionary<int, long> Attributes(IEnumerable<DBVectorL2> column) =>
        column.DistinctBy(attribute => attribute._key).ToDictionary(attribute => attribute._key, attribute => attribute._value);

    public TipLine In(string colour) => this with { Name = colour + Name, Value = colour + Value };

    private static string Bonus(int key, long bonus) => bonus > 0 ? $" {TipParts.Good}+{Global.GetAttributeNum(key, bonus)}[-]" : "";
}
