using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>
/// A newcomer follows the story to its end on the High Pass, with nothing but what it gives him. Where it waits for a level, he hunts.
/// </summary>
internal sealed class PassStage : IStage
{
    private const float Pause = 1;

    /// <summary>Pauses without a way, a talk or a fight until he sets out again.</summary>
    private const int Idle = 4;

    /// <summary>In the middle of a leap he hears nothing.</summary>
    private const int Orders = 3;
    private const int InTown = 100;

    private double next;
    private int stood, orders, told;
    private bool hunts;

    public string Name => "pass";

    public string? After => "world";

    public float Patience => 2 * 60 * 60;

    /// <summary>The last step has nothing more to do, and its words have been read.</summary>
    public bool Reached => Wanted is { t_shortdesp: "" } && told++ > 3 * Application.FrameRate;

    public string Waiting => $"step {Story?.mState} of the story, at level {Me?.mLevel} on {Global.GetMapID()}";

    /// <summary>The story goes on at a higher level.</summary>
    public static bool Waits => Me?.mLevel < Wanted?.t_needlevel;

    /// <summary>By himself, also between two groups of monsters.</summary>
    public static bool Fights => HookController.instance is { Destroyed: false, mIsHooking: true };

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    private static InterTask? Story => Me?.mTasks.GetValueOrDefault(InterTask.MainTask);

    private static TaskXDef? Wanted => Story is { } story ? TaskSteps.Of(story.mTaskID, story.mState) : null;

    public void Step()
    {
        if (Clock.Now < next) return;
        next = Clock.Now + Pause;
        if (Story is not { } story) return;
        if (DisplayMap.mTarget is not { Destroyed: false } player) return;
        if (XmlDataParse.mInstance is not { Destroyed: false } quests) return;
        if (DisplayMap.mGround is not { Destroyed: false, initflag: DisplayGround.Shown }) return;
        if (UIManager.GetInstance().IsPanelDisplay("fuhuopanel"))
        {
            Global.mInterClient!.Relive(InTown, 0);
            return;
        }
        Panels.Of<TaskSelectRewardPanel>(TaskSelectRewardPanel.PanelName).OrNull()?.mMoneyBtn1ClickItem(null);

        var waits = Waits;
        var talks = NpcTalkPanelView.Instance is { Destroyed: false, objContent.ActiveSelf: true };
        stood = Fights || talks || player.mFinding ? 0 : stood + 1;
        // Where he would have to leave a dungeon, it keeps him until the fight is over.
        if (Fights && Global.MapRow is { _autoRoadNeedLeave: 1 }) return;
        if (hunts != waits) (hunts, orders) = (waits, Orders);
        if (stood < Idle && (orders-- <= 0 || player.mFinding)) return;
        stood = 0;
        if (waits) Hunt(quests);
        else if (quests.mTaskMap.TryGetValue(story.mTaskID, out var task)) quests.StartToGetTask(task.mDesp, task.mTaskID);
    }

    /// <summary>The strongest common monsters that are no danger to him, as the big map shows them.</summary>
    private static void Hunt(XmlDataParse quests)
    {
        var weaker = JsonDB.handbook_seedeDBDict.Values.Where(kind => kind._type == 0 && kind._lv <= Me!.mLevel * 2 / 3);
        var prey = weaker.MaxBy(kind => kind._lv)!;
        quests.GotoTheTarget($"event:local_goto_{prey._pos.Split(';')[0]}_{prey._monid}_0");
    }
}
