namespace Lantern;

/// <summary>Asks the player before something happens. What else the message box can do says <see cref="TipParam"/>.</summary>
public static class Confirm
{
    /// <param name="tick">Adds a box for not asking again; told of each change.</param>
    public static void Ask(string text, Action yes, Action? no = null, Action<bool>? tick = null) => Show(new TipParam
    {
        Text = text,
        RCallBack = yes.Invoke,
        LCallBack = no is null ? null : no.Invoke,
        GCallBack = tick is null ? null : tick.Invoke,
    });

    /// <summary>Only a message, with one button.</summary>
    public static void Tell(string text, Action? read = null) => Show(new TipParam
    {
        Text = text,
        isOneButton = true,
        MCallBack = read is null ? null : read.Invoke,
    });

    public static void Show(TipParam question) => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, question, true);

    public static void Close() => MsgDispatch.SendMsg(LocalMsgType.CLOSE_PUBCONFIRMWINDOWS, null, true);
}
