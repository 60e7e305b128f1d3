using System.Collections;
using LogicLibrary;
using static LogicLibrary.GuideManagerLogic;

namespace Lantern;

/// <summary>The shop window: kinds of shop on the left, the shops of a kind on top, their goods in the middle.</summary>
public sealed partial class ShopNewPanelView : CustomBehavior
{
    public const string PanelName = "shopnewpanel";
    public const string UpMenuInfo = "UpMenuInfo", ShopGuide = "ShopGuide";
    private const int NoShop = -1;
    private const int ExchangePoint = 1033;
    private const int RechargePage = 2;

    /// <summary>The function that each left button needs; the button of the exchanges opens with the first of them.</summary>
    private static readonly int[] leftMenuBtnOpenUID = [Functions.Goods, 1101, Functions.PersonalShop, Functions.GodPowerShop];

    public ShopType curShopType;

    /// <summary>A shop, a personal shop or a god-power shop, by the kind.</summary>
    public int curShopId = NoShop;

    /// <summary>What the window was opened for; each counts once.</summary>
    public int initShopId;
    public int initItemId;
    public int moneyid;
    public ShopUpMenuItemView? curSelectTagView;
    public GoodsGrid middleItem_grid = null!;

    private readonly EffectSet effects = new();

    private shopDB? Shop => ShopNewPanelLogic.ShopRow(curShopId);

    public static void GoChongZhi() => SystemOpenUtil.OpenPanel(Functions.Recharge, RechargePage);

    public override void Init(object? param)
    {
        // Whoever clicks twice on a link would buy what comes to lie there.
        secondTap.BeginAtFinger();
        if (param is IDictionary given && !given.Contains("Data"))
        {
            SetSuiShenAndGodPower(given);
            return;
        }
        var shop = param as int?;
        if (param is IDictionary && BusParam.Get(param, "Data") is string data)
        {
            var parts = data.Split('_');
            initItemId = parts[0].QXToInt();
            if (parts.Length > 1) shop = parts[1].QXToInt();
        }
        initShopId = shop ?? 0;
        LeftMenuButtonEvents(ShopNewPanelLogic.GetItemShopType(initShopId));
    }

    public void CloseClick() => UIManager.GetInstance().Close(PanelName);

    public void ShopClick()
    {
        if (curShopType != ShopType.Shop) LeftMenuButtonEvents(ShopType.Shop);
    }

    public void ExchangeShopClick()
    {
        if (curShopType != ShopType.Change) LeftMenuButtonEvents(ShopType.Change);
    }

    public void GodPowerShopClick() => SystemOpenUtil.OpenPanel(Functions.GodPowerShop);

    public void ChongZhiClick()
    {
        // The numbers of these shops are no rows of the table, or those of other shops.
        if (curShopType is ShopType.pShop or ShopType.GodPower) GoChongZhi();
        else ShopButton.Press(Shop, () => ToServer.shop.NewGoodsInShop(new() { nshopid = curShopId }));
    }

    public void TipInfoClick() => MsgDispatch.SendMsg("PubHelp_ShowHelp", Shop?._helpID ?? 0, true);

    public void AddYinliang() => ShowSource(UtilCurrencyItemID.Gold);

    public void AddYuanbao() => ShowSource(UtilCurrencyItemID.DiamondBind);

    public void SetMoneyId()
    {
        Icon.Set(rightGoldIcon_spr, moneyid > 0 ? Global.GetMoneyTypeSpriteName(moneyid) : "");
        rightCostGold_lbl.Text = StringHelper.GetMoneyShortNum(ItemUtil.CountItemNumber(moneyid), 0);
        ShowPersonalMoney();
    }

    public void InitGuide()
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        var opened = guide.CheckIsGuideInPanel(GuideIdentify.ShopPanelIcon);
        var bought = guide.CheckIsGuideInPanel(GuideIdentify.ShopPanelBuyBtn);
        if (opened && middleItem_grid.CellOf<ShopMiddleItemView>(0) is { } first)
        {
            guide.AddGuideAllBtnDic((int)GuideIdentify.ShopPanelItemBtn, first.Node, first.BgClick, false);
        }
        if (bought) guide.AddGuideAllBtnDic((int)GuideIdentify.ShopPanelClose, close_go, CloseGuided, false);
        if (opened || bought) guide.DoNextGuideStep();
    }

    protected override void OnCreate()
    {
        ItemJsonDic = ShopNewPanelLogic.GoodsByShop();
        personal = new PersonalShop(this, refreshTime_lbl, readFirst, RefreshPanel, ResultSuiShen);
        this.ListenRecord<shopsystem.shopitem>(ShopNewPanelLogic.Window, ShopNewPanelLogic.Page, TakePage);
        this.ListenRecord<shopsystem.shopitem>(ShopNewPanelLogic.Window, ShopNewPanelLogic.Counts, TakeCounts);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, SetMoneyId);
        this.Listen(InterProtocol.cNotifyItemChange, SetMoneyId);
        this.Listen<object?>(UpMenuInfo, RefreshMiddleUpMenuBtnInfo);
        this.Listen(LocalMsgType.FRESH_RED_POINT, OnUpdateRedPointTip);
        this.Listen(LocalMsgType.BAGSLOTCHANGE, OnUpdateRedPointTip);
        this.Listen<GodPowerEquip.S_C_GodPowerShopPanel>("GodPowerEquipPanelLogic_UpdateShopPanelData", UpdateShopPanelData);
        this.Listen(ShopGuide, InitGuide);
        OnUpdateRedPointTip();
    }

    protected override void OnFirstFrame()
    {
        effects.Play("shangcheng_beijing_effect", effectParent_tf);
        effects.Play("shangcheng_chongzhi_effect", boxEff_tf);
    }

    protected override void OnDestroy() => MsgDispatch.SendMsg("ArenaPanel_SettingModeShow", 1);

    private static void ShowSource(int item)
    {
        if (InterClient.mItemDesp2.ContainsKey(item)) Global.ShowItemTips(item);
    }

    private void MoneyClick() => ShowSource(moneyid);

    private void OnUpdateRedPointTip() => exchangeBtnRp_spr.Node.SetActive(RedPointTipsData.HasRedPoint(ExchangePoint));

    private void CloseGuided()
    {
        CloseClick();
        ModelManager.Instance.Get<GuideManagerLogic>().Finish();
    }

    private void ResetLeftMenuBtnState()
    {
        foreach (var (i, button) in leftMenuBtns.Index())
        {
            button.Find("on")!.SetActive(i == curShopType - ShopType.Shop);
            button.SetActive(SystemOpenUtil.CheckUIDOpen(leftMenuBtnOpenUID[i].ToString()));
        }
        leftBtn_grid.Reposition();
    }

    /// <summary>Makes the tabs of a kind and taps the one of that shop, or the first when none is asked for.</summary>
    private void ShowTabs<T>(IEnumerable<T> shops, Action<ShopUpMenuItemView, T> fill)
    {
        ResetLeftMenuBtnState();
        middleItem_grid.Clear();
        Rows.Fill(middleUpMenu_grid, middleUpMenuItem, shops, fill);
        ResetUpMenuBar();
        var wanted = initShopId;
        (initShopId, curShopId, curSelectTagView) = (0, wanted > 0 ? wanted : NoShop, null);
        Tabs().FirstOrDefault(tab => wanted < 1 || tab.shopId == wanted).OrNull()?.UpMenuItemSprClick();
    }

    private void ResetUpMenuBar() => middleUpMenu_sv.ResetPosition();

    private List<ShopUpMenuItemView> Tabs() => middleUpMenu_grid.Node.GetAllBelow<ShopUpMenuItemView>(inactive: false);

    private void SetTagUI() => Tabs().ForEach(tab => tab.SettingSelfState(curShopId));

    private void RefreshMiddleUpMenuBtnInfo(object? param)
    {
        curSelectTagView = param as ShopUpMenuItemView;
        if (!curSelectTagView) return;
        curShopId = curSelectTagView.shopId;
        SetTagUI();
        SetPUI(curSelectTagView.PersonalShopDB);
        if (curShopType == ShopType.GodPower) SetGodPowerUI();
        else if (curShopType != ShopType.pShop) SetNormalUI();
    }
}
