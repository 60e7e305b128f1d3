using System.Collections;
using Lantern;

namespace LogicLibrary;

/// <summary>
/// Leads new players by the hand. It knows which guides are done, the one that runs with its steps, and what each step points
/// at; <see cref="GuidePanelData"/> shows it. Panels that take part name their buttons and then ask for the next step.
/// </summary>
public sealed partial class GuideManagerLogic : ModelBase
{
    public const string GuidePanelData_DoGuideStep = "GuidePanelData_DoGuideStep";
    public const string GuidePanelData_CloseGuideTip = "GuidePanelData_CloseGuideTip";

    /// <summary>Begun by scripts.</summary>
    public const int godSkillGuild = 99999999;
    public const int flyShoesGuide = 999999999;

    private const int Unfinished = 1;
    private const int Finished = 2;

    /// <summary>The function whose button behind the arrow shall blink; 0 for none.</summary>
    public int curGuideBtnId;

    /// <summary>The main screen has been looked over since the login.</summary>
    public bool isInit;

    /// <summary>Guides that wait, and the steps that the present one still has.</summary>
    public readonly Queue<int> guideQueue = [];
    public readonly Queue<int> guideStepQueue = [];

    public bool isGuiding;
    public int guideId;
    public int guideType;
    public int guideStep;

    /// <summary>The player has done what the step asks.</summary>
    public bool guideStepEnd;

    /// <summary>What the steps point at.</summary>
    public readonly Dictionary<int, GuideTipParam> allBtnDic = [];

    /// <summary>0 for a guide that is still to come. What is not in here counts as done.</summary>
    public readonly Dictionary<int, int> guideStateDic = [];
    public readonly List<string> guideMapList = [];

    private guide_step_configDB? Step => isGuiding ? JsonDB.Get_guide_step_configDB(guideStep) : null;

    // What panels call

    /// <summary>A guide runs and stands at the step that leads into a panel.</summary>
    public bool CheckIsGuideInPanel(GuideIdentify identify) => isGuiding && guideStep == (int)identify && CheckGuideIsDone((int)identify);

    /// <summary>A guide has just opened the panel of that function.</summary>
    public bool CheckLastStepIsOpenPanel(int panelId)
    {
        if (Step is not { _guide_type: (int)GuideType.OpenPanel } step || step._guide_open_panel != panelId) return false;
        LoggerHelper.Debug($"guideStep --> {guideStep}panelId --> {panelId}");
        return true;
    }

    /// <param name="clickFunc">What the button does by itself.</param>
    /// <param name="needNext">The guide goes on at once; else whatever the tap opens leads it on.</param>
    public void AddGuideAllBtnDic(int step, Node? target, Action? clickFunc, bool needNext) => allBtnDic[step] = new GuideTipParam
    {
        step = step,
        target = target,
        clickFunc = () =>
        {
            guideStepEnd = true;
            if (!CheckNextGuideStep()) Finish();
            else if (guideType == (int)GuideType.Tip) CloseGuideTipPanel(false);
            clickFunc?.Invoke();
            if (needNext) DoNextGuideStep();
        },
    };

    /// <summary>That step closes the window which is open.</summary>
    public void PointAtWindowClose(GuideIdentify step)
    {
        if (QxMenuControllerView.Instance.OrNull()?.menuBg.OrNull() is not { } frame) return;
        AddGuideAllBtnDic((int)step, frame.close_go, () => frame.CloseClick(frame.close_go), true);
    }

    /// <summary>Shows the next step; a guide that has none left is finished.</summary>
    public void DoNextGuideStep()
    {
        if (!CheckNextGuideStep())
        {
            if (isGuiding) Finish();
            return;
        }
        DequeueGuideStep();
        if (JsonDB.Get_guide_step_configDB(guideStep) is { } step) MsgDispatch.SendMsg(GuidePanelData_DoGuideStep, step);
        else BreakOff();
    }

    /// <summary>The player has done all that the guide asks.</summary>
    public void Finish() => EndGuide(Finished, 0, false);

    /// <summary>The guide cannot go on, or nobody wants it any more.</summary>
    public void BreakOff() => EndGuide(Unfinished, 0, false);

    /// <param name="state">2 for a guide that is finished, all else is broken off.</param>
    /// <param name="id">0 for the one that runs.</param>
    /// <param name="disconnected">There is no server to tell.</param>
    public void EndGuide(int state, int id, bool disconnected)
    {
        var ended = End(state, id, disconnected);
        if (CheckNextGuide() || JsonDB.Get_guide_configDB(ended) is not { _auto_do_task: > 0 }) return;
        XmlDataParse.mInstance.OrNull()?.StartToDoTask(InterTask.MainTask);
    }

    private int End(int state, int id, bool disconnected)
    {
        var ended = id >= 1 ? id : guideId;
        var done = new TaskGuideDone.GuideDone { nID = ended, nDoneState = state == Finished ? Finished : Unfinished };
        if (!disconnected) ToServer.task.GuideEnded(done);
        ClearEndGuide();
        CloseGuideTipPanel(true);
        return ended;
    }

    // What others ask

    public bool CheckGuideIsDone(int identify) => !guideStateDic.TryGetValue(identify, out var state) || state >= 1;

    public bool CheckNeedAddGuide(int identify) => !CheckGuideIsDone(identify)
        && JsonDB.Get_guide_configDB(identify) is { } guide
        && Global.mInterClient.OrNull()?.nVersion >= guide._version;

    /// <summary>A step without its target ends the guide.</summary>
    public bool CheckAllBtnDicParam(int step, out GuideTipParam? param)
    {
        if (allBtnDic.TryGetValue(step, out param) && param is { target.Destroyed: false }) return true;
        param = null;
        BreakOff();
        return false;
    }

    /// <summary>A bubble waits for the player, who may as well go elsewhere.</summary>
    internal bool IsPointing => isGuiding && guideType == (int)GuideType.Tip;

    /// <summary>By a press of his own the player turns to somebody: he is no longer led, and stays there.</summary>
    internal void TurnAway()
    {
        if (IsPointing) End(Unfinished, 0, false);
    }

    /// <summary>A window was closed: a guide that waits for something in it ends with it.</summary>
    public bool CheckNeedEndGuide()
    {
        if (!isGuiding || guideStepEnd) return false;
        BreakOff();
        return true;
    }

    /// <summary>A guide points at a function: the skills must not come back over it.</summary>
    public bool NeedLockRightDownSwitch() => Step is { } step && CheckIsUnlockSkill(step._guide_move_target_id) < 0;

    /// <summary>The place on the wheel of a skill that is unlocked; -1 for all other functions.</summary>
    public static int CheckIsUnlockSkill(int targetId) => (GuideIdentify)targetId switch
    {
        GuideIdentify.GuideUnlockSkill_1 => 0,
        GuideIdentify.GuideUnlockSkill_2 => 1,
        GuideIdentify.GuideUnlockSkill_3 => 2,
        GuideIdentify.GuideUnlockSkill_4 => 3,
        GuideIdentify.GuideUnlockSkillGod => 6,
        _ => -1,
    };

    /// <summary>A guide needs the player where he is: that quest must not lead him away by itself.</summary>
    public bool CheckGuideNeedStopAutoDoTask(int taskId, int state) =>
        isGuiding || CheckNeedAddGuide(GetTaskGuideId(taskId, state)) || CheckNeedAddGuide(GetLevelGuideId());

    /// <summary>Steps of the story have guides of their own.</summary>
    public static int GetTaskGuideId(int taskId, int state) => InterTask.IsMainTask(taskId) ? state : taskId;

    public static int GetLevelGuideId() => (Global.mInterClient.OrNull()?.mMainCharacter.mLevel ?? 0) * 10000;

    /// <summary>For scripts.</summary>
    public bool CheckAllGuideEnd() => guideStateDic.Values.All(state => state > 0);

    // What the overlay uses

    /// <summary>A presentation has ended: half a second later the guide goes on.</summary>
    public void GuideUnlockFinish()
    {
        // Whoever goes on pressing does not put it off.
        if (GuidePanelData.GetInstance() is not { } overlay || overlay.unlockCountDownEffect is { Done: false }) return;
        overlay.unlockCountDownEffect = overlay.StartRoutine(UnlockCountDownEffect());
    }

    public IEnumerator UnlockCountDownEffect()
    {
        yield return Wait.Seconds(0.5f);
        guideStepEnd = true;
        UIManager.GetInstance().Close("unlockpanel");
        DoNextGuideStep();
    }

    public void CloseGuideTipPanel(bool needDestroy) => MsgDispatch.SendMsg(GuidePanelData_CloseGuideTip, needDestroy);

    public void UpdateGuideStateDic(TaskGuideDone.S_C_GuideStateList? stream)
    {
        guideStateDic.Clear();
        foreach (var guide in JsonDB.guide_configDBDict.Keys) guideStateDic[guide] = 0;
        foreach (var guide in stream?.nList ?? []) guideStateDic[guide.nID] = guide.nState;
    }

    public void StartGuide() => ToServer.task.GuideBegan(new() { nID = guideId });

    /// <summary>For scripts.</summary>
    public void ReqGuideState() => ToServer.task.StatesOfAllGuides();

    public bool CheckNextGuide() => guideQueue.Count > 0 && !isGuiding && CheckMapCanGuide();

    public void DequeueGuide()
    {
        if (guideQueue.TryDequeue(out var next)) guideId = next;
    }

    public bool CheckNextGuideStep() => guideStepQueue.Count > 0 && isGuiding && CheckMapCanGuide();

    public void DequeueGuideStep()
    {
        if (guideStepQueue.TryDequeue(out var next)) guideStep = next;
    }

    public bool CheckMapCanGuide() => Global.mInterClient.OrNull()?.mMap.mMap_ID is { } map && guideMapList.Contains(map);

    /// <summary>It does not come again in this session, finished or not.</summary>
    public void ClearEndGuide()
    {
        guideStateDic[guideId] = Finished;
        isGuiding = guideStepEnd = false;
        guideStepQueue.Clear();
        guideId = guideType = guideStep = 0;
    }

    public void ClearGuideCache()
    {
        ClearEndGuide();
        guideQueue.Clear();
        allBtnDic.Clear();
        isInit = false;
    }
}

/// <summary>What a step points at.</summary>
public sealed class GuideTipParam
{
    public int step;
    public Node? target;

    /// <summary>Does what the button does, and leads the guide on.</summary>
    public Action? clickFunc;
}
