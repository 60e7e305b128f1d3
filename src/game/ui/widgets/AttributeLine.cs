namespace Lantern;

/// <summary>What one line says; an arrow leads to the next value, none to a gain.</summary>
public readonly record struct AttributeLine(string Name, string Now, string? Next = null, bool IsGain = false)
{
    private const int AttackMin = 2;
    private const int AttackMax = 3;

    /// <summary>
    /// A line for each attribute, in the order given; those that only the next step brings come last and rise from 0. Of an
    /// attribute that comes several times the sum is shown.
    /// </summary>
    /// <param name="next">None or empty at the last step.</param>
    /// <param name="joinAttack">Both ends of the attack share a line: 820-1240.</param>
    /// <param name="gains">What the next step adds, "+22", in place of the next value; nothing where a value stays.</param>
    public static List<AttributeLine> Of(
        IEnumerable<(int Type, long Value)> now, IEnumerable<(int Type, long Value)>? next = null,
        bool joinAttack = true, bool gains = false)
    {
        var before = now.ToLookup(pair => pair.Type, pair => pair.Value);
        var after = (next ?? []).ToLookup(pair => pair.Type, pair => pair.Value);
        var added = (next ?? []).Concat(now.Select(pair => (pair.Type, -pair.Value))).ToLookup(pair => pair.Item1, pair => pair.Item2);
        var types = before.Concat(after).Select(values => values.Key).Distinct().ToList();
        var joined = joinAttack && types.Contains(AttackMin) && types.Remove(AttackMax);
        return [.. types.Select(Line)];

        AttributeLine Line(int type) => new(Name(type), Text(before, type), after.Contains(type) ? Step(type) : null, gains);

        string? Step(int type)
        {
            if (!gains) return Text(after, type);
            // The attack mostly grows at both ends alike.
            var isRange = joined && type == AttackMin && Sum(added, AttackMin) != Sum(added, AttackMax);
            if (isRange) return "+" + Text(added, type);
            return Sum(added, type) == 0 ? null : "+" + Number(added, type);
        }

        string Name(int type) => Global.GetAttributeName(type, show_selfName: !joinAttack);

        string Text(ILookup<int, long> values, int type) => joined && type == AttackMin
            ? StringHelper.GetAttackValueString(Number(values, AttackMin), Number(values, AttackMax))
            : Number(values, type);
    }

    private static string Number(ILookup<int, long> values, int type) => Global.GetAttributeNum(type, Sum(values, type));

    /// <summary>Numbers too large for a sum are a server's nonsense; the page shows it and stays.</summary>
    private static long Sum(ILookup<int, long> values, int type) => values[type].Aggregate(0L, (sum, value) => unchecked(sum + value));
}
