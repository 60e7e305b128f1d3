namespace Lantern;

/// <summary>What the rows of the generals say about growing, for their panels and for the server.</summary>
internal static class GeneralRules
{
    /// <summary>How a general is won: with his things from the roster, or only by using one of them.</summary>
    public const int FromRoster = 2, BySeal = 1;

    /// <summary>With so many generals in their seats the skill of a formation works.</summary>
    public const int SeatsForSkill = 4;

    /// <summary>Percent by which a level of a bond makes its members strike harder.</summary>
    public const int BondStrike = 10;

    private const int KeysOfAGeneral = 1000, KeysOfABond = 10000;

    /// <summary>Ratios are parts of this, growth of hundredths.</summary>
    private const int Whole = 10000, Hundredth = 100;

    public static pet_feedDB? Star(int general, int star) => JsonDB.Get_pet_feedDB(general * KeysOfAGeneral + star);

    public static slave_awakeDB? Awakening(int general, int level) => JsonDB.Get_slave_awakeDB(general * KeysOfAGeneral + level);

    public static pet_formationDB? Formation(int formation, int level) => JsonDB.Get_pet_formationDB(formation * KeysOfAGeneral + level);

    /// <summary>A bond that is not active is shown as it will be at first.</summary>
    public static pet_fetterDB? Bond(int bond, int level) => JsonDB.Get_pet_fetterDB(bond * KeysOfABond + Math.Max(1, level));

    /// <summary>What generals eat, and how much each lets them learn.</summary>
    public static List<CellPair> Foods => CellPair.WholeOf(JsonDB.Get_slave_publicDB(1)?._up_level_item_exp);

    /// <summary>He has learned all that his level can teach him, and needs more than food.</summary>
    public static bool IsAtBreak(int level, int experience) =>
        JsonDB.Get_pet_levelDB(level) is { _need_break: 1 } row && experience >= row._exp && JsonDB.Get_pet_levelDB(level + 1) is not null;

    // What the player could do now. Each is given how many of a thing he has.

    public static bool CanWin(pet_baseDB row, Func<int, int> held) => row._act_way == FromRoster && held(row._egg_id) >= row._cost_egg_num;

    public static bool CanRaise(int level, int experience, Func<int, int> held)
    {
        if (JsonDB.Get_pet_levelDB(level) is not { } row || JsonDB.Get_pet_levelDB(level + 1) is null) return false;
        if (IsAtBreak(level, experience)) return held(row._break_consume._key) >= row._break_consume._value;
        return row._next_id != 0 && Foods.Exists(food => held(food.Id) > 0);
    }

    public static bool CanFeed(int general, int star, Func<int, int> held) =>
        Star(general, star) is { _next_star: not 0 } row && CellPair.WholeOf(row._condition).Exists(food => held(food.Id) > 0);

    public static bool CanAwaken(int general, int level, int awakening, Func<int, int> held) =>
        Awakening(general, awakening) is { _next_level: not 0 } row && level >= row._slave_level && Covers(row._cost, held);

    public static bool Covers(string cost, Func<int, int> held) =>
        CellPair.WholeOf(cost).TrueForAll(need => held(need.Id) >= need.Amount);

    // What they give

    /// <summary>A general's own values; what he gives to his master.</summary>
    public static Dictionary<int, long> Values(pet_baseDB row, int level, int star, int awakening)
    {
        var sum = new Dictionary<int, long>();
        AddCell(row._base_attr);
        if (Star(row._id, star) is { } step)
        {
            foreach (var growth in step._base_aptitude) Add(growth._key, growth._value * (level - 1) / Hundredth);
            AddCell(step._fix_attr);
        }
        for (var i = 1; i <= awakening; i++) AddCell(Awakening(row._id, i)?._attribute);
        foreach (var (skill, at) in Skills(row._id, awakening))
        {
            foreach (var value in Trigger(skill._real_skill_id, at)?._attributecolumn ?? []) Add(value._key, value._value);
        }
        return sum;

        void AddCell(string? cell)
        {
            foreach (var (type, value) in CellPair.WholeOf(cell)) Add(type, value);
        }

        void Add(int type, long value) => sum[type] = sum.GetValueOrDefault(type) + value;
    }

    /// <summary>Each of a general's skills that he has learned, at its level.</summary>
    public static IEnumerable<(pet_skillDB Skill, int Level)> Skills(int general, int awakening) => JsonDB.pet_skillDBDict.Values
        .Where(row => row._belong_pet_id == general && row._need_awake_level <= awakening)
        .GroupBy(row => row._real_skill_id).Select(rows => rows.MaxBy(row => row._level)!).Select(row => (row, row._level));

    public static bufftriggerDB? Trigger(int type, int level) => JsonDB.Get_bufftriggerDB(type * 1000 + level);

    /// <summary>The seats of a level, each with the share of its general's first values that it gives.</summary>
    public static List<CellPair>[] Seats(pet_formationDB row) =>
        Array.ConvertAll(row._pos_attr.Split('#'), seat => CellPair.WholeOf(seat));

    /// <summary>What a seat adds of a value.</summary>
    public static long Share(int ratio, int value) => (long)ratio * value / Whole;
}
