/*
 * Runs the members' panel with its login rewards, gift code and shops. OnCreate sets up the
 * listeners, collects the tabs in btnDic and makes the shop buttons; Init then opens a tab through
 * ClickBtnItem. Opening the login or gift tab shows its page at once and asks the server for its
 * content, which arrives later in a Result_ method by way of CustomBuiltWelfareData. The last
 * login page and shop are kept, so that a claim or a purchase can be worked into them without
 * asking again.
 */
using BlueDiamond;
using DataLibrary;

namespace Lantern;

/// <summary>Members: rewards for coming, the code of the week, and their shops.</summary>
public sealed partial class CustomBuiltWelfarePanelView : CustomBehavior
{
    private const string PanelName = "custombuiltwelfarepanel";
    private const string LoginTab = "222201", GiftTab = "222202";
    private const int moneyId = Money.BlueJade;
    private const int ShortFrom = 1_000_000;
    private const int Claimed = 2;

    public string selectBgStr = "btn_dzfl_aj1", unSelectBgStr = "btn_dzfl_aj2";
    public readonly List<Sprite> bgSprList = [];
    public readonly Dictionary<int, Node> btnDic = [];
    public readonly List<welfareShopItemView> shopItemList = [];
    public CustomBuiltWelfareData viewData = null!;
    public welfareVipBtnItemView? selectShopVipBtn;
    public S_C_LogInAwardPanel? loginOpenInfo;
    public S_C_GetShopPanel? shopInfo;
    public Countdown? mCountTimeCor;

    /// <summary>What was claimed comes last.</summary>
    public static int SortLoginItem(LogInAwardNode left, LogInAwardNode right) =>
        (getState(left.nState), left.nDays).CompareTo((getState(right.nState), right.nDays));

    /// <summary>
    /// States 0 and 1 count as one group, so a reward that is ready does not jump ahead. Day 3
    /// claimed, day 7 not yet due and day 5 ready sort as 5, 7, 3.
    /// </summary>
    public static int getState(int state) => state < Claimed ? 1 : 2;

    /// <param name="param">The function of a tab; any other leads to the first.</param>
    public override void Init(object? param)
    {
        // Null opens no tab. Otherwise btnDic must already be filled, and it must hold the login
        // tab, which is the fallback for an unknown function.
        if (param is null) return;
        var tab = param.ToString().QXToInt();
        ClickBtnItem(btnDic[btnDic.ContainsKey(tab) ? tab : LoginTab.QXToInt()]);
    }

    public void ClickBtnItem(Node tab)
    {
        // The node's name is the tab's function number. Any name but the two constants leads to
        // the shops, so a new kind of tab needs its own case here.
        switch (tab.Name)
        {
            case LoginTab: OnClickLogin(); break;
            case GiftTab: OnClickGift(); break;
            default: OnClickShop(); break;
        }
        // The grounds are the sprites of the tab nodes themselves, so comparing names finds the
        // one to highlight and resets the others.
        foreach (var ground in bgSprList) ground.SpriteName = ground.Node.Name == tab.Name ? selectBgStr : unSelectBgStr;
        PlaySound();
    }

    public void OnClickLogin()
    {
        ShowPage(loginPanel_go);
        viewData.Send_LoginOpenInfo();
    }

    public void OnClickGift()
    {
        ShowPage(giftsPanel_go);
        viewData.Send_GiftOpenInfo();
    }

    public void OnClickShop()
    {
        ShowPage(shopPanel_go);
        // With no shop chosen yet, an active button is picked as if clicked, which also requests
        // its goods. On later visits the chosen shop and its cards stay, and no request is sent.
        if (!selectShopVipBtn) OnClickShopVipBtn(shopBtn_tf.Node.GetBelow<welfareVipBtnItemView>(inactive: false));
        shop_sv.ResetPosition();
        shopBtn_sv.ResetPosition();
    }

    public void OnClickShopVipBtn(object? param)
    {
        // A click on the shop already chosen does nothing, which spares a second request. Shops
        // are compared by shopId, not by button.
        if (param is not welfareVipBtnItemView shop || (selectShopVipBtn && selectShopVipBtn.shopId == shop.shopId)) return;
        // The old button has to be reset before the field is overwritten, or both would stay
        // highlighted.
        selectShopVipBtn.OrNull()?.SetUnSelectUI();
        selectShopVipBtn = shop;
        viewData.Send_ShopOpenInfo(shop.shopId);
        shop.SetSelectUI();
    }

    public void CreateLoginItem(int mDays, List<LogInAwardNode> nodeList)
    {
        // Sorts the given list in place, so the order of the stored loginOpenInfo.awardState
        // changes too.
        nodeList.Sort(SortLoginItem);
        Rows.Fill<welfareLoginItemView, LogInAwardNode>(loginItem_tf, welfareLoginItem_pref, nodeList,
            (row, award) => row.SetInfo(mDays, award));
        loginItem_sv.ResetPosition();
    }

    public void CreateShopItem(List<ShopGoodsNode> nodeList)
    {
        // The list has to match the cards on show, because a purchase looks through it for those
        // to redraw.
        shopItemList.Clear();
        Rows.Fill<welfareShopItemView, ShopGoodsNode>(shop_tf, welfareShopItem_pref, nodeList, (card, goods) =>
        {
            shopItemList.Add(card);
            card.SetInfo(goods);
        });
        shop_sv.ResetPosition();
    }

    public void CreateShopBtn() =>
        Rows.Fill<welfareVipBtnItemView, BlueDiamondShopDB>(
            shopBtn_tf, welfareVipBtnItem_pref, JsonDB.BlueDiamondShopDBDict.Values, (tab, shop) => tab.SetBtn(shop));

    /// <summary>
    /// The handle is kept so that the next gift page can stop this countdown. When time runs out
    /// the label is emptied.
    /// </summary>
    public void CountTime(int time) => mCountTimeCor = Countdown.Start(time_lbl, time, () => time_lbl.Text = "",
        left => Global.GetTip("P&C_B_W_P&8", TimeFormatHelper.ConvertTime(left, false, false)));

    /// <summary>Codes are numbers; whatever follows them is cut off.</summary>
    public void ChangeInput()
    {
        // Takes characters up to the first that is no number: "12ab3" becomes "12", and "a12"
        // becomes empty.
        var digits = string.Concat(input_go.Value.TakeWhile(char.IsNumber));
        if (input_go.Value != digits) input_go.Value = digits;
    }

    public void SureClick()
    {
        PlaySound();
        viewData.Send_GetGiftAward(input_go.Value);
        // The field is emptied at once, without waiting to hear whether the code was accepted.
        input_go.Value = "";
    }

    public void CloseClick()
    {
        PlaySound();
        UIManager.GetInstance().Close(PanelName);
    }

    /// <summary>
    /// The balance is read from the character and param is ignored, which is why OnCreate can pass
    /// null.
    /// </summary>
    public void GameMoneyChange(object? param) =>
        rightCostGold_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mBlueDiamond, ShortFrom);

    public void FRESH_RED_POINT(object? param)
    {
        // The key of btnDic doubles as the function whose red point is asked for.
        foreach (var (function, tab) in btnDic) tab.Part("redPoint").SetActive(RedPointTipsData.HasRedPoint(function));
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        viewData = ModelManager.Instance.Get<CustomBuiltWelfareData>();
        GameMoneyChange(null);
        close_go.OnClick(CloseClick);
        sure_go.OnClick(SureClick);
        this.Listen<object?>(InterProtocol.cNotifyGameMoneyChange, GameMoneyChange);
        this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, FRESH_RED_POINT);
        this.Listen<object?>(CustomBuiltWelfareData.Blue_ClickShopVipBtn, OnClickShopVipBtn);
        this.Listen<S_C_LogInAwardPanel>(CustomBuiltWelfareData.Blue_LoginOpenInfo, Result_LoginOpenInfo);
        this.Listen<S_C_GiftPanel>(CustomBuiltWelfareData.Blue_GiftOpenInfo, Result_GiftOpenInfo);
        this.Listen<S_C_GetShopPanel>(CustomBuiltWelfareData.Blue_ShopOpenInfo, Result_ShopOpenInfo);
        this.Listen<S_C_GetLogInAwardSucc>(CustomBuiltWelfareData.Blue_LoginGetAward, Result_GetLoginAward);
        this.Listen<S_C_BuyGoodsSucc>(CustomBuiltWelfareData.Blue_ShopBuySucc, Result_GetBuyItemSucc);
        // This loop has to come before FRESH_RED_POINT below, which walks btnDic. The keys come
        // from the node names, so these must be distinct numbers.
        foreach (var tab in btn_tf.Children)
        {
            btnDic[tab.Name.QXToInt()] = tab;
            bgSprList.Add(tab.Get<Sprite>()!);
            tab.OnClick(() => ClickBtnItem(tab));
            tab.SetActive(SystemOpenUtil.CheckUIDOpen(tab.Name));
        }
        // Made here so that OnClickShop finds a button when it looks below shopBtn_tf.
        CreateShopBtn();
        FRESH_RED_POINT(null);
    }

    protected override void OnFirstFrame()
    {
        Global.LoadEffect("dzfl_effect", effect_spr);
        Icon.Set(rightGoldIcon_spr, moneyId.ToString());
    }

    private void ShowPage(Node shown)
    {
        // Switches all three pages in one go, so that just the wanted one is left active.
        foreach (var page in new[] { loginPanel_go, giftsPanel_go, shopPanel_go }) page.SetActive(page == shown);
    }

    private void Result_LoginOpenInfo(S_C_LogInAwardPanel? page)
    {
        if (page is null) return;
        loginOpenInfo = page;
        CreateLoginItem(page.nDays, page.awardState);
    }

    private void Result_GetLoginAward(S_C_GetLogInAwardSucc? claimed)
    {
        // A claim means nothing before a login page has arrived, as there is no list to change.
        if (claimed?.awardState is not { } award || loginOpenInfo is null) return;
        // Only the state is copied into the stored entry. The whole list is then built again,
        // since a claimed reward moves to the end.
        foreach (var entry in loginOpenInfo.awardState.Where(entry => entry.nDays == award.nDays)) entry.nState = award.nState;
        CreateLoginItem(loginOpenInfo.nDays, loginOpenInfo.awardState);
    }

    private void Result_GiftOpenInfo(S_C_GiftPanel? page)
    {
        if (page is null) return;
        // The old countdown must stop first, or two would write to the same label. A time of 0 or
        // less starts none.
        mCountTimeCor.OrNull()?.Stop();
        if (page.nCountdown > 0) CountTime(page.nCountdown);
    }

    private void Result_ShopOpenInfo(S_C_GetShopPanel? shop)
    {
        if (shop is null) return;
        shopInfo = shop;
        CreateShopItem(shop.goodsList);
    }

    private void Result_GetBuyItemSucc(S_C_BuyGoodsSucc? bought)
    {
        if (bought?.goodsData is not { } goods || shopInfo is null) return;
        // The stored goods are updated, then just the matching cards are redrawn. The order cannot
        // change here, so the list is not rebuilt and keeps its scroll position.
        foreach (var entry in shopInfo.goodsList.Where(entry => entry.nGoodsId == goods.nGoodsId)) entry.nCanBuyTimes = goods.nCanBuyTimes;
        foreach (var card in shopItemList.Where(card => card.GetGoodsId() == goods.nGoodsId)) card.SetInfo(goods);
    }
}
