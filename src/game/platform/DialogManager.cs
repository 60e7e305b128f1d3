namespace Lantern;

/// <summary>
/// Questions of the device and of the channel. A desktop has no dialogs of its own for them, so they look like the game's.
/// </summary>
public static class DialogManager
{
    public static void ShowMessage(string title, string message, string buttonLabel, Action? buttonListener) =>
        Confirm.Show(new TipParam
        {
            Title = title,
            Text = message,
            isOneButton = true,
            MButtonFont = buttonLabel,
            MCallBack = new DialogListener(buttonListener).onPick,
        });

    public static void ShowConfirm(
        string title, string message, string confirmLabel, Action? confirmListener, string cancelLabel, Action? cancelListener) =>
        Confirm.Show(new TipParam
        {
            Title = title,
            Text = message,
            RButtonFont = confirmLabel,
            RCallBack = new DialogListener(confirmListener).onPick,
            LButtonFont = cancelLabel,
            LCallBack = new DialogListener(cancelListener).onPick,
        });

    /// <summary>Brings a choice to the main thread, from whichever it was made on.</summary>
    public sealed class DialogListener(Action? callback)
    {
        public void onPick()
        {
            if (callback is not null) Scheduler.PostTask(callback);
        }
    }
}
