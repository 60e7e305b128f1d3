namespace Lantern;

public static partial class Global
{
    public static string GetJobString(int job) => GetTip(job switch
    {
        100 => "G_10431",
        101 => "G_10432",
        102 => "G_10433",
        103 => "G_10434",
        _ => "G_10435",
    });

    public static string GetJobInfo(string jobId) => GetTip("JobName_" + jobId);

    public static Colour GetJobColor(int job) => job switch
    {
        100 or 103 => new(1, 0, 0),
        101 => new(0, 1, 1),
        102 => new(0, 1, 0),
        _ => Colour.White,
    };

    public static string GetVipName(int vip, bool neeedVipSuffix) => vip switch
    {
        1 => GetTip(neeedVipSuffix ? "G_10438" : "G_10439"),
        2 => GetTip(neeedVipSuffix ? "G_10440" : "G_10441"),
        3 => GetTip(neeedVipSuffix ? "G_10442" : "G_10443"),
        _ => "",
    };

    public static string GetCountryName(string countryId) => Nations.NameOf(countryId.QXToInt());

    public static string GetCountryTitleName(string countryId) => GetTip("NATION_" + countryId);

    /// <summary>The number of the growth system inside one of its ids.</summary>
    public static int Get_playersystem_lua(int id) => id % 10000 / 100;
}
