using LogicLibrary;

namespace Lantern;

/// <summary>What new players are pointed at.</summary>
public sealed partial class TaskRows
{
    private const int FlyShoesStep = GuideManagerLogic.flyShoesGuide;
    private const int BountyStep = 1109;
    private const int BountyTapStep = 110901;
    private const int PointingStep = 1;

    /// <summary>The player is being led already, by a guide or by his own feet.</summary>
    public static bool IsLed => Guide.isGuiding || DisplayMap.mIsDoingTask;

    private static GuideManagerLogic Guide => ModelManager.Instance.Get<GuideManagerLogic>();

    /// <summary>The row that the finger points at: the first, or past a story that waits for a level, a bounty.</summary>
    public MiniTaskItemLogic? RowToPointAt()
    {
        var locked = needShowList.Exists(task => InterTask.IsMainTask(task.mTaskID) && MiniTaskItemLogic.IsLocked(task));
        return FindFirstTaskToClick(locked ? InterTask.IsRewardTask : _ => true);
    }

    /// <summary>The finger stands beside its row, and is not seen without it.</summary>
    public void Point(Node finger, MiniTaskItemLogic? row)
    {
        finger.SetActive(row is not null && IsInView(row));
        if (row is not null) finger.Position = finger.Position with { Y = row.data.Node.Position.Y };
    }

    /// <summary>Rows change their quests, so the guides are told anew where they find theirs.</summary>
    private void InitGuide()
    {
        var guide = Guide;
        var bounty = FindFirstTaskToClick(InterTask.IsRewardTask);
        var above = bounty is null ? itemLogicList : itemLogicList[..(itemLogicList.IndexOf(bounty) + 1)];
        if (above.Find(row => row.taskData is not null && row.data.flyShoes_btn.ActiveSelf) is { } flying
            && !guide.CheckGuideIsDone(FlyShoesStep) && guide.guideId != FlyShoesStep && !guide.guideQueue.Contains(FlyShoesStep))
        {
            LoggerHelper.Debug("flyEnqueue.........");
            if (GuidePanelData.GetInstance() is { } overlay) overlay.EnqueueFlyShoesGuide();
            guide.AddGuideAllBtnDic(FlyShoesStep, Host.GetFlyShoesGuideTransform(), flying.data.FlyShoesClick, false);
        }
        if (bounty is null) return;
        var pointing = JsonDB.guide_step_configDBDict.Values
            .FirstOrDefault(step => step is { _guide_type: PointingStep, _guide_move_target_id: BountyStep });
        if (pointing is not null) guide.AddGuideAllBtnDic(pointing._id, bounty.data.Node, null, false);
        guide.AddGuideAllBtnDic(BountyStep, bounty.data.Node, () => ScrollTo(bounty), false);
        guide.AddGuideAllBtnDic(BountyTapStep, bounty.data.Node, bounty.data.OnItemClick, false);
    }
}
