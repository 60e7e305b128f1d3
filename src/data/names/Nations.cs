namespace Lantern;

public static class Nations
{
    /// <summary>Those that players can belong to.</summary>
    public static IEnumerable<int> InPlay =>
        JsonDB.country_baseDBDict.Values.Where(nation => nation._country_show > 0).Select(nation => nation._country_id);

    /// <summary>Empty for a nation that does not exist.</summary>
    public static string NameOf(int nation) => JsonDB.Get_country_baseDB(nation)?._name ?? "";
}
