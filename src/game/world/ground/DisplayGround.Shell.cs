namespace Lantern;

/// <summary>What the game-state controller asks of the ground.</summary>
public partial class DisplayGround
{
    /// <summary>Looks of the server's pop-ups, by their number.</summary>
    public static readonly Dictionary<int, TipsPanelDef> tipsPanelDefDic = [];

    /// <summary>Quests by number and step.</summary>
    public static readonly Dictionary<(int Task, int State), TaskXDef> TaskSteps = [];

    /// <summary>This build is being looked at by a shop.</summary>
    public bool isConfigSongShen;
    public LeftTopControllerView? LeftTopController;

    /// <summary>Takes the cover away after a new map; put off while there is more to load.</summary>
    public Engine.DelayedCall? ClosingLoading;

    public TaskXDef? GetTaskXDef(int taskId, int state) => TaskSteps.GetValueOrDefault((taskId, state));

    /// <summary>Selects the next thing to attack of that kind; 0 is any.</summary>
    public void ChangeRangeTarget(int type) { }

    public void CancelCloseLoading() => ClosingLoading?.Cancel();
}

/// <summary>One step of a quest, as the main screen shows it.</summary>
public class TaskXDef
{
    /// <summary>Chapters count by it.</summary>
    public int t_status;
    public string t_name = "";
    public int t_needlevel;
    public string t_status_desp = "";
    public string t_shortdesp = "";

    /// <summary>Title of the chapter that begins here.</summary>
    public string t_chapter = "";
}
