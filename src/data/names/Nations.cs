namespace Lantern;

public static class Nations
{
    /// <summary>Empty for a nation that does not exist.</summary>
    public static string NameOf(int nation) => JsonDB.Get_country_baseDB(nation)?._name ?? "";
}
