namespace Lantern;

/// <summary>
/// A question with a box for not asking again today. Only the day of the year is remembered, and only on this device.
/// </summary>
/// <param name="yes">Calls <see cref="Save"/> before it does what was asked about.</param>
public sealed class DayQuestion(string key, Action yes)
{
    /// <summary>Whether the box is ticked.</summary>
    public bool Select { get; set; }

    public bool IsSettled => Preferences.GetInt(key, -1) == Today;

    private static int Today => Clock.Wall.GetLocalNow().DayOfYear;

    /// <param name="text">None when there is nothing to ask about; then nothing happens, unless he has settled it.</param>
    public void Ask(string? text) =>
        Ask(text is null ? null : new TipParam { Title = Global.GetTip("A_U_G_P_L_10119"), Text = text });

    /// <summary>The same with captions of its own.</summary>
    public void Ask(TipParam? question)
    {
        if (IsSettled)
        {
            yes();
            return;
        }
        if (question is null) return;
        // Each time the box is shown without a tick.
        Select = false;
        question.GCallBack = ticked => Select = ticked;
        question.RCallBack = yes.Invoke;
        Confirm.Show(question);
    }

    public void Save()
    {
        if (Select) Preferences.SetInt(key, Today);
        // Otherwise the same day of a later year would not ask.
        else if (!IsSettled) Preferences.DeleteKey(key);
    }
}
