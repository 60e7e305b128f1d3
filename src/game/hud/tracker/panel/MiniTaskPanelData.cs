using LogicLibrary;

namespace Lantern;

/// <summary>The list of quests as a panel of its own; <see cref="MiniTaskPanelLogic"/> fills it.</summary>
public sealed partial class MiniTaskPanelData : CustomBehavior
{
    public static MiniTaskPanelData? Intance;

    /// <summary>A function that has just opened wants the player's eyes: the finger rests until he taps a quest.</summary>
    public static bool FunctionOpen;

    /// <summary>Ways to grow when the story waits for a level; an edition without it shows none.</summary>
    public Node? taskHelpPrefab;

    public void Refresh() => CallMethodNoParam("LogicRefresh");

    public void ClickFirstTask(UtilClickTaskType type) => CallMethodOneParam("LogicClickFirstTask", type);

    public void OnPressTip() => CallMethodNoParam("LogicOnPressTip");

    public void CheckZhiYinActive() => CallMethodNoParam("LogicCheckZhiYinActive");

    protected override void OnCreate()
    {
        Intance = this;
        LoadLogic(nameof(MiniTaskPanelLogic));
        CallMethodOneParam("Awake", this);
        Every(0, 0.1f, CheckZhiYinActive);
    }

    protected override void OnFirstFrame() => CallMethodNoParam("LogicStart");
}
