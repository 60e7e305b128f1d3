using System.Collections;
using LogicLibrary;

namespace Lantern;

/// <summary>
/// Shows what <see cref="GuideManagerLogic"/> decides, and tells it what happens in the game. There is one as long as the game runs.
/// </summary>
public sealed partial class GuidePanelData : Component
{
    private const int BrokenOff = 1;
    private const int Presentation = 1328;

    private static GuidePanelData? instance;

    public GuideTipPanelData? guideTipPanelData;

    /// <summary>Leads on after a presentation.</summary>
    public Routine? unlockCountDownEffect;

    private Routine? step;

    private static GuideManagerLogic Guide => ModelManager.Instance.Get<GuideManagerLogic>();

    /// <summary>
    /// A scene, a talk, a presentation and the questions of the quiz come first, and the dead see no guide. A guide closes all windows, so
    /// it also lets the player finish his line.
    /// </summary>
    private static bool IsOccupied => StoryManager._instance.IsBusy || StoryManager.IsTalking || Presentations.IsOn()
        || UIManager.GetInstance().IsPanelDisplay("answerpanelnew") || UIMsgReceive.instance is { Destroyed: false, IsDie: true }
        || InputField.Focused.OrNull()?.Value.Length > 0;

    public static GuidePanelData? GetInstance() => instance is { Destroyed: false } known ? known : null;

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>Only one guide waits: whoever waited before is broken off.</summary>
    public void EnqueueGuide(int id)
    {
        var runs = Guide.isGuiding && Guide.guideId == id;
        // The same step of the story is announced with each foe that falls.
        if (runs || Guide.guideQueue.Contains(id) || Guide.CheckGuideIsDone(id)) return;
        while (Guide.guideQueue.Count > 0)
        {
            Guide.DequeueGuide();
            Guide.BreakOff();
        }
        Guide.guideQueue.Enqueue(id);
    }

    public void EnqueueFlyShoesGuide() => EnqueueGuide(GuideManagerLogic.flyShoesGuide);

    /// <summary>For scripts.</summary>
    public void EnququeGodSkillNoticeGuide() => EnqueueGuide(GuideManagerLogic.godSkillGuild);

    public void ClearGuide(bool disconnected)
    {
        step?.Stop();
        unlockCountDownEffect?.Stop();
        Guide.EndGuide(BrokenOff, 0, disconnected);
        Guide.ClearGuideCache();
    }

    protected override void OnCreate()
    {
        instance = this;
        this.Listen<InterTask?>(InterProtocol.cNotifyTaskChange, UpdateTask);
        this.Listen(InterProtocol.cNotifyLevelChange, UpdateLevel);
        this.Listen<object?>(GuideManagerLogic.GuidePanelData_DoGuideStep, DoGuideStep);
        this.Listen<bool>(GuideManagerLogic.GuidePanelData_CloseGuideTip, CloseGuideTip);
        this.Listen(LocalMsgType.BACKLOGIN, BackLogin);
        this.Listen(LocalMsgType.BACKSELECTCHAR, BackLogin);
        this.Listen(InterProtocol.cNotifySessionClosed, BackLogin);
        this.Listen<int>(InterProtocol.cResConnetSta, DisConnect);
        this.Listen(InterProtocol.cNotifyMapEnter, EnterMap);
        this.Listen(LocalMsgType.DOWNCONTROLLERBTNLOADFINISH, DownBtnLoadFinish);
    }

    protected override void OnUpdate()
    {
        if (!Guide.CheckNextGuide() || IsOccupied) return;
        Guide.DequeueGuide();
        DoGuide();
    }

    private void UpdateTask(InterTask? task)
    {
        if (task is not null) Offer(GuideManagerLogic.GetTaskGuideId(task.mTaskID, task.mState));
    }

    private void UpdateLevel() => Offer(GuideManagerLogic.GetLevelGuideId());

    private void Offer(int guide)
    {
        if (Guide.CheckNeedAddGuide(guide)) EnqueueGuide(guide);
    }

    private void BackLogin() => ClearGuide(false);

    private void DisConnect(int state)
    {
        if (state != ConnectionState.Connected) ClearGuide(true);
    }

    private void EnterMap()
    {
        if (Guide.isInit) return;
        Guide.isInit = true;
        SetGuideMap();
        SetBtnDic();
    }

    private void DownBtnLoadFinish() => SetBtnDic();

    private static void SetGuideMap()
    {
        Guide.guideMapList.Clear();
        Guide.guideMapList.AddRange(JsonDB.mapinfoDBDict.Values.Where(map => map._zhiyhi_type > 0).Select(map => map._scene_id));
    }

    private void DoGuide()
    {
        if (Guide.CheckGuideIsDone(Guide.guideId)) return;
        Guide.StartGuide();
        Guide.isGuiding = true;
        StartGuide();
    }

    private static void StartGuide()
    {
        var isDue = Guide.guideId > 0 && !Guide.CheckGuideIsDone(Guide.guideId) && Guide.CheckMapCanGuide();
        if (!isDue || JsonDB.Get_guide_configDB(Guide.guideId) is not { } guide)
        {
            Guide.BreakOff();
            return;
        }
        UIManager.GetInstance().CloseAll();
        SetSteps(guide._step);
        StopPlayer();
        Guide.DoNextGuideStep();
    }

    private static void SetSteps(string steps)
    {
        foreach (var part in steps.Split('|')) Guide.guideStepQueue.Enqueue(part.QXToInt());
    }

    private static void StopPlayer() => MsgDispatch.SendMsg(LocalMsgType.STOP_MAIN_PLAYER_ACTION, null, true);

    private void DoGuideStep(object? param)
    {
        step?.Stop();
        if (param is guide_step_configDB row) step = StartRoutine(DoGuideStep(row));
        else Guide.BreakOff();
    }

    private IEnumerator DoGuideStep(guide_step_configDB row)
    {
        Guide.guideStepEnd = false;
        yield return Wait.Seconds(row._next_delay);
        // It may have been broken off meanwhile.
        if (!Guide.isGuiding || Guide.guideStep != row._id) yield break;
        Guide.guideType = Enum.IsDefined((GuideManagerLogic.GuideType)row._guide_type) ? row._guide_type : 0;
        switch ((GuideManagerLogic.GuideType)Guide.guideType)
        {
            case GuideManagerLogic.GuideType.OpenPanel:
                LoggerHelper.Debug("打开页面==新手引导==开启某些特殊功能界面==id-->" + row._id);
                GuideOpenPanel(row);
                break;
            case GuideManagerLogic.GuideType.Tip:
                LoggerHelper.Debug("打开页面==新手引导==指引提示点击面板==id-->" + row._id);
                GuideTip(row);
                break;
            case GuideManagerLogic.GuideType.Unlock:
                GuideUnlock(row);
                break;
            default:
                GuideDefault(row);
                break;
        }
        if (row._voice_id.Length > 0) MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, row._voice_id);
    }

    private static void GuideDefault(guide_step_configDB row)
    {
        LoggerHelper.Debug($"Step {row._id} is of no known type.");
        Guide.BreakOff();
    }

    /// <summary>What is new is presented, and flies to the button that opens it.</summary>
    private void GuideUnlock(guide_step_configDB row)
    {
        var function = row._guide_unlock_id;
        if (function == -1)
        {
            var bySchool = row._job_unlock_id.Split('|', StringSplitOptions.RemoveEmptyEntries);
            function = bySchool.ElementAtOrDefault((Global.mInterClient.OrNull()?.mMainCharacter.mJob ?? 0) % 100)?.QXToInt() ?? 0;
        }
        if (function < 1)
        {
            Guide.BreakOff();
            return;
        }
        var shown = UnlockParam.BuildOneButtonParam(function, row._guide_leave_name, null);
        shown.countdownTime = row._leave_count_down;
        var goal = row._guide_move_target_id;
        if (SystemOpenUtil.CheckUIDOpen(goal.ToString()) && Guide.allBtnDic.TryGetValue(row._id, out var target))
        {
            Switch(goal);
            var place = GuideManagerLogic.CheckIsUnlockSkill(goal);
            if (place < 0) Guide.curGuideBtnId = goal;
            UnlockParam.SetOneButtonTweenParam(shown, target.target, true, new(row._guide_move_scale), true, row._guide_move_time, () =>
            {
                if (place >= 0 && Global.uiMsgReceive.OrNull()?.Rotary is { Destroyed: false } wheel)
                {
                    wheel.ButtonTrans.ElementAtOrDefault(place).OrNull()?.UnlockButton();
                }
                Guide.GuideUnlockFinish();
            });
        }
        SystemOpenUtil.OpenPanel(Presentation, shown);
        if (goal == Functions.Bounties && Guide.allBtnDic.TryGetValue(row._id, out var bounty)) bounty.clickFunc?.Invoke();
    }

    /// <summary>Without a registered target the guide waits until a panel names one.</summary>
    private void GuideTip(guide_step_configDB row)
    {
        if (!Guide.allBtnDic.TryGetValue(row._id, out var target)) return;
        if (!target.target)
        {
            Guide.BreakOff();
            return;
        }
        Switch(row._id);
        ShowGuideTip(row);
    }

    private void ShowGuideTip(guide_step_configDB? row)
    {
        if (row is null)
        {
            Guide.BreakOff();
            return;
        }
        if (!guideTipPanelData) guideTipPanelData = guideTipPanel_pref.Copy(Node).Get<GuideTipPanelData>();
        if (!guideTipPanelData) return;
        guideTipPanelData.Init(row);
        // The target may have gone while it was looked for, and the bubble with it.
        if (guideTipPanelData && Guide.isGuiding) guideTipPanelData.Node.SetActive(true);
    }

    private void CloseGuideTip(bool needDestroy)
    {
        LoggerHelper.Debug("关闭所有页面==关闭新手引导页面");
        if (!guideTipPanelData) return;
        UIManager.GetInstance().RemoveInternalPanelLayer(guideTipPanelData.Node);
        guideTipPanelData.Node.SetActive(false);
        if (!needDestroy) return;
        guideTipPanelData.Node.Destroy();
        guideTipPanelData = null;
    }
}
