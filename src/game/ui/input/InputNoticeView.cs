namespace Lantern;

/// <summary>Asks the player for a text: the notice of his guild, or whatever the caller wants.</summary>
public sealed partial class InputNoticeView : CustomBehavior
{
    public override void Init(object? param) => CallMethodOneParam("QXUIinit", param);

    public void OnChange() => CallMethodNoParam("OnChange");

    public void Face_Click() => CallMethodNoParam("Face_Click");

    public void Cancel_Click() => CallMethodNoParam("Cancel_Click");

    public void Sure_Click() => CallMethodNoParam("Sure_Click");

    public void Close_Click() => CallMethodNoParam("Close_Click");

    protected override void OnCreate()
    {
        LoadLogic("InputNoticeLogic");
        CallMethodOneParam("Awake", this);
    }

    protected override void OnFirstFrame() => CallMethodNoParam("Start");
}
