// Everywhere else in the game a Task is work in the background.
namespace Lantern.Quests;

/// <summary>A quest in a list to choose from.</summary>
public sealed partial class Task : Component
{
    private const string Chosen = "zuoan_hong", Plain = "zuoan_hei";

    public string mName = "";
    public string mDesp = "";
    public int mTaskID;
    public int mState;
    public int mParam_1, mParam_2, mParam_3, mParam_4;

    /// <summary>
    /// Null until OnCreate, so TaskClick and SelectThis must not run before it.
    /// </summary>
    public TickBox toggle = null!;

    /// <summary>
    /// The description comes before the name; both are strings, so swapped arguments would compile
    /// unnoticed.
    /// </summary>
    public void SetTaskData(string desp, string name, int id, int state, int param_1, int param_2, int param_3, int param_4)
    {
        (mDesp, mName, mTaskID, mState) = (desp, name, id, state);
        (mParam_1, mParam_2, mParam_3, mParam_4) = (param_1, param_2, param_3, param_4);
    }

    /// <summary>
    /// Does not flip the tick, only colours the background after it.
    /// </summary>
    public void TaskClick()
    {
        if (toggle.IsOn) BgChangeToSelect();
        else UnSelect();
    }

    public void BgChangeToSelect() => bg.SpriteName = Chosen;

    public void UnSelect() => bg.SpriteName = Plain;

    public void SelectThis()
    {
        toggle.IsOn = true;
        // Tells the listeners directly, so choosing by code does not depend on whether setting
        // IsOn reports it.
        toggle.Changed?.Invoke(true);
    }

    protected override void OnCreate() => toggle = TickBox.On(Node, mark_go, _ => TaskClick());
}
