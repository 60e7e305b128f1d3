namespace Lantern;

/// <summary>What a new name, sex or school costs: jade or bound jade, of which one alone must cover it.</summary>
public static class JadePrice
{
    /// <summary>The pictures of the two coins.</summary>
    public const string Jade = "19008", BoundJade = "19009";

    private const int BuyJadeTab = 2;

    /// <summary>Whoever cannot pay is offered a recharge instead.</summary>
    public static void IfCovered(int price, Action paid)
    {
        if (My.Character.mDiamond >= price || My.Character.mDiamondBind >= price) paid();
        else Ask(Global.GetTip("TIP_HEADICONBUY_NOTENUTH1"), static () => SystemOpenUtil.OpenPanel(Functions.Recharge, BuyJadeTab));
    }

    /// <summary>Comes with the next frame: the box that asked before may still be closing.</summary>
    public static void Ask(string text, Action yes) =>
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam { Text = text, RCallBack = yes.Invoke });

    /// <summary>A question with the price under its text.</summary>
    public static TipParam Question(string titleKey, string text, string coin, int price, Action paid) => new()
    {
        Title = Global.GetTip(titleKey),
        Text = text,
        otherTip = ColorFormatHelper.ChangeSingleUIColor(Global.GetTip("CHANGESEX_OTHER_TIP"), UtilUIColor.Orange),
        otherIconName = coin,
        otherNum = price,
        RCallBack = () => IfCovered(price, paid),
    };
}
