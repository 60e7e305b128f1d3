using System.Numerics;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Two tabs share the place at the left: quests and team. All of it slides off the screen and back.</summary>
public sealed partial class MiniTaskControllerData
{
    private const int MainQuestPage = 997;
    private const int Team = 998;
    private const int HelpFunction = 133102;
    private const int HelpWindow = 1002;
    private const float SlideSeconds = 0.2f;
    private const float FirstRow = -290;
    private const int ArrowBeside = 288;
    private const int ArrowAlone = 22;

    private static readonly Vector3 Home = new(0, 31, 0);
    private static readonly Vector3 Away = new(-1000, 31, 0);

    /// <summary>0 quests, 1 team.</summary>
    public int ShowState;
    public bool mHideTaskButton;

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    public void TaskTagClick()
    {
        Global.OpenCloseSound();
        if (ShowState == 0)
        {
            SystemOpenUtil.OpenPanel(MainQuestPage);
            return;
        }
        ShowTab(0);
        MsgDispatch.SendMsg("miniTeam_Hide", null, true);
    }

    public void TeamTagClick()
    {
        Global.OpenCloseSound();
        if (ShowState == 1)
        {
            SystemOpenUtil.OpenPanel(Team);
            return;
        }
        ShowTab(1);
        MsgDispatch.SendMsg("miniTeam_Show", Vector3.Zero, true);
    }

    public void Arrow_Click()
    {
        if (mHideTaskButton) Right();
        else Left();
    }

    public void Left() => Slide(true);

    public void Right() => Slide(false);

    public void ShowLeftTaskPanel(bool show)
    {
        leftTask_go.SetActive(show);
        arrow_go.SetActive(show);
    }

    public void SetTaskItemPanel(bool isShow)
    {
        taskSv_tf.SetActive(isShow);
        bg_go.SetActive(isShow);
    }

    public void ShowTaskHelp(TaskInfo.Taskfunclist functions)
    {
        if (functions.funclist is [{ nfuncid: HelpFunction }] && Me is { mLevel: >= 50 and <= 70 }) SystemOpenUtil.OpenPanel(HelpFunction);
    }

    private void Listen()
    {
        this.Listen<bool>("Activity_State", show =>
        {
            Node.SetActive(show);
            if (ShowState == 1) TaskTagClick();
        });
        this.Listen<bool>(LocalMsgType.SET_TASK_ACTIVE, show => content_go.SetActive(show));
        this.Listen(LocalMsgType.BACKLOGIN, () => ShowLeftTaskPanel(true));
        this.Listen(LocalMsgType.BACKSELECTCHAR, () => ShowLeftTaskPanel(true));
        this.Listen(LocalMsgType.ENTER_GAME_OVER, Refresh);
        this.Listen(LocalMsgType.LEVELUP, Refresh);
        this.Listen(LocalMsgType.ResetGameData, Reset);
        this.Listen(InterProtocol.cNotifyMapEnter, () =>
        {
            if (Global.IsInCrossServer()) teamTag_go.SetActive(!Global.IsShowSingleTaskTag());
        });
        this.Listen<AchieveSystem.S_C_TaskDisplayAch?>("TargetPanelLoigc_UpTargetTask", UpdateTargetTask);
        this.ListenRecord<TaskInfo.Taskfunclist>(HelpWindow, 11, ShowTaskHelp);
    }

    private void ShowTab(int tab)
    {
        ShowState = tab;
        var (own, other) = tab == 0 ? (taskTag_lbl, teamTag_lbl) : (teamTag_lbl, taskTag_lbl);
        (own.Colour, other.Colour) = (other.Colour, own.Colour);
        tagSelect_tf.QXSetX(tab == 0 ? 74 : 222);
        SetTaskItemPanel(tab == 0);
    }

    private void Slide(bool away)
    {
        mHideTaskButton = away;
        Motion.Kill(leftTask_go, complete: true);
        Motion.Move(leftTask_go, away ? Away : Home, SlideSeconds);
        MsgDispatch.SendMsg(away ? "miniTeam_MoveLeft" : "miniTeam_MoveRight", null, true);
        arrow_spr.Flip = away ? Flip.None : Flip.Horizontal;
        arrow_go.QXSetX(away ? ArrowAlone : ArrowBeside);
    }

    private void Reset()
    {
        foreach (var row in itemLogicList) row.SetSelect(false);
        foreach (var row in targetTaskLogicDic.Values) row.Node.Destroy();
        targetTaskLogicDic.Clear();
        curSelectTaskId = 0;
    }

    /// <summary>Points at what can be gone on with while the player stands about; past a story that waits for a level, at a bounty.</summary>
    private void CheckZhiYinActive()
    {
        if (!Node.Active) return;
        var main = needShowList.Find(task => InterTask.IsMainTask(task.mTaskID));
        var locked = main is not null && Me?.mLevel < InterTask.GetTaskLevel(main);
        var target = locked ? needShowList.FindIndex(task => InterTask.IsRewardTask(task.mTaskID)) : 0;
        var show = needShowList.Count > 0 && target >= 0 && !DisplayMap.mIsDoingTask && DisplayMap.mAutoFightState == 0 && ShowState == 0;
        taskFinger_go.SetActive(show);
        if (show) taskFinger_go.QXSetY(FirstRow - target * item_grid.CellHeight);
    }
}
