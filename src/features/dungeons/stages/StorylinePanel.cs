/*
 * Draws one chapter of the story and lets the player page between chapters. Init reads which
 * chapter is wanted, OnFirstFrame asks the server for it, and the answer reaches
 * OnStoryChapterInfoUpdate through StorylineManager, which by then has stored the new data. That
 * method redraws arrows, pictures, stages and chests. Paging only sends a request and locks the
 * arrows until the answer is drawn, so the chapter shown is always taken from the manager and not
 * kept here.
 */
using System.Numerics;
using static Lantern.StorylineMsg;

namespace Lantern;

/// <summary>A chapter as a painted map: its stages on their path, its chests along the stars.</summary>
public sealed partial class StorylinePanel : CustomBehavior
{
    private const int HelpText = 184, Ticket = 1017;
    /// <summary>
    /// NoneAsked marks an opening without a wish. Up to LastEarlyChapter, such an opening goes
    /// first to a chapter with a chest to claim.
    /// </summary>
    private const int NoneAsked = -1, LastEarlyChapter = 3;

    /// <summary>Seconds from one stage to the next as they drop in.</summary>
    public float sectionItemDelay = 0.5f;

    /// <summary>How far one may page beyond the chapter of the next stage.</summary>
    public int forwardChapter = 3;

    /// <summary>The one that it was opened for; 0 lets the server choose.</summary>
    public int chapterOnOpen = NoneAsked;
    /// <summary>
    /// The opening parameter as text, kept as it came.
    /// </summary>
    public string openParamStr = "";

    /// <summary>
    /// Cells are made when a chapter needs more than there are, and reused afterwards; cell i shows
    /// the i-th stage of the chapter.
    /// </summary>
    public readonly List<SectionItem> sectionItemsList = [];

    /// <summary>
    /// Instance can be null; the panel counts on the manager being registered before it opens.
    /// </summary>
    private static StorylineManager manager => StorylineManager.Instance!;

    private static OrderedDictionary<int, StorylineChapterInfo> All => StorylineManager.GetAllChaptersObject();

    /// <summary>
    /// Takes the first key in table order and throws when no chapter is loaded.
    /// </summary>
    private static int First => All.GetAt(0).Key;

    private static int Last => All.GetAt(All.Count - 1).Key;

    /// <summary>The chapter of the next stage; the last when all are passed.</summary>
    private static int Frontier
    {
        get
        {
            // 0 passed gives the first chapter. If 2009 is passed and its row names 3001 as next,
            // the result is 3; without a next stage or a row it is the last chapter.
            var passed = manager.GetCurrentChallengeSection();
            if (passed == 0) return First;
            var next = JsonDB.Get_checkpoints_copyDB(passed)?._next_id ?? 0;
            return next > 0 ? StorylineManager.GetChapterIDByConfigKey(next) : Last;
        }
    }

    /// <summary>
    /// Expects the id of a stage, not the number of a chapter: 3005 gives chapter 3, while 3 would
    /// give 0. Empty text or -1 leaves chapterOnOpen at NoneAsked, and other values below 1 become
    /// 0.
    /// </summary>
    public override void Init(object? param)
    {
        openParamStr = param?.ToString() ?? "";
        if (openParamStr.Length == 0 || openParamStr.QXToInt() is NoneAsked) return;
        var stage = openParamStr.QXToInt();
        chapterOnOpen = stage < 1 ? 0 : stage / StorylineManager.ChapterStep;
    }

    /// <summary>
    /// Both arrows need a TouchArea. They are locked from a request until its answer is drawn.
    /// </summary>
    public void WaitSeverMsgToEnableArrowBtn(bool isEnable)
    {
        foreach (var arrow in (Node[])[leftArrow_btn, rightArrow_btn]) arrow.Get<TouchArea>()!.Enabled = isEnable;
    }

    /// <summary>
    /// Runs after each chapter answer that the manager could match to a chapter.
    /// </summary>
    public void OnStoryChapterInfoUpdate()
    {
        if (StorylineManager.GetChapterObjects(manager.GetCurrentChapter()) is not { } chapter) return;
        var number = chapter.chapter;
        leftArrow_btn.SetActive(First < number);
        // Paging ends forwardChapter chapters after Frontier, or at the last one. With 10 chapters
        // and a reach of 3, Frontier 5 gives 8 as the limit, and Frontier 8 gives 10. The count
        // stands for the last number, so chapters are taken to be numbered from 1 without gaps.
        rightArrow_btn.SetActive(number < (All.Count - forwardChapter < Frontier ? Last : Frontier + forwardChapter));
        // The points show that a chapter further on that side, not only the neighbour, has a chest
        // to claim.
        leftArrow_redPoint.Node.SetActive(manager.GetHasAwardIds().Exists(other => other < number));
        rightArrow_redPoint.Node.SetActive(manager.GetHasAwardIds().Exists(other => other > number));
        WaitSeverMsgToEnableArrowBtn(true);
        CommonTexture.Change(path_tex, chapter.chapterTextureName);
        CommonTexture.Change(BgTex, chapter.chapterBGTextureName);
        ShowStages(chapter);
        OnStorySweep();
        // This may itself request another chapter, whose answer then runs the whole method again.
        SetChapterRewards(null);
        chapterName_label.Text = $"{Global.GetTip("StorylineChapterTitle", number)}  {chapter.chapterName}";
    }

    public void OnClickArrowLeftBtn() => Page(Math.Max(First, manager.GetCurrentChapter() - 1));

    /// <summary>
    /// Only the end of the table is checked here; the nearer limit is kept by hiding the arrow in
    /// OnStoryChapterInfoUpdate.
    /// </summary>
    public void OnClickArrowLRightBtn() => Page(Math.Min(Last, manager.GetCurrentChapter() + 1));

    public void RefreshTickets() => challengeTickets.Text = InterItemDef.GetItemNumInBag(Ticket).ToString();

    public void OnGetBagItemChange() => RefreshTickets();

    /// <summary>The eighth stage of the first chapter has come to its place.</summary>
    public void SectionFinishMove() => InitGuide();

    public void ShowTicket() => Global.ShowItemTips(Ticket);

    public void OnStorySweep() => leftChallengeTimes_label.Text = manager.GetLeftChallengeTimes().ToString();

    public void BuyChallengeTimesClick() => buying.Show();

    /// <summary>For scripts.</summary>
    public void OnClickBuy() => buying.Buy();

    /// <summary>For scripts.</summary>
    public void OnClickCancel() => buying.Hide();

    public void OnSweepReturn(object? list)
    {
        // Without a result no panel opens.
        if (list is not null) UIManager.OpenPanel("sotrylinesweeppanel", list);
    }

    public void OnClickHelp() => Global.ShowHelp(HelpText);

    /// <summary>The chests to claim are asked for anew, for the next opening.</summary>
    public void OnClickClose()
    {
        Global.OpenCloseSound();
        SystemOpenUtil.ClosePanel(Functions.Chapters);
        StorylineProxy.RequestChapterInfo(0);
    }

    public void PlaySounds() => Global.PlayTabSound();

    protected override void OnCreate()
    {
        Icon.Set(ticket_spr, JsonDB.Get_itemdefDB(Ticket)?._icon_id.ToString() ?? "");
        this.Listen(STORYLINE_CHAPTERINFO_UPDADE_PANEL, OnStoryChapterInfoUpdate);
        this.Listen<StorylineChapterRewardsInfo?>(STORYLINE_OPEN_CHAPTER_REWARDS_TIPS_PANEL, OnStoryChapterRewardPanel);
        this.Listen(STORYLINE_BUY_CHALLENG_TIMES_UPDATE_PANEL, OnStorySweep);
        this.Listen(STORYLINE_CHAPTER_REWARDS_STATE_CHANGE_UPDATE_PANEL, RefreshRewardPanel);
        this.Listen<object?>(STORYLINE_SWEEP_RESULT, OnSweepReturn);
        this.Listen(InterProtocol.cNotifyItemChange, OnGetBagItemChange);
        this.Listen(SECTION_FINISH_MOVE, SectionFinishMove);
    }

    /// <summary>
    /// Reads chapterOnOpen, so Init must have set it before. With chapter 2 waiting, current
    /// chapter 3 and no wish, it asks for 2; with current chapter 4 it asks for 0, since NoneAsked
    /// is raised to 0.
    /// </summary>
    protected override void OnFirstFrame()
    {
        WaitSeverMsgToEnableArrowBtn(false);
        var waiting = manager.GetHasAwardIds();
        var toChests = waiting.Count > 0 && manager.GetCurrentChapter() <= LastEarlyChapter && chapterOnOpen == NoneAsked;
        StorylineProxy.RequestChapterInfo(toChests ? waiting[0] : Math.Max(0, chapterOnOpen));
        RefreshTickets();
    }

    private void Page(int chapter)
    {
        // The current chapter changes only with the answer, so a second click before it would
        // count from the old number.
        WaitSeverMsgToEnableArrowBtn(false);
        StorylineProxy.RequestChapterInfo(chapter);
    }

    private void ShowStages(StorylineChapterInfo chapter)
    {
        var sections = chapter.GetAllSectionObjects().Values;
        foreach (var (i, section) in sections.Index())
        {
            if (i == sectionItemsList.Count)
            {
                // Cells hang under the path picture, because stage positions are measured from its
                // middle.
                var cell = sectionItem.Copy(path_tex.Node);
                cell.PlaceLocally(Vector3.Zero, Vector3.Zero, Vector3.One);
                sectionItemsList.Add(cell.Get<SectionItem>()!);
            }
            sectionItemsList[i].Node.SetActive(true);
            // The delay grows with the index: at 0.5 seconds, the eighth stage starts after 3.5.
            sectionItemsList[i].SetInfo(section, true, sectionItemDelay * i);
        }
        // Cells left over from a chapter with more stages are hidden and kept for later.
        foreach (var surplus in sectionItemsList.Skip(sections.Count)) surplus.Hide();
    }
}
