namespace Lantern;

/// <summary>A chapter with its stages, in the order of the table.</summary>
public partial class StorylineChapterInfo
{
    public readonly OrderedDictionary<int, StorylineInfo> section_sectionInfo_dic = [];

    public int chapter;
    public string chapterName = "";

    /// <summary>Those that the player holds.</summary>
    public int chapterStars;
    public List<StorylineChapterRewardsInfo> chapterRewardsInfosList = [];

    /// <summary>The path that its stages stand on.</summary>
    public string chapterTextureName = "";
    public string chapterBGTextureName = "";
    public string chapterSectionDetailPanelBGTex = "";

    /// <summary>The first row of a stage counts.</summary>
    public void SetChapterSections(int section, StorylineInfo info) => section_sectionInfo_dic.TryAdd(section, info);

    public StorylineInfo? GetSectionObject(int section)
    {
        if (section_sectionInfo_dic.TryGetValue(section, out var info)) return info;
        LoggerHelper.Error($"checkpoints_copyDB不存在{chapter}章节关卡：{section}");
        return null;
    }

    public OrderedDictionary<int, StorylineInfo> GetAllSectionObjects() => section_sectionInfo_dic;

    public void SetChapterRewards(List<StorylineChapterRewardsInfo> rewards) => chapterRewardsInfosList = rewards;

    public List<StorylineChapterRewardsInfo> GetChapterRewards() => chapterRewardsInfosList;
}

/// <summary>A chest for so many stars of a chapter.</summary>
public partial class StorylineChapterRewardsInfo
{
    public const int NotEarned = 0, Claimable = 1, Claimed = 2;

    /// <summary>From 1 on.</summary>
    public int index;
    public int needStars;
    public List<CommonAwardInfo> itemInfo = [];
    public int state;
}
