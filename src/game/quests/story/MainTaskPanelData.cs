using LogicLibrary;

namespace Lantern;

/// <summary>The step of the story that is due, and whom it is about.</summary>
public sealed partial class MainTaskPanelData : CustomBehavior
{
    private const int ModelSystem = 3010;
    private const float EffectSeconds = 0.3f;

    public InterTask? mTask;
    public bool isLevelEnough;

    /// <summary>How long the end of a part of the story is celebrated; 0 for not at all.</summary>
    public float mainTaskEffectTime;

    private MainTaskPanelLogic mLogic = null!;
    private UI3DModel? ui3DModel;

    private static InterCharacter Me => Global.mInterClient!.mMainCharacter;

    public void InitDefault()
    {
        content_lbl.Text = name_lbl.Text = levelTip_lbl.Text = "";
        ClearSection();
    }

    public void Show()
    {
        mTask = Me.mTasks[InterTask.MainTask];
        var step = TaskSteps.Of(mTask.mTaskID, mTask.mState);
        name_lbl.Text = step.t_name;
        content_lbl.Text = MainTaskPanelView.Marked(XmlDataParse.mInstance!.mTaskMap[mTask.mTaskID].GetDespFromSecondLine());
        ShowReward(step.t_award, step.dynamic_show);
        isLevelEnough = Me.mLevel >= step.t_needlevel;
        levelTip_lbl.Text = "";
        if (!isLevelEnough)
        {
            content_lbl.Text = "";
            levelTip_lbl.Text = Global.GetTip(
                MainTaskPanelLogic.TIP_MAIN_TASK_NEEDLEVELTIP, Global.GetTotalLevelString(step.t_needlevel, false, false, false));
        }
        if (step.t_huax.Split('|') is not [var section, var reached, ..]) ClearSection();
        else if (JsonDB.Get_task150RewardDB(step.t_chapter_id) is { _total_schedule: > 0 and var total })
        {
            (section_lbl.Text, schedule_lbl.Text) = ("[FFFFFFFF]" + section, $"{reached}/{total}");
            schedule_spr.FillAmount = reached.QXToFloat() / total;
        }
        ShowModel(step.t_kjia);
        if (mainTaskEffectTime > 0) Celebrate();
    }

    public void ShowReward(string rewardItem, string dynamicReward)
    {
        if (rewardItem.Length == 0) return;
        foreach (var (item, count) in TaskUtil.Rewards(rewardItem, dynamicReward)) CreateRewardItem(item, count);
        reward_grid.Reposition();
    }

    public void CreateRewardItem(int typeID, int number) =>
        MsgDispatch.SendMsg(LocalMsgType.BUILDPUBLICITEM, UtilItemParam.BuildItemParam(reward_grid.Node, typeID, number), true);

    public void ShowModel(int modelID) => ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
    {
        systemUId = ModelSystem, instanceID = modelID, centerSprite = model_tf.Get<Sprite>(),
    });

    public void ClickGoTo()
    {
        UIManager.GetInstance().CloseAllQxwindow();
        if (isLevelEnough && mTask is not null) XmlDataParse.mInstance.OrNull()?.StartToGetTask(content_lbl.Text, mTask.mTaskID);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        mLogic = ModelManager.Instance.Get<MainTaskPanelLogic>();
        ui3DModel = UI3DModelMgr.Pool(model_tf);
        ui3DModel.OrNull()?.SetRotateStatus(true);
        if (!mLogic.mainTaskPanelShowEffect) return;
        mLogic.mainTaskPanelShowEffect = false;
        mainTaskEffectTime = EffectSeconds;
    }

    protected override void OnFirstFrame()
    {
        var missing = !Me.mTasks.ContainsKey(InterTask.MainTask) ? MainTaskPanelLogic.TIP_MAIN_TASK_NOTASKTIP
            : XmlDataParse.mInstance.OrNull()?.mTaskMap.ContainsKey(InterTask.MainTask) != true ? MainTaskPanelLogic.TIP_MAIN_TASK_NONEWTIP
            : null;
        if (missing is null)
        {
            Show();
            return;
        }
        Global.Alert(missing, true);
        InitDefault();
    }

    private void ClearSection()
    {
        section_lbl.Text = schedule_lbl.Text = "";
        schedule_spr.FillAmount = 0;
    }

    /// <summary>The bar fills before his eyes, and for a moment a stamp lies on the part that has ended.</summary>
    private void Celebrate()
    {
        const float read = 2.5f;
        var reached = schedule_spr.FillAmount;
        schedule_spr.FillAmount = 0;
        TweenFill.Begin(schedule_spr.Node, mainTaskEffectTime * 2, reached);
        ended_go.SetActive(true);
        ended_go.LocalScale = new(2.4f);
        TweenScale.Begin(ended_go, mainTaskEffectTime, System.Numerics.Vector3.One);
        After(read, () => ended_go.SetActive(false));
    }
}
