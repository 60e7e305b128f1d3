namespace Lantern;

/// <summary>How the values of fates are written.</summary>
internal static class CardValues
{
    private const int Hundredth = 100;

    /// <summary>Hundredths of a percent of what the player's level gives him.</summary>
    public static IEnumerable<(string Name, string Value)> OfScales(IEnumerable<(int Id, long Value)> values) =>
        values.Select(value => (Global.GetCardTypeName(value.Id), $"+{value.Value / Hundredth}%"));

    public static IEnumerable<(string Name, string Value)> OfFlat(IEnumerable<(int Id, long Value)> values) =>
        values.Select(value => (Global.GetDBAttriTypeName(value.Id, false), "+" + Global.GetAttributeNum(value.Id, value.Value, false, 2)));

    public static IEnumerable<(string Name, string Value)> OfScales(IEnumerable<CellPair> values) => OfScales(values.Select(Long));

    public static IEnumerable<(string Name, string Value)> OfFlat(IEnumerable<CellPair> values) => OfFlat(values.Select(Long));

    private static (int, long) Long(CellPair pair) => (pair.Id, pair.Amount);
}
