/*
 * Holds one stage: what its table row says, and the player's progress on it. StorylineManager
 * creates it and calls SetConfig once, which splits the packed text columns into fields; later the
 * manager writes sectionStars and isSelf from the server's answers. Panels read both kinds of data
 * from the same object.
 */
using System.Globalization;
using System.Numerics;

namespace Lantern;

/// <summary>
/// The order matters, as the number in _section_level is cast to it: 1 is Normal, 3 is Horrible.
/// </summary>
public enum SectionDifficultDegree
{
    None, Normal, Elite, Horrible,
    BackUpDegreeOne, BackUpDegreeTwo, BackUpDegreeThree, BackUpDegreeFour, BackUpDegreeFive, BackUpDegreeSix, BackUpDegreeSeven,
}

/// <summary>
/// Cast from the first part of _limit, so 0 is Normal and 3 is Legend; new values belong at the
/// end.
/// </summary>
public enum VIPGearLimit
{
    Normal, Platinum, Supremacy, Legend,
}

/// <summary>A stage of a chapter, and how far the player is there.</summary>
public partial class StorylineInfo
{
    /// <summary>
    /// The two values of SectionShowType that SetShow can read.
    /// </summary>
    public const int Picture = 1, Model = 2;

    public List<CommonAwardInfo> firstPassRewards = [];
    public List<CommonAwardInfo> sweepRewrds = [];

    /// <summary>
    /// Stays 0 until the server reports stars; more than 0 means passed.
    /// </summary>
    public int sectionStars;

    /// <summary>It is the next one to challenge.</summary>
    public bool isSelf;

    /// <summary>
    /// Null until SetConfig has run, so GetConfig is only of use after it.
    /// </summary>
    private checkpoints_copyDB config = null!;

    public int Chapter { get; set; }

    public int Section { get; set; }

    public string ChapterName { get; set; } = "";

    public string SectionName { get; set; } = "";

    public SectionDifficultDegree Degree { get; set; }

    public int MaxStarNums { get; set; }

    public VIPGearLimit VipGears { get; set; }

    public int VipLevelLimit { get; set; }

    public int PlayerLevelLimit { get; set; }

    /// <summary>On the picture of the chapter, from its middle.</summary>
    public Vector3 SectionPos { get; set; }

    public int SectionShowType { get; set; }

    /// <summary>
    /// Filled for both kinds of show, from the third part for a picture and from the second for a
    /// model.
    /// </summary>
    public int SectionModelID { get; set; }

    public string SectionTexName { get; set; } = "";

    public int SectionModelQuility { get; set; }

    public string SectionModelShowName { get; set; } = "";

    public void SetConfig(checkpoints_copyDB row)
    {
        config = row;
        (Chapter, Section, ChapterName, SectionName) = (row._chapter, row._section, row._chapter_name, row._section_name);
        (Degree, MaxStarNums) = ((SectionDifficultDegree)row._section_level, row._section_star);
        // Needs three parts: "1;5;30" means Platinum, VIP level 5 and player level 30. Fewer would
        // throw.
        var limits = row._limit.Split(';');
        (VipGears, VipLevelLimit, PlayerLevelLimit) = ((VIPGearLimit)limits[0].QXToInt(), limits[1].QXToInt(), limits[2].QXToInt());
        (firstPassRewards, sweepRewrds) = (Global.ParseAwardMsg(row._front_section_award), Global.ParseAwardMsg(row._front_sweep_award));
        // "-120.5_80" becomes (-120.5, 80, 0). The invariant culture keeps the point as decimal
        // sign on devices whose language uses a comma.
        var place = Array.ConvertAll(row._section_position.Split('_'), number => float.Parse(number, CultureInfo.InvariantCulture));
        SectionPos = new Vector3(place[0], place[1], 0);
        SectionModelShowName = row._modelShowName;
        // Comes after Chapter and Section are set, because the error message in SetShow names
        // them.
        SetShow(row._section_show.Split(';'));
    }

    public checkpoints_copyDB GetConfig() => config;

    public List<CommonAwardInfo> FirstPassRewards() => firstPassRewards;

    public List<CommonAwardInfo> SweepRewrds() => sweepRewrds;

    public bool IsPassSection() => sectionStars > 0;

    private void SetShow(string[] show)
    {
        // A row with fewer than two parts is logged, and the show fields keep their defaults; the
        // stage itself remains usable.
        if (show.Length < 2)
        {
            LoggerHelper.Error($"关卡副本配置表第{Chapter}章节第{Section}关的section_show字段格式错误");
            return;
        }
        SectionShowType = show[0].QXToInt();
        // A picture is followed by whom it shows, a figure by its quality.
        var third = show.ElementAtOrDefault(2).QXToInt();
        // "1;name;12" sets the texture to name and the model id to 12; "2;12;3" sets model id 12
        // and quality 3. Another kind sets neither.
        if (SectionShowType == Picture) (SectionTexName, SectionModelID) = (show[1], third);
        else if (SectionShowType == Model) (SectionModelID, SectionModelQuility) = (show[1].QXToInt(), third);
    }
}
