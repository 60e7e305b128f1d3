namespace Lantern;

/// <summary>What draws ask before they take anything.</summary>
public static class DrawQuestion
{
    public static TipParam Make(string text, Action? yes) => new()
    {
        Text = text, LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"),
        GouFont = Global.GetTip("TIP_CJZP_TIP_4"), RCallBack = yes is null ? null : yes.Invoke,
    };

    public static string PriceText(int money, int price) =>
        Global.GetTip("TIP_CJZP_BUYTIP", price, JsonDB.Get_itemdefDB(money)?._name ?? "");
}
