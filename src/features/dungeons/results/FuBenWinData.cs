using System.Collections;
using LogicLibrary;

namespace Lantern;

/// <summary>The victory screen with stars, for whoever opens it by name.</summary>
public sealed partial class FuBenWinData : ResultView
{
    private const float BeforeRewards = 0.3f;

    public int mItemCount;

    private WayOn way;

    public bool canNext => way.IsOpen;

    public override void Init(object? param)
    {
        StopRoutines();
        MsgDispatch.SendMsg("hook", false, true);
        var stars = BusParam.Get<int?>(param, "star");
        ShowStars(starParent, mStars, stars, "img_hsexx");
        foreach (var place in mStarEffectParents.Take(stars ?? 0))
        {
            if (place.Node.ChildCount > 0) place.Node.QXHideShow();
            else Global.LoadEffect("jiesuanshenglixingji_effect", place);
        }
        ReadDungeon(param);
        SetButtons();
        Global.LoadEffect("jiesuanshengli_effect", effectParent_tf.Get<Sprite>()!, effect => effect.QXHideShow());
        StartRoutine(CreateItem(BusParam.Get<List<int>>(param, "rewards")));
        StartRoutine(CountDown(
            BusParam.Get<int>(param, "time"), left => mMoveTime.Text = Global.GetTip("U_L_P_D_11774", left), ChallengeNextButtonClick));
    }

    public void SetButtons()
    {
        way = WayOn.From(typeId, configId, nParam1);
        if (way.MissingRow is not null) LoggerHelper.Error(way.MissingRow);
        challengeNextButton_btn.SetActive(way.NextId > 0);
        Global.SetGreyRecursively(challengeNextButton_btn, !canNext);
        allTip_lbl.Node.SetActive(way.AllCleared);
        numTip_lbl.Node.SetActive(way.NoAttempts);
        levelTip_lbl.Text = way.LevelText;
        if (!ExperiencePanelLogic.Instance.CheckIsNormalExperience(typeId)) StorylineManager.CanOpenLeaveStoryline = !canNext;
        buttonGrid_grid.Reposition();
    }

    public void ChallengeNextButtonClick()
    {
        if (canNext && ExperiencePanelLogic.Instance.SuccessNeedNext(typeId))
        {
            FuBenWinLogic.Instance.ChallengeNext(typeId, configId);
        }
        else if (canNext && typeId == ExperiencePanelLogic.OTHER_STAGE)
        {
            StorylineProxy.RequestChallenge(way.NextId);
            UIManager.GetInstance().Close(FuBenWinLogic.PanelName);
        }
        else
        {
            LeaveButtonClick();
        }
    }

    public void LeaveButtonClick() => FuBenWinLogic.Instance.Leave();

    protected override void OnCreate()
    {
        Play("fbsuccess");
        CentreFew(mItemParent, mItemList);
    }

    protected override void OnFirstFrame() => SetLayer();

    private IEnumerator CreateItem(List<int>? dataList)
    {
        yield return Wait.RealSeconds(BeforeRewards);
        var awards = Awards(dataList).FindAll(award => award.typeId > 0);
        mItemCount = awards.Count;
        ExperiencePanelLogic.Instance.SetAwardItemList(mItemParent, awards);
        foreach (var cell in mItemParent.GetChildList()) Global.DoShake(cell);
        Node.Get<FuBenWinAniCtrl>()!.ShowAward();
    }
}
