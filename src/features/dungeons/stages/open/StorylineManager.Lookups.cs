/*
 * Finds chapters and stages in the static dictionary that Init fills. A stage id packs both
 * numbers, chapter times ChapterStep plus stage, and two methods here take it apart.
 */
namespace Lantern;

// Questions about chapters that need no manager at hand.
public partial class StorylineManager
{
    public static OrderedDictionary<int, StorylineChapterInfo> GetAllChaptersObject() => storyline_chapter_sections_dic;

    /// <summary>
    /// 3005 gives chapter 3; anything below 1 counts as chapter 1.
    /// </summary>
    public static int GetChapterIDByConfigKey(int key) => key < 1 ? 1 : key / ChapterStep;

    /// <summary>
    /// 3005 gives stage 5.
    /// </summary>
    public static int GetSectionIDByConfigKey(int key) => key < 1 ? 1 : key % ChapterStep;

    public static StorylineChapterInfo? GetChapterObjects(int chapter)
    {
        // Before Init there is nothing to find, so this is no error; an unknown chapter in a
        // filled table is logged.
        if (storyline_chapter_sections_dic.Count == 0) return null;
        if (storyline_chapter_sections_dic.TryGetValue(chapter, out var info)) return info;
        LoggerHelper.Error("checkpoints_copyDB不存在章节：" + chapter);
        return null;
    }

    public static StorylineInfo? GetStorylineInfo(int chapter, int section) =>
        GetChapterObjects(chapter) is { section_sectionInfo_dic.Count: > 0 } info ? info.GetSectionObject(section) : null;

    /// <summary>
    /// An unknown chapter or stage counts as not passed.
    /// </summary>
    public static bool GetSectionIsPass(int chapter, int section) => GetStorylineInfo(chapter, section)?.IsPassSection() == true;
}
