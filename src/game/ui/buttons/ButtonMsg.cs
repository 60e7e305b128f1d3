namespace Lantern;

/// <summary>Calls a method, by its name, of whatever lies on another node.</summary>
public sealed class ButtonMsg : Component, ITouched
{
    public Node? target;
    public string functionName = "";
    public string? Msg;
    public ButtonTrigger trigger;
    public float clickTime;

    void ITouched.OnClick()
    {
        if (CheckFuncHelper.CheckClickTime(ref clickTime) && trigger == ButtonTrigger.OnClick) SendMsg();
    }

    void ITouched.OnPress(bool down)
    {
        if (trigger == (down ? ButtonTrigger.OnPressDown : ButtonTrigger.OnPressUp)) SendMsg();
    }

    public void SendMsg() => Send(target, functionName, Msg);

    public void OpenChatPanel() => SendMsg();

    /// <summary>A target without such a method hears nothing.</summary>
    internal static void Send(Node? target, string function, string? text)
    {
        if (!target) return;
        foreach (var component in target.Components.ToArray())
        {
            var method = component.GetType().GetMethod(function, string.IsNullOrEmpty(text) ? [] : [typeof(string)]);
            method?.Invoke(component, string.IsNullOrEmpty(text) ? null : [text]);
        }
    }
}

public enum ButtonTrigger
{
    OnClick,
    OnPressUp,
    OnPressDown,
}
