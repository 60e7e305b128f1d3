using DataLibrary;
using Vipwindow;

namespace Lantern;

/// <summary>The gift of a VIP level, or the one that it may buy.</summary>
public sealed partial class TequanGiftItemView : Component
{
    public const int Free = 0, ForSale = 1;

    private const int NotYet = 0, Ready = 1, Taken = 2;

    public Sprite buySpr_spr = null!;
    public int ItemType;
    public int vipLv;
    public int mCurVIPAwardState;
    public int mCurGiftSate;
    public int buyPrice;
    public int buyMoneyType;
    public VipLevelPanelView? panelData;

    private int State => ItemType == ForSale ? mCurGiftSate : mCurVIPAwardState;

    public void Init(int type, int state, int viplv, VipLevelPanelView panelData)
    {
        (ItemType, vipLv, this.panelData) = (type, viplv, panelData);
        if (VipRows.Of(viplv)?._buy_cost.Split(';') is [var money, var price])
        {
            (buyMoneyType, buyPrice) = (money.QXToInt(), price.QXToInt());
        }
        if (type == ForSale) mCurGiftSate = state;
        else mCurVIPAwardState = state;
        title_lbl.Text = Global.GetTip(type == ForSale ? "VIP_GIFT_FOR_SALE" : "VIP_GIFT");
        Price_obj.SetActive(type == ForSale);
        if (type == ForSale) PriceTag.Show(Price_obj, buyMoneyType, buyPrice);
        buySpr_spr.SpriteName = type == ForSale ? "button-jade" : "button-red";
        ChangeBtnState(state);
        ShowVIPLvReward(vipLv, ItemType);
    }

    public void ShowVIPLvReward(int vipLv, int itemType)
    {
        if (VipRows.Of(vipLv) is not { } row)
        {
            LoggerHelper.Debug("缺少VIP等级：" + vipLv);
            ItemCell.Fill(giftItem_grid, (IEnumerable<CommonAwardInfo>)[]);
            return;
        }
        ItemCell.Fill(giftItem_grid, Global.ParseAwardMsg(itemType == ForSale ? row._buy_awards_show : row._awards_show));
        giftItemSv_sv.ResetPosition();
    }

    public void ChangeBtnState(int state)
    {
        if (state is not (NotYet or Ready or Taken)) return;
        Global.SetGrey(buySpr_spr, state != Ready);
        getRewardRedPoin_spr.SetActive(ItemType == Free && state == Ready);
        buyBtn_lbl.Text = Global.GetTip((ItemType, state) switch
        {
            (ForSale, Taken) => "L_P_L_11133",
            (ForSale, _) => "Buy_tip",
            (_, Taken) => "B_X_I_1",
            _ => "B_P_Get",
        });
    }

    public void BuyBtnClick()
    {
        // The page may go on to another level before he has answered.
        var level = vipLv;
        switch (ItemType, State)
        {
            case (ForSale, Ready):
                Confirm.Show(new TipParam
                {
                    Title = Global.GetTip("A_U_G_P_L_10119"), Text = Global.GetTip("L_P_L_11136", buyPrice),
                    RCallBack = () => Ask(2, level),
                });
                break;
            case (Free, Ready): Ask(1, level); break;
            case (ForSale, Taken): Global.Alert(Global.GetTip("L_P_L_11135")); break;
            case (ForSale, NotYet): Global.Alert(Global.GetTip("L_P_L_11134")); break;
            case (Free, Taken): Global.Alert(Global.GetTip("TIP_VIPLEGEND_TIP2")); break;
            case (Free, NotYet): Global.Alert(Global.GetTip("TIP_VIPLEGEND_TIP1")); break;
        }
    }

    /// <summary>For scripts.</summary>
    public void VipLvMsg(object? param) { }

    /// <summary>Every result moves the window on, but a cell shows only those of its own level.</summary>
    public void S_CVipGetGift(object? param)
    {
        if (param is not s_c_vip_get_level_award { newInfo: { } info } taken) return;
        if (taken.level == vipLv)
        {
            (mCurVIPAwardState, mCurGiftSate) = (info.freeState, info.buyState);
            ChangeBtnState(State);
        }
        if (ItemType == Free) panelData.OrNull()?.ChangeVipLvFree(info);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<object?>(VIPPanelViewData.VIPPanelLogic_VipLv, VipLvMsg);
        this.Listen<object?>(VIPPanelViewData.VIPPanelLogic_GetAward, S_CVipGetGift);
    }

    private static void Ask(int kind, int level) => ToServer.vip.ClaimOrBuyVIPLevelGift(new() { level = level, tp = kind });
}
