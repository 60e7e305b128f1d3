namespace Lantern;

/// <summary>Reads the rows of gear with god power, so that the server does what the panels have shown.</summary>
internal static class GodPowerRules
{
    /// <summary>Rates are parts of this.</summary>
    public const int Whole = 10000;

    public const int Parts = 10, RegularParts = 8;

    /// <summary>The kinds of suits: of the parts 1 to 8, of the last two, and of all ten.</summary>
    public const int RegularSuit = 0, SpecialSuit = 1, PhaseSuit = 2;

    /// <summary>Their first and last parts.</summary>
    public static readonly (int Kind, int First, int Last)[] Suits =
        [(RegularSuit, 1, RegularParts), (SpecialSuit, RegularParts + 1, Parts), (PhaseSuit, 1, Parts)];

    private const int FirstSubType = 7600, LastSubType = 8599, BeforeFirstSystem = 75;
    private const int PlacesOfASystem = 20, BeforeFirstPlaces = 18000 - PlacesOfASystem;

    public static bool IsGear(itemdefDB? row) => row?._sub_type is >= FirstSubType and <= LastSubType;

    public static int SystemOf(itemdefDB row) => row._sub_type / 100 - BeforeFirstSystem;

    public static int PartOf(itemdefDB row) => row._sub_type % 100;

    public static int SubTypeOf(int system, int part) => (BeforeFirstSystem + system) * 100 + part;

    /// <summary>Where a part is worn: 18001 is the first of the first system.</summary>
    public static int PlaceOf(int system, int part) => BeforeFirstPlaces + PlacesOfASystem * system + part;

    public static int SystemAt(int place) => (place - BeforeFirstPlaces) / PlacesOfASystem;

    public static int PartAt(int place) => (place - BeforeFirstPlaces) % PlacesOfASystem;

    public static Dictionary<string, GodPowerEquipStrengthenDB> StrengtheningRows()
    {
        var rows = new Dictionary<string, GodPowerEquipStrengthenDB>();
        foreach (var row in JsonDB.GodPowerEquipStrengthenDBDict.Values) rows[Key(row._nSystemId, row._dressPos, row._level)] = row;
        return rows;
    }

    public static string Key(int system, int part, int level) => $"{system}_{part}_{level}";

    /// <summary>The step that a worn piece can take now; none at the last level, and while its phase is too low.</summary>
    public static GodPowerEquipStrengthenDB? Step(IReadOnlyDictionary<string, GodPowerEquipStrengthenDB> rows, itemdefDB piece, int level)
    {
        var (system, part) = (SystemOf(piece), PartOf(piece));
        var isThere = rows.TryGetValue(Key(system, part, level), out var step) && rows.ContainsKey(Key(system, part, level + 1));
        return isThere && piece._phase >= step!._phaseLimit ? step : null;
    }

    public static bool CanStrengthen(
        IReadOnlyDictionary<string, GodPowerEquipStrengthenDB> rows, itemdefDB? piece, int level, Func<int, int> count) =>
        piece is not null && Step(rows, piece, level) is { } step && HasAll(step._consume, count);

    /// <summary>Whether a piece can be lifted for materials alone. One that takes other pieces, and luck, is composed.</summary>
    public static bool CanUpgrade(int type, int godPower, Func<int, int> count) =>
        JsonDB.Get_GodPowerEquipConfigDB(type) is { _getEqpId: > 0, _upGradeConsumeEqpSuccRate.Length: 0 } row
        && godPower >= row._upGradeNeedGodPowerVal && HasAll(row._upGradeConsume, count);

    /// <summary>Whether it is worth composing: the materials are there, and at least one piece like it to put in.</summary>
    public static bool CanCompose(int type, bool inBag, int godPower, int alike, Func<int, int> count)
    {
        if (JsonDB.Get_GodPowerEquipConfigDB(type) is not { _getEqpId: > 0 } row || godPower < row._upGradeNeedGodPowerVal) return false;
        if (row._upGradeConsumeMoney is [var price, ..] && count(price._key) < price._value) return false;
        if (row._upGradeConsume is not [var material, ..]) return alike > 0;
        var isLikeIt = material._key == type;
        return count(material._key) >= material._value + (isLikeIt && inBag ? 1 : 0) && alike > (isLikeIt ? material._value : 0);
    }

    /// <summary>The chance with so many pieces put in; the last one holds for any more.</summary>
    public static int RateOf(DBVector2[] rates, int pieces) =>
        pieces < 1 || rates.Length == 0 ? 0 : rates[Math.Min(pieces, rates.Length) - 1]._value;

    /// <summary>Whether a piece can be put in to compose another: the same part and as good, of any system.</summary>
    public static bool IsAlike(itemdefDB one, itemdefDB other) =>
        IsGear(other) && (one._phase, one._phase_grade, PartOf(one)) == (other._phase, other._phase_grade, PartOf(other));

    /// <summary>The best that fits a place, the first of equal ones.</summary>
    public static T? Best<T>(IEnumerable<T> pieces, Func<T, int> type, int subType) where T : class
    {
        var (best, phase) = (default(T), int.MinValue);
        foreach (var piece in pieces)
        {
            if (JsonDB.Get_itemdefDB(type(piece)) is not { } row || row._sub_type != subType || row._phase <= phase) continue;
            (best, phase) = (piece, row._phase);
        }
        return best;
    }

    /// <summary>The level that a value of god power makes, 0 below the first.</summary>
    public static int LevelOf(int godPower) =>
        JsonDB.GodPowerValueLevelDBDict.Where(row => row.Value._needValue <= godPower).Select(row => row.Key).DefaultIfEmpty().Max();

    private static bool HasAll(DBVector2[] cost, Func<int, int> count) => Array.TrueForAll(cost, pair => count(pair._key) >= pair._value);
}
