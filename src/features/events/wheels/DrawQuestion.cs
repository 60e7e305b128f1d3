namespace Lantern;

/// <summary>What draws ask before they take anything.</summary>
public static class DrawQuestion
{
    public static TipParam Make(string text, Action? yes) => new()
    {
        Text = text, LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"),
        RCallBack = yes is null ? null : yes.Invoke,
    };

    /// <summary>With a box for not asking again. Whoever cancels is asked the next time, too.</summary>
    /// <param name="settle">Hears with the yes whether the box is ticked.</param>
    public static TipParam Make(string text, Action yes, string boxText, Action<bool> settle)
    {
        var ticked = false;
        var question = Make(text, () =>
        {
            settle(ticked);
            yes();
        });
        (question.GouFont, question.GCallBack) = (Global.GetTip(boxText), now => ticked = now);
        return question;
    }

    public static string PriceText(int money, int price) =>
        Global.GetTip("TIP_CJZP_BUYTIP", price, JsonDB.Get_itemdefDB(money)?._name ?? "");
}
