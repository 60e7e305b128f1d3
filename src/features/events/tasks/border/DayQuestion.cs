namespace Lantern;

/// <summary>A question with a box for not asking again today. Which day that was is remembered, not the year.</summary>
internal sealed class DayQuestion(string key, Action yes)
{
    /// <summary>Whether the box is ticked.</summary>
    public bool Select { get; set; }

    private static int Today => TimerManager.serverNowTime.DayOfYear;

    public bool IsSettled => Preferences.GetInt(key) == Today;

    /// <param name="text">None when there is nothing to ask about; then nothing happens, unless he has settled it.</param>
    public void Ask(string? text)
    {
        if (IsSettled) Ok();
        else if (text is not null) Confirm.Show(new TipParam
        {
            Title = Global.GetTip("A_U_G_P_L_10119"), Text = text, GCallBack = select => Select = select, RCallBack = Ok,
        });
    }

    public void Ok()
    {
        if (Select) Preferences.SetInt(key, Today);
        yes();
    }
}
