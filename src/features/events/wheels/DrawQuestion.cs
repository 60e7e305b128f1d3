namespace Lantern;

/// <summary>What draws ask before they take anything.</summary>
public static class DrawQuestion
{
    public static TipParam Make(string text, Action? yes) => new()
    {
        Text = text, LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"), RCallBack = yes is null ? null : yes.Invoke,
    };

    /// <summary>With a box for not asking again.</summary>
    public static TipParam Make(string text, Action yes, string boxText, Action<bool> ticked)
    {
        var question = Make(text, yes);
        (question.GouFont, question.GCallBack) = (Global.GetTip(boxText), ticked.Invoke);
        return question;
    }
}
