namespace Lantern;

/// <summary>What the rows of the beauties say, for their panels and for the server.</summary>
internal static class BeautyRules
{
    /// <summary>States of a beauty: the first is only the client's, for one whose price the player lacks.</summary>
    public const int Missing = -1, Ready = 1, Active = 2;

    /// <summary>A fate raises by parts of this.</summary>
    public const int Whole = 10000;

    public static IEnumerable<Beauty_FateDB> FatesOf(int beauty) => JsonDB.Beauty_FateDBDict.Values.Where(row => row._cy_belong == beauty);

    public static IEnumerable<Beauty_UpGradeDB> StepsOf(int beauty) =>
        JsonDB.Beauty_UpGradeDBDict.Values.Where(row => row._belong == beauty);

    public static Beauty_UpGradeDB? Step(int beauty, int level) => StepsOf(beauty).FirstOrDefault(row => row._level == level);

    public static bool IsAtTop(int beauty, int level) => Step(beauty, level + 1) is null;

    /// <summary>Experience that finishes a level.</summary>
    public static int Need(int beauty, int level) => Step(beauty, level)?._need_exp ?? 0;

    /// <summary>What lies between the beginning of a level and the last one.</summary>
    public static int NeedToTop(int beauty, int level) => IsAtTop(beauty, level) ? 0 : Need(beauty, level) + NeedToTop(beauty, level + 1);

    /// <summary>What she gives at a level; one who has none yet shows her first.</summary>
    public static string Attributes(int beauty, int level) =>
        (Step(beauty, level == 0 ? 1 : level) ?? StepsOf(beauty).FirstOrDefault())?._attribute ?? "";

    public static long FirstValue(int beauty, int attribute) =>
        CellPair.WholeOf(StepsOf(beauty).LastOrDefault(row => row._level == 1)?._attribute)
            .LastOrDefault(value => value.Id == attribute).Amount;

    /// <summary>Everything that is asked for is there.</summary>
    public static bool Covers(string cost, Func<int, int> held) => CellPair.WholeOf(cost).TrueForAll(need => held(need.Id) >= need.Amount);

    /// <summary>All that an active beauty gives: by her level, her fates and her skill.</summary>
    public static Dictionary<int, long> Values(int beauty, int level, IReadOnlyCollection<int> fates)
    {
        var sum = new Dictionary<int, long>();
        foreach (var (type, value) in CellPair.WholeOf(Attributes(beauty, level))) Add(type, value);
        var active = FatesOf(beauty).Where(row => fates.Contains(row._id));
        foreach (var (type, share) in active.SelectMany(row => CellPair.WholeOf(row._cy_attribute)))
        {
            Add(type, FirstValue(beauty, type) * share / Whole);
        }
        foreach (var (type, value) in CellPair.WholeOf(Step(beauty, level)?._skill_att)) Add(type, value);
        return sum;

        void Add(int type, long value) => sum[type] = sum.GetValueOrDefault(type) + value;
    }
}
