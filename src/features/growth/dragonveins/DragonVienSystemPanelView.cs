using DataLibrary;
using DragonPulse;
using static DataLibrary.DragonVienSystemViewData;

namespace Lantern;

/// <summary>The window of the dragon veins. Slots and bag stand on its first two pages; the third is the shop.</summary>
public sealed partial class DragonVienSystemPanelView : CustomBehavior
{
    public const string panelName = "dragonviensystempanel";
    public const int FindPage = 131601, LairPage = 131602, ShopPage = 131603;

    private const int Function = 1316, Help = 245;
    private const string selectBtnStr = "img_lw_yqd2", unSelectBtnStr = "img_lw_yqd1";
    private const string Emblem = "30904";

    private static readonly int[] rpArr = [FindPage, LairPage, ShopPage];

    private readonly List<dragonShopItemView> shopList = [];
    private DragonVienSystemViewData viewData = null!;
    private PubPowerData mPubPowerData = null!;

    public override void Init(object? param)
    {
        FRESH_RED_POINT();
        // Whatever find held the gate has ended with the window before this one.
        isCanFind = true;
        var page = param?.ToString().QXToInt() ?? Function;
        ChanageShowPanel(rpArr.Contains(page) ? page : FindPage);
    }

    protected override void OnCreate()
    {
        viewData = DragonVienSystemViewData.Instance;
        viewData.ReadRules();
        viewData.mDragPanel = dragPanel_tf;
        Global.LoadEffect("yanglong_choujiang_effect", findEff_spr);
        Global.LoadEffect("yanglong_tunshi_effect", resolveEff_spr);
        Global.LoadEffect("shenwen_effect", mainEffect_spr);
        Icon.Set(mainEffect_spr, Emblem);
        none_lbl.Text = Global.GetTip("P&D_V_S_P&3");
        mPubPowerData = Global.AddWidget<PubPowerData>(power_tf, PubPower_pref)!;
        mPubPowerData.Node.QXShow();
        Bead.ShowIcon(haveMoney_tex, Money.DragonCrystal);
        Bead.ShowIcon(moneyIcon_tex, Money.DragonSoul);
        GameMoneyChange();
        viewData.Send_GetPowerInfo();
        SetFindUIPrice();
        Rebuild();
        foreach (var tab in itemParent_tf.Children) tab.OnClick(OnClickTypeBtn);

        this.Listen(LocalMsgType.FRESH_RED_POINT, FRESH_RED_POINT);
        this.Listen((int)InterProtocol.cNotifyItemChange, Process_Item_Change);
        this.Listen((int)InterProtocol.cNotifyGameMoneyChange, GameMoneyChange);
        this.Listen(Dragon_CloseGetAward, Rebuild);
        this.Listen<int>(Dragon_EquipBead, OnClickEquip);
        this.Listen<Dictionary<string, object>>(Dragon_DragEnd, BeadDragEnd);
        this.Listen<shopsystem.shopitem>(Dragon_ShopInfo, Update_ShopOpenInfo);
        this.Listen<shopsystem.shopitem>(Dragon_BuyInfo, Result_BuyInfo);
        this.Listen<S_C_Dragon_data>(Dragon_Power, Update_PowerInfo);
        this.Listen<S_C_RetFindDragon>(Dragon_Find, Result_FindInfo);
        this.Listen<S_C_Decompose>(Dragon_ResolveSucc, Result_decomposeSucc);
    }

    private void FRESH_RED_POINT()
    {
        foreach (var (tab, id) in itemParent_tf.Children.Zip(rpArr)) tab.Part("redPoint").SetActive(RedPointTipsData.HasRedPoint(id));
    }

    private void ChanageShowPanel(int page)
    {
        btnType = page;
        findEff_spr.Node.QXHide();
        resolveEff_spr.Node.QXHide();
        dragonPanel_go.SetActive(page != ShopPage);
        dragonShopPanel_go.SetActive(page == ShopPage);
        findDragon_go.SetActive(page == FindPage);
        dragonLair_go.SetActive(page == LairPage);
        dragonBag_go.QXHide();
        foreach (var tab in itemParent_tf.Children)
        {
            tab.Part("btnSpr").Get<Sprite>()!.SpriteName = tab.Name.QXToInt() == page ? selectBtnStr : unSelectBtnStr;
        }
        if (page == ShopPage) viewData.Send_ShopOpenPanel(Bead.Shop);
    }

    private void OnClickTypeBtn(Node tab)
    {
        Global.OpenCloseSound();
        if (isCanFind && tab.Name.QXToInt() != btnType) ChanageShowPanel(tab.Name.QXToInt());
    }

    private void GameMoneyChange()
    {
        haveMoney_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mDragonSuol, 0);
        shopMoney_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mDragonCrystal, 0);
    }

    private void Update_PowerInfo(S_C_Dragon_data power)
    {
        if (power.nUiId == My.Character.mID) mPubPowerData.SetPower(power.nAllCe, false);
    }

    private void Result_decomposeSucc(S_C_Decompose result)
    {
        if (result.nResult != 1) return;
        if (result.nType == Bead.Decomposing) resolveEff_spr.Node.QXHideShow();
        mPubPowerData.SetPower(result.nAllCe, false);
    }

    private void Update_ShopOpenInfo(shopsystem.shopitem shop)
    {
        if (shop.shopid != Bead.Shop) return;
        foreach (var (i, goods) in shop.listInfo.Index())
        {
            if (i == shopList.Count) shopList.Add(Global.AddWidget<dragonShopItemView>(shopItem_tf, dragonShopItem_pref)!);
            shopList[i].Node.QXShow();
            shopList[i].SetInfo(goods);
        }
        shopItem_tf.Get<Grid>()!.Reposition();
    }

    private void Result_BuyInfo(shopsystem.shopitem bought)
    {
        if (bought.listInfo is [var goods]) shopList.Find(cell => cell.Goods?.itemkey == goods.itemkey).OrNull()?.SetInfo(goods);
    }

    private void GetClick() => OnClickTypeBtn(itemParent_tf.Children[0]);

    private void CloseClick() => UIManager.GetInstance().Close(panelName);

    private void HelpClick() => Global.ShowHelp(Help);

    private void BagClick() => OnClickBagBtn();

    private void CloseBagClick() => OnClickCloseBag();

    private void OnClickBagBtn() => ShowKinds(true);

    private void OnClickCloseBag() => ShowKinds(false);

    private void ShowKinds(bool shown)
    {
        dragonBag_go.SetActive(shown);
        dragonLair_go.SetActive(!shown);
    }

    private void ResolveClick() => OnClickResolveBtn();

    private void OnClickResolveBtn()
    {
        isCanFind = true;
        UIManager.OpenPanel(dragonResolvePanelView.panelName);
    }
}
