namespace Lantern;

/// <summary>
/// Asks the player for a text: the notice of his guild, or whatever the caller wants. Each step is also an event, for scripts.
/// </summary>
public sealed partial class InputNoticeView : CustomBehavior
{
    public override void Init(object? param)
    {
        CallMethodOneParam("QXUIinit", param);
        Tell("QXUIInit", param);
    }

    public void OnChange() => Step("OnChange");

    public void Face_Click() => Step("Face_Click");

    public void Cancel_Click() => Step("Cancel_Click");

    public void Sure_Click() => Step("Sure_Click");

    public void Close_Click() => Step("Close_Click");

    protected override void OnCreate()
    {
        LoadLogic("InputNoticeLogic");
        CallMethodOneParam("Awake", this);
        Tell("Awake", this);
    }

    protected override void OnFirstFrame() => Step("Start");

    protected override void OnDestroy() => Tell("OnDestroy");

    private void Step(string name)
    {
        CallMethodNoParam(name);
        Tell(name);
    }

    private static void Tell(string step, object? param = null) => MsgDispatch.SendMsg("InputNotice_" + step, param, true);
}
