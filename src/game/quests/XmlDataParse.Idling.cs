namespace Lantern;

/// <summary>Whoever stands about goes on with the story while he is new, and begins to fight where that is what one comes for.</summary>
public partial class XmlDataParse
{
    private const int StoryPause = 15;
    private const int FightPause = 10;
    private const int FirstLevel = 2;

    /// <summary>Whole seconds that the player has stood idle.</summary>
    public int mSec;

    /// <summary>Seconds on the way to the next whole one.</summary>
    public float time;

    /// <summary>Below this level a player counts as new; 0 until he has entered the game.</summary>
    public int autoDoTaskLevel;

    /// <summary>What one can do with another player. It closes when he is left.</summary>
    private static bool IsMenuOpen => Global.uiMsgReceive.OrNull()?._PlayerAttributePanel.OrNull()?.Node.ActiveSelf == true;

    public void SetmSec(int value) => mSec = value;

    public void AudoTask()
    {
        if (Session is not { Destroyed: false } session || DisplayMap.mTarget is not { Destroyed: false } player) return;
        if (!player.IsState(Player3DAnimator.STATE_IDLE_TAG) && !player.IsState(Player3DAnimator.STATE_MOUNT_IDLE_TAG)) return;
        if (Here is not { } map)
        {
            LoggerHelper.Error("缺少地图配置：" + Global.GetMapID());
            return;
        }
        var level = session.mMainCharacter.mLevel;
        var isNew = level >= FirstLevel && level < autoDoTaskLevel;
        // Whoever reads a window or somebody's menu, or keeps near his leader, is busy.
        if (session.hasMainPanelOpen() || IsMenuOpen || DisplayMap.mFollowTargetID != 0) mSec = 0;
        else if (map._break_fighting == 1) AutoFightCountTime();
        else if (isNew && map._scene_type == 0 && StoryToGoOnWith() is { } story) AutoTaskCountTime(story);
    }

    private void AutoFightCountTime()
    {
        if (!IsNextSecond() || mSec < FightPause) return;
        mSec = 0;
        HookController.instance.OrNull()?.Hook(true);
    }

    /// <summary>None while something else leads the player, or while it waits for his level.</summary>
    private TaskData? StoryToGoOnWith()
    {
        if (IsGuiding || IsStoryPlaying || DisplayMap.mIsDoingTask) return null;
        var story = mTaskMap.GetValueOrDefault(InterTask.MainTask);
        return story is not null && IsEnoughTaskLevel(story.mTaskID, story.mState) ? story : null;
    }

    /// <summary>A step that shows something new doesn't wait.</summary>
    private void AutoTaskCountTime(TaskData story)
    {
        if (!IsNextSecond()) return;
        var now = Global.NeedNowShowPanelTask(story.mState);
        if (!now && mSec < StoryPause) return;
        mSec = 0;
        if (!now) DisplayMap.IsAutoTask = true;
        StartToDoTask(story.mTaskID);
    }

    private bool IsNextSecond()
    {
        time += Clock.Delta;
        if (time < 1) return false;
        time--;
        mSec++;
        return true;
    }
}
