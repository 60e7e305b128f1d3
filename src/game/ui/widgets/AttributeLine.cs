namespace Lantern;

/// <summary>What one line says; without <paramref name="Next"/> it has no arrow.</summary>
public readonly record struct AttributeLine(string Name, string Now, string? Next = null)
{
    private const int AttackMin = 2;
    private const int AttackMax = 3;

    /// <summary>
    /// A line for each attribute, in the order given; those that only the next step brings come last and rise from 0. Of an
    /// attribute that comes several times the sum is shown.
    /// </summary>
    /// <param name="next">None or empty at the last step.</param>
    /// <param name="joinAttack">Both ends of the attack share a line: 820-1240.</param>
    public static List<AttributeLine> Of(
        IEnumerable<(int Type, long Value)> now, IEnumerable<(int Type, long Value)>? next = null, bool joinAttack = true)
    {
        var before = now.ToLookup(pair => pair.Type, pair => pair.Value);
        var after = (next ?? []).ToLookup(pair => pair.Type, pair => pair.Value);
        var types = before.Concat(after).Select(values => values.Key).Distinct().ToList();
        var joined = joinAttack && types.Contains(AttackMin) && types.Remove(AttackMax);
        return [.. types.Select(Line)];

        AttributeLine Line(int type) => new(Name(type), Text(before, type), after.Contains(type) ? Text(after, type) : null);

        string Name(int type) => Global.GetAttributeName(type, show_selfName: !joinAttack);

        string Text(ILookup<int, long> values, int type) => joined && type == AttackMin
            ? StringHelper.GetAttackValueString(Number(values, AttackMin), Number(values, AttackMax))
            : Number(values, type);
    }

    /// <summary>Numbers too large for a sum are a server's nonsense; the page shows it and stays.</summary>
    private static string Number(ILookup<int, long> values, int type) =>
        Global.GetAttributeNum(type, values[type].Aggregate(0L, (sum, value) => unchecked(sum + value)));
}
