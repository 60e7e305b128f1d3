namespace Lantern;

/// <summary>The chapters of the story.</summary>
public partial class StorylineManager : BaseManager
{
    public const string STORYLINE_REFRESH_MEAL = "STORYLINE_REFRESH_MEAL";

    /// <summary>Leaving a stage leads back to the chapters, unless a result screen is offering the next stage.</summary>
    public static bool CanOpenLeaveStoryline = true;

    private readonly List<string> sectionMapID = [];

    public static StorylineManager? Instance =>
        Global.uiMsgReceive.OrNull()?.allManagers.GetValueOrDefault(nameof(StorylineManager)) as StorylineManager;

    public object? Meal { get; private set; }

    public override void Init()
    {
        sectionMapID.Clear();
        sectionMapID.AddRange(JsonDB.checkpoints_copyDBDict.Values.Select(stage => stage._map_id).Distinct());
    }

    /// <summary>The maps of its stages.</summary>
    public List<string> GetSectionMapID() => [.. sectionMapID];

    public void OnGetMeal(object? obj) => MsgDispatch.SendMsg(STORYLINE_REFRESH_MEAL, Meal = obj, true);
}

public partial class StorylineProxy : BaseProxy
{
    public static void RequestChallenge(int sectionIndex)
    {
        if (sectionIndex < 1) LoggerHelper.Error("关卡ID必须大于0");
        else ToServer.copy_checkpoint.FightStage(new() { copyId = sectionIndex });
    }

    public override void RegisterProxy() { }

    public override void DisposeProxy() { }
}
