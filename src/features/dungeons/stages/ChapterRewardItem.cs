namespace Lantern;

/// <summary>A chest for the stars of a chapter. It shakes as long as it can be claimed.</summary>
public sealed partial class ChapterRewardItem : Component
{
    /// <summary>Seconds of rest between two shakes.</summary>
    public float playTweenTime = 1.5f;
    public string boxSpritePrefixName = "chapter-chest-";

    public StorylineChapterRewardsInfo? chapterRewardsInfo;

    private DelayedCall? shaking;

    public void SetInfo(StorylineChapterRewardsInfo rewardsInfo, float localPosX)
    {
        chapterRewardsInfo = rewardsInfo;
        var ready = rewardsInfo.state == StorylineChapterRewardsInfo.Claimable;
        redpoint.Node.SetActive(ready);
        conditionStarLabel.Text = rewardsInfo.needStars.ToString();
        selfBoxSprite.SpriteName = boxSpritePrefixName + rewardsInfo.index;
        Node.QXSetX(localPosX);
        PlayAnim(ready);
        finishTip_go.SetActive(rewardsInfo.state == StorylineChapterRewardsInfo.Claimed);
    }

    public void PlayAnim(bool play)
    {
        shaking?.Cancel();
        if (play) PlayTweenLoop(playTweenTime);
    }

    public void PlayTweenLoop(float time) => shaking = Every(0, time, () => Global.DoShake(selfBoxSprite.Node));

    public void OnClickItem()
    {
        Global.PlayTabSound();
        MsgDispatch.SendMsg(StorylineMsg.STORYLINE_OPEN_CHAPTER_REWARDS_TIPS_PANEL, chapterRewardsInfo);
    }

    protected override void OnFirstFrame() => Global.LoadEffect("lingqubaodai_effect", effect_spr);

    protected override void OnDisable() => PlayAnim(false);
}
