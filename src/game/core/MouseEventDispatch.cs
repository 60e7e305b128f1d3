namespace Lantern;

/// <summary>Tells on the bus what the mouse buttons do, wherever the pointer is: panels close or fold on it.</summary>
public sealed class MouseEventDispatch : Component
{
    public const int TYPE_LEFT_DOWN = 10;
    public const int TYPE_LEFT_UP = 11;
    public const int TYPE_LEFT_PRESS = 12;
    public const int TYPE_RIGHT_DOWN = 20;
    public const int TYPE_RIGHT_UP = 21;
    public const int TYPE_RIGHT_PRESS = 22;
    public const int TYPE_MIDDLE_DOWN = 30;
    public const int TYPE_MIDDLE_UP = 31;
    public const int TYPE_MIDDLE_PRESS = 32;

    public void InspectLeftKey() => Inspect(Key.MouseLeft, TYPE_LEFT_DOWN);

    public void InspectRightKey() => Inspect(Key.MouseRight, TYPE_RIGHT_DOWN);

    public void InspectMiddleKey() => Inspect(Key.MouseMiddle, TYPE_MIDDLE_DOWN);

    public void SendMouseButtonEvent(int type) => MsgDispatch.SendMsg(LocalMsgType.Mouse_Click, type);

    protected override void OnUpdate()
    {
        InspectLeftKey();
        InspectRightKey();
        InspectMiddleKey();
    }

    /// <param name="down">The code for going down; going up and being held follow it.</param>
    private void Inspect(Key button, int down)
    {
        var input = Ui.Input;
        if (input.WentDown(button)) SendMouseButtonEvent(down);
        if (input.WentUp(button)) SendMouseButtonEvent(down + 1);
        if (input.IsDown(button)) SendMouseButtonEvent(down + 2);
    }
}
