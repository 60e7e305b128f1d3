using DataLibrary;
using shopsystem;

namespace Lantern;

/// <summary>The shop that takes Spirit for cards.</summary>
public sealed partial class CardShopPanelView : Component
{
    public const int shopType = 6;

    private const int NoRefresh = -1;

    public readonly List<CardShopItemView> itemList = [];
    public s_c_pShop_base_data? Info;

    private static CardSystemViewData Model => ModelManager.Instance.Get<CardSystemViewData>();

    public void RefreshClick()
    {
        Global.OpenCloseSound();
        // The second tap of two would pay for other cards in place of some that nobody has seen.
        readFirst.Begin(ReadFirst.UntilAnswered);
        Model.Send_CardShopRefresh(shopType);
    }

    public void SetMyPrice()
    {
        var held = StringHelper.GetMoneyShortNum(My.Character.mSpiritValue, 0);
        Global.SetPrice(Money.Spirit.ToString(), held, priceIcon_spr, priceIcon_tex, price_lbl);
        if (Info is null) return;
        Global.SetPrice(Money.BoundJade.ToString(), Info.refreshCostNum.ToString(), refreshIcon_spr, refreshIcon_tex, refreshPrice_lbl);
        if (Info.refreshCostNum == NoRefresh) refresh_go.SetActive(false);
    }

    protected override void OnCreate()
    {
        refresh_go.OnClick(RefreshClick);
        this.Listen<s_c_pShop_base_data>(CardSystemViewData.CardShop_OpenInfo, Update_OpenInfo);
        this.Listen<s_c_pShop_buy>(CardSystemViewData.CardShop_BuyInfo, Result_BuyInfo);
        this.Listen((int)InterProtocol.cNotifyGameMoneyChange, SetMyPrice);
        Model.Send_CardShopOpenPanel(shopType);
        CountDown();
    }

    /// <summary>Until the next cards; it says nothing while they are on their way.</summary>
    private void CountDown()
    {
        if (JsonDB.Get_personal_shop_baseDB(shopType) is not { } shop) return;
        var seconds = (int)TimeFormatHelper.SetTimer(shop._refresh_time);
        if (seconds > 0)
        {
            Countdown.Start(countDown_lbl, seconds, () => countDown_lbl.Text = "",
                left => Global.GetTip("C_S_CD", TimeFormatHelper.Second2Display(left, true, true, true)));
        }
    }

    /// <summary>The answers of all personal shops come here.</summary>
    private void Update_OpenInfo(s_c_pShop_base_data told)
    {
        if (told.shopType != shopType) return;
        readFirst.Answered();
        Info = told;
        itemList.Clear();
        Rows.Fill<CardShopItemView, pShopItemNode>(item_tf, CardShopItem_pref, told.itemList, (cell, node) =>
        {
            itemList.Add(cell);
            cell.SetInfo(node);
        });
        SetMyPrice();
        if (countDown_lbl.Text.Length == 0) CountDown();
    }

    private void Result_BuyInfo(s_c_pShop_buy told)
    {
        if (told.item is { } bought) itemList.Find(cell => cell.Goods?.itemIndex == bought.itemIndex).OrNull()?.SetInfo(bought);
    }
}
