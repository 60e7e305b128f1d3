using Lantern;

namespace LogicLibrary;

/// <summary>Hears of all such buttons, and answers for its own.</summary>
public sealed class ButtonMsgLogic : HostLogic<ButtonMsgData>
{
    public ButtonMsgLogic() : base("buttonMsg")
    {
        Hear("OnClick", _ => Send(ButtonTrigger.OnClick));
        Hear("OnPress", down => Send(down is true ? ButtonTrigger.OnPressDown : ButtonTrigger.OnPressUp));
    }

    public ButtonMsgData? buttonMsg => Host;

    private void Send(ButtonTrigger trigger)
    {
        if (Host!.trigger == trigger) ButtonMsg.Send(Host.target, Host.functionName, Host.Msg);
    }
}
