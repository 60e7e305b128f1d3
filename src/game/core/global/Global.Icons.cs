namespace Lantern;

public static partial class Global
{
    private static readonly string[] JobSprites = ["img_jianzun", "img_shennu", "img_yuhuang", "img_xiuluo"];

    /// <summary>The head icon that a player chose, else the one of his sex and job.</summary>
    public static string GetPlayerHeadIconName(int id, int sex, int job, bool isMain = false)
    {
        if (id <= 0 || JsonDB.Get_headiconDB(id) is not { } icon) return $"head_{sex}_{job}";
        return icon._icon_default + (icon._use_sex > 0 ? "_" + sex : "") + (icon._use_job > 0 ? "_" + job : "");
    }

    public static string GetJobHeadIconName(int job) =>
        JsonDB.Get_jobskilldefDB(job) is { } skills ? "skill_" + skills._attack1 : "";

    public static string GetHeadIconName(int sex, int job) => new UtilHeadIconSpriteName(job, sex).spriteName;

    public static string GetBigHeadIcon(int sex, int job) => $"head0_{sex}_{job}";

    public static string GetPlayerHeadIconBgName(int id) => LookSprite(id, "");

    /// <summary>The frame of whoever has not chosen one.</summary>
    public static string FrameOrPlain(string name) => name.Length > 0 ? name : "face";

    public static string GetPlayerChatBubbleName(int id) => LookSprite(id, liaotkuangDefaultName);

    public static string GetJobSpr(int id) => id is >= 100 and <= 103 ? JobSprites[id - 100] : "";

    public static string GetCountryIconName(int countryId) => countryId switch
    {
        >= 1 and <= 3 => "img_zjm_gjicon" + countryId,
        4 => "img_mangicon",
        _ => "",
    };

    /// <summary>For scripts: the second and the third nation change places, so with our seals it shows the wrong ones.</summary>
    public static string GetCountryIconName1(int countryId) => countryId switch
    {
        1 or 4 => "img_zjm_gjicon" + countryId,
        2 => "img_zjm_gjicon3",
        3 => "img_zjm_gjicon2",
        _ => "",
    };

    public static string GetMoneyTypeSpriteName(int itemID) => itemID.ToString();

    public static string GetRankIconStr(int _num) => _num switch
    {
        1 => "img_phb_dymicon",
        2 => "img_phb_demicon",
        3 => "img_phb_dsmicon",
        _ => "",
    };

    public static string SetCardNationIcon(int nation) => "img_zjm_gjicon" + nation;

    public static string GetBossNationIcon(int nation) => nation switch
    {
        1 => "img_xianicon",
        2 => "img_moicon",
        3 => "img_yaoicon",
        _ => "",
    };

    public static string GetGodBeastBeadName() => "";

    public static string GetPetQuality(int quality) => quality switch
    {
        >= 1 and <= 5 => StringHelper.GetEnglishIconNameByQuality(quality),
        7 => "img_SP",
        _ => "img_UR",
    };

    private static string LookSprite(int id, string none) =>
        id > 0 && JsonDB.Get_fashionsystemDB(id) is { } look ? look._spriteName : none;
}
