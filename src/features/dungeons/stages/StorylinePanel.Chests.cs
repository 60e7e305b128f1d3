/*
 * Shows the reward chests of the current chapter along its star bar and runs the popup of a single
 * chest. SetChapterRewards draws bar and chests from the chapter that StorylineManager holds;
 * OnStoryChapterRewardPanel opens the popup and keeps its chest in rewardsInfo until it closes. A
 * claim goes out through StorylineProxy, and the changed states come back by way of
 * RefreshRewardPanel. Once nothing is left to claim here, GoOnToChests may ask the server for
 * another chapter.
 */
namespace Lantern;

// The chests of a chapter, along its stars.
public sealed partial class StorylinePanel
{
    /// <summary>
    /// LastStage is compared with the last decimal digit of the id of the highest passed stage.
    /// </summary>
    private const int PopupWidth = 630, PopupHeight = 380, LastStage = 9;

    /// <summary>
    /// Grows to the largest number of chests seen and is then reused: entry i shows chest i, and
    /// entries beyond the chapter's chests are hidden.
    /// </summary>
    public readonly List<ChapterRewardItem> chapterRewardItemList = [];

    /// <summary>The one whose popup is open.</summary>
    public StorylineChapterRewardsInfo? rewardsInfo;

    /// <summary>
    /// Set at the first opening, so that the frame is put around the popup only once.
    /// </summary>
    private bool framed;

    public void SetChapterRewards(object? param)
    {
        if (StorylineManager.GetChapterObjects(manager.GetCurrentChapter()) is not { } chapter) return;
        var chests = chapter.GetChapterRewards();
        // Adds up the stars that the table grants for each stage, not those earned; these stand in
        // chapterStars.
        var stars = chapter.GetAllSectionObjects().Values.Sum(section => section.GetConfig()._section_star);
        // Until the server has told of all stages, the last chest says how far the bar reaches.
        var possible = chests.Select(chest => chest.needStars).Append(stars).Max();
        // With chests at 8, 16 and 24 stars and stages worth 20, possible is 24; 12 stars held
        // then give "12/24" and a bar half full.
        chapterRewardTitle_label.Text = $"{chapter.chapterStars}/{possible}";
        // The cast comes before the division; whole numbers would give 0 until the bar is full.
        chapterProgress_sprite.FillAmount = (float)chapter.chapterStars / possible;
        foreach (var (i, chest) in chests.Index())
        {
            // As i rises by one from 0, the list is never more than one entry short.
            if (i == chapterRewardItemList.Count)
            {
                chapterRewardItemList.Add(chapterRewardItem.Copy(chapterRewards_tran).Get<ChapterRewardItem>()!);
            }
            chapterRewardItemList[i].Node.SetActive(true);
            // The second value is the distance along the bar: 8 of 24 stars on a bar 600 wide
            // gives 200.
            chapterRewardItemList[i].SetInfo(chest, (float)chest.needStars / possible * chapterProgress_sprite.Width);
        }
        foreach (var surplus in chapterRewardItemList.Skip(chests.Count)) surplus.Node.SetActive(false);
        var anyLeft = chests.Exists(chest => chest.state == StorylineChapterRewardsInfo.Claimable);
        // A panel that was opened for a certain chapter stays there, even when its chests are all
        // claimed.
        if (chapterOnOpen == NoneAsked && !anyLeft) GoOnToChests(chapter.chapter);
    }

    public void OnStoryChapterRewardPanel(StorylineChapterRewardsInfo? chest)
    {
        if (chest is null) return;
        rewardsInfo = chest;
        if (!framed)
        {
            PopupFrame.Show(chapterRewardPanel, Global.GetTip("A_U_G_P_L_10119"), OnClickCloseRewardPanel, PopupWidth, PopupHeight);
        }
        framed = true;
        ItemCell.Fill(chapterReward_grid, chest.itemInfo);
        SetButtonState();
        chapterRewardPanel.SetActive(true);
        UIManager.GetInstance().ChangeInternalLayer(chapterRewardPanel, 10, 0);
    }

    public void SetButtonState()
    {
        // No popup is open, as after a click on its button, which closes it before the server
        // answers.
        if (rewardsInfo is null) return;
        get_lbl.Text = Global.GetTip(rewardsInfo.state switch
        {
            StorylineChapterRewardsInfo.NotEarned => "W_S_T_D_11570",
            StorylineChapterRewardsInfo.Claimed => "B_X_I_1",
            _ => "B_X_I_2",
        });
        Global.SetGreyRecursively(
            btnGet.Node, rewardsInfo.state is StorylineChapterRewardsInfo.NotEarned or StorylineChapterRewardsInfo.Claimed);
    }

    public void RefreshRewardPanel()
    {
        // The manager writes new states into the same chest objects, so rewardsInfo already holds
        // the new one here.
        SetButtonState();
        SetChapterRewards(null);
    }

    /// <summary>
    /// Only a claimable chest leads to a request; the other two states are answered with an alert.
    /// The popup closes in each case, and only after the index was read, since closing clears
    /// rewardsInfo.
    /// </summary>
    public void OnClickGetRewardBtn()
    {
        Global.PlayTabSound();
        switch (rewardsInfo?.state)
        {
            case StorylineChapterRewardsInfo.Claimed: Global.Alert(Global.GetTip("StorylinePanel_Has_Get_Rewards")); break;
            case StorylineChapterRewardsInfo.NotEarned: Global.Alert(Global.GetTip("StorylinePanel_NonEnough_Stars")); break;
            case StorylineChapterRewardsInfo.Claimable:
                StorylineProxy.RequestGetChapterRewards(manager.GetCurrentChapter(), rewardsInfo.index);
                break;
        }
        OnClickCloseRewardPanel();
    }

    public void OnClickCloseRewardPanel()
    {
        chapterRewardPanel.SetActive(false);
        rewardsInfo = null;
    }

    /// <summary>
    /// When the last chest here is claimed: to the next chapter that has some, and from the last of these to the next stage.
    /// </summary>
    private static void GoOnToChests(int chapter)
    {
        // This is the manager's own list. Taking the chapter out makes the next call for it stop
        // at once; otherwise each redraw after an answer would send another request.
        var waiting = manager.GetHasAwardIds();
        if (!waiting.Remove(chapter)) return;
        manager.SetHasAwardIds(waiting);
        // With 2009 or 3004 passed, finishing chapter 2 asks for 0; with 2004 passed, the player
        // is still busy in chapter 2 and stays.
        var passed = manager.GetCurrentChallengeSection();
        if (waiting.Count > 0) StorylineProxy.RequestChapterInfo(waiting[0]);
        else if (chapter < passed / StorylineManager.ChapterStep || passed % 10 == LastStage) StorylineProxy.RequestChapterInfo(0);
    }
}
