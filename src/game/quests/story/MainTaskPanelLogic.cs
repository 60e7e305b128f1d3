using Lantern;

namespace LogicLibrary;

/// <summary>Remembers that a part of the story has ended: the page of the step celebrates it once.</summary>
public sealed class MainTaskPanelLogic : ModelBase
{
    public const string TIP_MAIN_TASK_NONEWTIP = "TIP_MAIN_TASK_NONEWTIP";
    public const string TIP_MAIN_TASK_NOTASKTIP = "TIP_MAIN_TASK_NOTASKTIP";
    public const string TIP_MAIN_TASK_NEEDLEVELTIP = "TIP_MAIN_TASK_NEEDLEVELTIP";

    public bool mainTaskPanelShowEffect;

    public override void Dipsose() => mainTaskPanelShowEffect = false;

    /// <summary>A step has ended. The row of the next one says whether that is celebrated; while a guide runs, nothing is.</summary>
    public void EndStep()
    {
        if (Global.mInterClient.OrNull()?.mMainCharacter.mTasks.GetValueOrDefault(InterTask.MainTask) is not { } story) return;
        if (ModelManager.Instance.Get<GuideManagerLogic>().isGuiding) return;
        if (TaskSteps.Of(story.mTaskID, story.mState).t_huax.Split('|') is [_, _, "0", ..]) mainTaskPanelShowEffect = true;
    }
}
