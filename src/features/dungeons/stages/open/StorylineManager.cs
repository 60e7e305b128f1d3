/*
 * Builds chapters, stages and chests from the checkpoint table and keeps them up to date with the
 * server's messages. Init clears everything and reads the rows; after that, the listeners named in
 * Heard write progress into the same objects and send a second message, to which the panels
 * listen. Data are always stored before that message goes out, so panels can simply read them
 * here. The chapters are static and can be looked up without an instance, while progress such as
 * the current chapter belongs to the instance.
 */
using copy_checkpoint;

namespace Lantern;

/// <summary>The chapters and their stages: what the tables say of them, and what the player has reached.</summary>
public partial class StorylineManager : BaseManager
{
    public const int ChapterStep = 1000;

    /// <summary>The tick for not being asked again about tickets, as it stands in the question.</summary>
    public static bool dontTipsThisTime;

    /// <summary>Leaving a stage leads back to the chapters, unless a result screen is offering the next stage.</summary>
    public static bool CanOpenLeaveStoryline = true;

    /// <summary>
    /// Keyed by chapter number, in table order; First and Last in the panel rely on that order.
    /// </summary>
    private static readonly OrderedDictionary<int, StorylineChapterInfo> storyline_chapter_sections_dic = [];

    /// <summary>
    /// Each map id once; tells whether a map that was left belongs to the story.
    /// </summary>
    private readonly List<string> sectionMapID = [];
    private OrderedDictionary<int, checkpoints_copyDB>? stroylineConfig;
    private bool isRegisterListener;
    /// <summary>
    /// currentChapter and passMaxCopyId come from the last chapter answer; reqChapter is the
    /// chapter asked for, 0 when the choice was left to the server.
    /// </summary>
    private int currentChapter, passMaxCopyId, reqChapter;
    private List<int> hasAwardIdList = [];

    /// <summary>
    /// Null as long as the message receiver or this manager in it is missing.
    /// </summary>
    public static StorylineManager? Instance =>
        Global.uiMsgReceive.OrNull()?.allManagers.GetValueOrDefault(nameof(StorylineManager)) as StorylineManager;

    public override void Init()
    {
        RegisterListener();
        // Emptying first lets Init run again without doubled chapters or prices.
        Reset();
        stroylineConfig ??= JsonDB.checkpoints_copyDBDict;
        // Has to follow Reset, which would clear the purchase number again. Only the first row
        // counts for prices.
        if (stroylineConfig.Count > 0) SetPrices(stroylineConfig.Values.First());
        foreach (var row in stroylineConfig.Values)
        {
            if (!sectionMapID.Contains(row._map_id)) sectionMapID.Add(row._map_id);
            // The first row with a number other than 0 decides for all stages.
            if (freeChallengeTimes == 0) freeChallengeTimes = row._free_num;
            if (!storyline_chapter_sections_dic.TryGetValue(row._chapter, out var chapter))
            {
                // The first row of a chapter supplies its name, pictures and chests.
                storyline_chapter_sections_dic[row._chapter] = chapter = ChapterOf(row);
            }
            // Skips further rows of a stage before they are parsed.
            if (chapter.section_sectionInfo_dic.ContainsKey(row._section)) continue;
            var section = new StorylineInfo();
            section.SetConfig(row);
            chapter.SetChapterSections(row._section, section);
        }
        MsgDispatch.SendMsg(StorylineMsg.STORYLINE_MANAGER_INIT_FINISH, null, true);
    }

    public override void RegisterListener()
    {
        // Init can run more than once; without this, each message would be handled twice.
        if (isRegisterListener) return;
        isRegisterListener = true;
        foreach (var (id, heard) in Heard()) MsgDispatch.AddListener(id, heard);
    }

    public override void DisposeListener()
    {
        isRegisterListener = false;
        // Heard builds new delegates, yet they equal the added ones, having the same instance and
        // method.
        foreach (var (id, heard) in Heard()) MsgDispatch.RemoveListener(id, heard);
    }

    /// <summary>
    /// The table in stroylineConfig is kept, so Init can fill everything again from it.
    /// </summary>
    public void Reset()
    {
        storyline_chapter_sections_dic.Clear();
        costBuyNum = freeChallengeTimes = buyChanllengeNums = currentChapter = passMaxCopyId = mealTimes = 0;
        challengeTimes = -1;
        canBuyChallengeTimesTimes.Clear();
        sectionMapID.Clear();
    }

    public void OnStoryChapterInfoUpdate(object? message)
    {
        if (message is not S_C_Chapter_Info info) return;
        (currentChapter, passMaxCopyId) = (info.chapter, info.passMaxCopyId);
        // Only an answer to a request for 0 renews the list; paging leaves it alone, along with
        // the chapters that the panel has taken out. Distinct matters, because the panel removes
        // just one entry per chapter.
        if (reqChapter == 0)
        {
            hasAwardIdList.Clear();
            hasAwardIdList.AddRange(info.hasAwardChapterIds.Distinct());
        }
        // Goes the same way as a purchase, so the counts are renewed even when the chapter is
        // unknown below.
        OnChallengeAndSweepTimesDataChange(new S_C_Buy_Challenge_Num_Res { param = info.param });
        if (!storyline_chapter_sections_dic.TryGetValue(currentChapter, out var chapter)) return;
        SetStates(chapter, info.starAwards);
        // Reads passMaxCopyId, which must already hold the new value.
        var next = NextToChallenge();
        foreach (var told in info.list)
        {
            // Stages missing from the table are skipped; those that the message leaves out keep
            // their earlier stars.
            if (!chapter.section_sectionInfo_dic.TryGetValue(told.id, out var section)) continue;
            (section.sectionStars, section.isSelf) = (told.star, next > 0 && section.GetConfig()._id == next);
        }
        chapter.chapterStars = info.starSum;
        // Sent last, when stars, chests and stages are complete, since the panel redraws from
        // them.
        MsgDispatch.SendMsg(StorylineMsg.STORYLINE_CHAPTERINFO_UPDADE_PANEL);
    }

    public void OnChapterRewardInfoChange(object? message)
    {
        if (message is not S_C_Get_Star_Award_Res result || GetChapterObjects(result.chapter) is not { } chapter) return;
        // Writes into the existing chests, so a popup that holds one of them sees its new state.
        SetStates(chapter, result.starAwards);
        MsgDispatch.SendMsg(StorylineMsg.STORYLINE_CHAPTER_REWARDS_STATE_CHANGE_UPDATE_PANEL, chapter.GetChapterRewards());
    }

    public void OnLeaveStorylineMap(object? param)
    {
        // Leaving a map that belongs to no stage changes nothing, not even CanOpenLeaveStoryline.
        if (!sectionMapID.Contains(Global.mInterClient.OrNull()?.mMap.mLastMap_ID ?? "")) return;
        // The advice that he asked for on the result screen would open behind the chapters.
        var wantsAdvice = SystemOpenUtil.enterOpenUIID > 0;
        if (CanOpenLeaveStoryline && !wantsAdvice) SystemOpenUtil.OpenPanel(Functions.Chapters, null, false, null, 0);
        // The next stage was entered: whoever leaves that one by the button wants the chapters again.
        CanOpenLeaveStoryline = true;
    }

    public int GetCurrentChapter() => currentChapter;

    /// <summary>The highest stage that he has passed, by its id; 0: none.</summary>
    public int GetCurrentChallengeSection() => passMaxCopyId;

    /// <summary>Chapters with a chest to claim. Panels change the list in place.</summary>
    public List<int> GetHasAwardIds() => hasAwardIdList;

    /// <summary>
    /// Takes over the given list itself, without a copy.
    /// </summary>
    public void SetHasAwardIds(List<int> chapters) => hasAwardIdList = chapters;

    public int GetReqChapter() => reqChapter;

    public void SetReqChapter(int chapter) => reqChapter = chapter;

    /// <summary>The maps of its stages.</summary>
    public List<string> GetSectionMapID() => [.. sectionMapID];

    private static StorylineChapterInfo ChapterOf(checkpoints_copyDB row)
    {
        // "a;b" gives a for the chapter and b for the detail panel; a single name serves both.
        var grounds = row._bg_tex_name.Split(';');
        // Needs at least as many parts as there are awards, as award i takes part i.
        var needed = row._chapter_award_condition.Split(';');
        // "501_502" makes two chests with index 1 and 2. Without awards the chapter has none.
        var awards = row._front_chapter_award.Split('_', StringSplitOptions.RemoveEmptyEntries);
        return new()
        {
            chapter = row._chapter, chapterName = row._chapter_name, chapterTextureName = row._chapter_path_tex,
            chapterBGTextureName = grounds[0], chapterSectionDetailPanelBGTex = grounds[^1],
            chapterRewardsInfosList =
            [
                .. awards.Select((award, i) => new StorylineChapterRewardsInfo
                {
                    index = i + 1, needStars = needed[i].QXToInt(), itemInfo = Global.ParseAwardMsg(award.QXToInt()),
                }),
            ],
        };
    }

    private static void SetStates(StorylineChapterInfo chapter, List<StarAward> told)
    {
        foreach (var chest in chapter.GetChapterRewards())
        {
            // Matched by index and not by position; a chest that is not told of keeps its state.
            if (told.Find(award => award.index == chest.index) is { } award) chest.state = award.state;
        }
    }

    /// <summary>After the highest that he has passed, or the very first; 0 after the last.</summary>
    private int NextToChallenge()
    {
        // Needs a loaded chapter with a stage; the caller has found one before it asks.
        var first = storyline_chapter_sections_dic.Values.First().section_sectionInfo_dic.Values.First();
        if (passMaxCopyId == 0) return first.GetConfig()._id;
        // 2005 looks up stage 5 of chapter 2 and returns the next id of its row. An unknown stage
        // gives 0, and the caller then marks none as next.
        var passed = storyline_chapter_sections_dic.GetValueOrDefault(GetChapterIDByConfigKey(passMaxCopyId))
            ?.section_sectionInfo_dic.GetValueOrDefault(GetSectionIDByConfigKey(passMaxCopyId));
        return passed?.GetConfig()._next_id ?? 0;
    }

    /// <summary>
    /// One list for adding and removing keeps the two in step; a new listener belongs here.
    /// </summary>
    private IEnumerable<(EventId Id, Action<object?> Heard)> Heard() =>
    [
        (StorylineMsg.STORYLINE_CHAPTERINFO_UPDADE, OnStoryChapterInfoUpdate),
        (StorylineMsg.STORYLINE_BUY_CHALLENG_TIMES, OnChallengeAndSweepTimesDataChange),
        (StorylineMsg.STORYLINE_CHAPTER_REWARDS_STATE_CHANGE, OnChapterRewardInfoChange),
        (InterProtocol.cNotifyMapLeave, OnLeaveStorylineMap),
    ];
}
