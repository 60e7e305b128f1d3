namespace Lantern;

/// <summary>Pressed or let go, calls a method of another node by its name.</summary>
public sealed class LittleMapSendMsg : Component, ITouched
{
    public Node? target;
    public string functionName = "";
    public Trigger trigger;

    public enum Trigger
    {
        OnPressUp = 0,
        OnPressDown = 1,
    }

    void ITouched.OnPress(bool down)
    {
        if (down == (trigger == Trigger.OnPressDown)) ButtonMsg.Send(target, functionName, null);
    }
}
