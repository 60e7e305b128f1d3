namespace Lantern;

/// <summary>A kind of stone, and the chance in ten-thousandths with one of them, with two, and so on.</summary>
internal sealed record UtilEquipHardenConsumeParam(int id, int[] successRate, bool IsPerfect = false)
{
    /// <summary>None for a count that is not on offer.</summary>
    public int? RateOf(int count) => count >= 1 && count <= successRate.Length ? successRate[count - 1] : null;
}

/// <summary>Reads the rows of strengthening, so that the server does what the panel has shown.</summary>
internal static class HardenRules
{
    /// <summary>Chances and bonuses are parts of this.</summary>
    public const int Whole = 10000;

    /// <summary>What became of a blow, as its result says it.</summary>
    public const int Failed = 0, Progressed = 1, NewLevel = 2;

    private const int StepsInAKey = 1000;
    private const int AttackMin = 2, AttackMax = 3;

    public static int HighestLevel => JsonDB.EquipHardenDBDict.Values.Select(step => step._hardenLevel).DefaultIfEmpty().Max();

    public static EquipHardenDB? Step(int level, int progress) => JsonDB.Get_EquipHardenDB(level * StepsInAKey + progress);

    /// <summary>The stones that a step takes, then the perfect ones that are good for its level.</summary>
    public static IEnumerable<UtilEquipHardenConsumeParam> Stones(int level, int progress, bool ofMount)
    {
        var (step, common) = (Step(level, progress), JsonDB.Get_EquipPublicDB(1));
        var plain = from option in (ofMount ? step?._mountConsume : step?._consume) ?? []
                    let parts = option.Split('*')
                    where parts.Length > 1
                    select new UtilEquipHardenConsumeParam(CellPair.Of(parts[0]).Id, Rates(parts[1]));
        var perfect = from stone in (ofMount ? common?._MountHardenPerfectItem : common?._PlyHardenPerfectItem) ?? []
                      where level < stone._value_y
                      orderby stone._value_x
                      select new UtilEquipHardenConsumeParam(stone._value_x, [Whole], IsPerfect: true);
        return plain.Concat(perfect);
    }

    /// <summary>By how much a level raises the values of the piece; 0 for one that does not exist.</summary>
    public static int RateAt(int level) => Step(level, 0)?._upEqpBaseAttrRate ?? 0;

    /// <summary>What a rate adds to one attribute of a piece. Both ends of the attack gain what the upper one gains.</summary>
    public static long Bonus(itemdefDB piece, int attribute, int rate)
    {
        var value = attribute == AttackMin && ValueOf(AttackMax) > 0 ? ValueOf(AttackMax) : ValueOf(attribute);
        return value * Math.Max(0, rate) / Whole;

        long ValueOf(int type) => Array.Find(piece._attributes, pair => pair._key == type)._value;
    }

    /// <summary>From pairs of count and chance: <c>1;2500&amp;2;5000</c>.</summary>
    private static int[] Rates(string pairs) => [.. CellPair.WholeOf(pairs.Replace('&', '|')).Select(pair => pair.Amount)];
}
