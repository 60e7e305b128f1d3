namespace Lantern;

/// <summary>Asks the player before something happens. What else the message box can do says <see cref="TipParam"/>.</summary>
public static class Confirm
{
    /// <summary>What the player does not want to be asked again before the next login.</summary>
    private static readonly List<Action<bool>> settled = [];

    static Confirm() => Scene.Ended += settled.Clear;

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

    /// <summary>
    /// Before something is paid for. The box for not asking again counts with the yes alone, and until the next login.
    /// </summary>
    /// <param name="settle">Hears with the yes whether the box is ticked.</param>
    public static void Show(TipParam question, Action<bool> settle)
    {
        var (yes, ticked) = (question.RCallBack, false);
        question.GCallBack += now => ticked = now;
        question.RCallBack = () =>
        {
            settle(ticked);
            if (ticked) settled.Add(settle);
            yes?.Invoke();
        };
        Show(question);
    }

    /// <summary>After the next login everything is asked again.</summary>
    public static void AskAnew()
    {
        foreach (var settle in settled) settle(false);
        settled.Clear();
    }

    public static void Close() => MsgDispatch.SendMsg(LocalMsgType.CLOSE_PUBCONFIRMWINDOWS, null, true);
}
