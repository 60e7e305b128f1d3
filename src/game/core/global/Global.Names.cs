namespace Lantern;

public static partial class Global
{
    public static string GetSexString(int sex) => GetTip(sex == 201 ? "SEX_M" : "SEX_G");

    public static string GetDoubleMountModeName(int ntype, string name)
    {
        var key = ntype switch { 1 => "G_10456", 2 => "G_10457", _ => "G_10458" };
        return GetTip(key, StringHelper.GetShortName(name));
    }

    /// <summary>White parts of a text in another colour, or in the usual one of panels.</summary>
    public static string ChangeWhiteToMyColor(string text, string? myColor)
    {
        if (string.IsNullOrEmpty(myColor)) myColor = ColorFormatHelper.GetDefaultColorHex();
        return text.Replace("[FFFFFF]", myColor).Replace("[ffffff]", myColor).Replace("[F2F2F2]", myColor);
    }

    public static string GetNationSprName(UtilCountryType type) => type switch
    {
        UtilCountryType.country_type_shu => "img_cj_mo",
        UtilCountryType.country_type_wu or UtilCountryType.country_type_ximang => "img_cj_yao",
        _ => "img_cj_xian",
    };

    public static string GetNationState(Country.CountryState state) => state switch
    {
        Country.CountryState.enStateSuper => "img_jszg_bz3",
        Country.CountryState.enStateStrong => "img_jszg_bz2",
        _ => "img_jszg_bz1",
    };
}

public enum UtilCountryType
{
    country_type_wei = 1,
    country_type_shu,
    country_type_wu,
    country_type_ximang,
}
