namespace Lantern;

/// <summary>The same as <see cref="ButtonMsg"/>, for scripts that want to take part: what happens goes over the bus.</summary>
public sealed class ButtonMsgData : QXBaseData, ITouched
{
    public Node? target;
    public string functionName = "";
    public string? Msg;
    public ButtonTrigger trigger;

    void ITouched.OnClick() => MsgDispatch.SendMsg("buttonMsg_OnClick", this, true);

    void ITouched.OnPress(bool down) =>
        MsgDispatch.SendMsg("buttonMsg_OnPress", new Dictionary<string, object> { ["this"] = this, ["param"] = down }, true);

    protected override void OnCreate()
    {
        LoadLogic("ButtonMsgLogic");
        MsgDispatch.SendMsg("buttonMsg_Awake", this, true);
    }

    protected override void OnDestroy() => MsgDispatch.SendMsg("buttonMsg_OnDestroy", this, true);
}
