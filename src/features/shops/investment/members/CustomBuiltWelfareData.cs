/*
 * Stands between the server's BlueDiamond calls and the panels for members. The Send_ methods turn
 * plain arguments into requests; the Result_ methods take the answers and pass them on as local
 * messages under the Blue_ names. It keeps no answer itself, so a listener that needs one later
 * has to store it.
 */
using BlueDiamond;
using Lantern;

namespace DataLibrary;

/// <summary>What members are given and may buy.</summary>
public sealed partial class CustomBuiltWelfareData : ModelBase
{
    public const string ProtoName = "BlueDiamond";
    public const string Blue_LoginOpenInfo = "Blue_LoginOpenInfo";
    public const string Blue_LoginGetAward = "Blue_LoginGetAward";
    public const string Blue_GiftOpenInfo = "Blue_GiftOpenInfo";
    public const string Blue_ShopOpenInfo = "Blue_ShopOpenInfo";
    public const string Blue_ShopBuySucc = "Blue_ShopBuySucc";
    /// <summary>
    /// Unlike the names above, this one carries no answer of the server: a shop button sends it,
    /// with itself as the value, to the panel.
    /// </summary>
    public const string Blue_ClickShopVipBtn = "Blue_ClickShopVipBtn";

    public static void Send_ShopBuyItem(int nGoodsId, int nBuyTimes) =>
        ToServer.BlueDiamond.BuyPrivilegeShopGoods(new() { nGoodsId = nGoodsId, nBuyTimes = nBuyTimes });

    public void Send_LoginOpenInfo() => ToServer.BlueDiamond.LoginRewardPage();

    /// <summary>
    /// nDays names the reward by the days it asks for, not the days the player has come.
    /// </summary>
    public void Send_GetLoginAward(int nDays) => ToServer.BlueDiamond.ClaimLoginReward(new() { nDays = nDays });

    public void Send_GiftOpenInfo() => ToServer.BlueDiamond.GiftCodePage();

    public void Send_GetGiftAward(string sCode) => ToServer.BlueDiamond.RedeemGiftCode(new() { sCode = sCode });

    public void Send_ShopOpenInfo(int nShopId) => ToServer.BlueDiamond.GoodsOfPrivilegeShop(new() { nShopId = nShopId });

    /// <summary>
    /// A null answer is passed on as well, here and in the methods below, so listeners check for
    /// it.
    /// </summary>
    public void Result_LoginOpenInfo(S_C_LogInAwardPanel? page) => MsgDispatch.SendMsg(Blue_LoginOpenInfo, page);

    public void Result_LoginGetAward(S_C_GetLogInAwardSucc? claimed) => MsgDispatch.SendMsg(Blue_LoginGetAward, claimed);

    public void Result_GiftOpenInfo(S_C_GiftPanel? page) => MsgDispatch.SendMsg(Blue_GiftOpenInfo, page);

    public void Result_ShopOpenInfo(S_C_GetShopPanel? shop) => MsgDispatch.SendMsg(Blue_ShopOpenInfo, shop);

    public void Result_ShopBuySucc(S_C_BuyGoodsSucc? bought) => MsgDispatch.SendMsg(Blue_ShopBuySucc, bought);
}
