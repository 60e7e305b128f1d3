using MonthCard;
using RechargePanelNamespace;

namespace Lantern;

/// <summary>Something for money: jade, a card or soul jade.</summary>
public sealed partial class PayItemView : Component
{
    public MoneyInfo? payInfo;
    public card_info? weekOrMonthCardInfo;
    public List<Label> presentedTxtList = [];

    public void Init(MoneyInfo info)
    {
        (payInfo, weekOrMonthCardInfo) = (info, null);
        var amount = GameSdkManager.instance.GetAmount(info.nMoney);
        ShowGoods(info.strPic ?? "", Amount(info.nMoney, "RECHARGE_PROPORTION", "YuanBao_1"), Global.GetTip("VIPL_T_P_D_2", amount));
        SetReallyPayItem((float)amount);
        presented_spr.Node.SetActive(info.nAdd >= 1);
        presentedTxt_lbl.Text = Global.GetTip("VIP_TYPE", info.nAdd);
    }

    public void SetSoulJadeInfo(MoneyInfo info)
    {
        payInfo = info;
        var first = info.nFirstFlag == 1;
        if (JsonDB.Get_substitute_rechargeDB(info.nID) is { } row)
        {
            ShowGoods(row._jpg, Amount(row._step, "RECHARGE_PROPORTION_SOULJADE", "P&V_I_P_P_B&1"),
                Global.GetTip("VIPL_T_P_D_2", GameSdkManager.instance.GetAmount(row._step)));
            SetReallyPayItem(row._step);
            ShowExtras(first ? row._add : row._back);
        }
        shouchong_spr.Node.SetActive(first);
        if (first) shouchongDesp_lbl.Text = Global.GetTip("add_souljade_tip_1");
        zengsong_tf.SetActive(true);
    }

    public void InitWeekCard(card_info info) => ShowCard(info, "img_vipthyk1", "P&Y_K_I_P&1");

    public void InitMonthCard(card_info info) => ShowCard(info, "img_vipthyk2", "P&Y_K_I_P&2");

    public void SetReallyPayItem(float price) => Global.AddReallyPayMoneyItem(price, reallyPay_tf, 1);

    /// <summary>What the cards bring stands on a page of its own.</summary>
    public void PrivilegeClick() => Node.GetAbove<VIPPanelBaseView>().OrNull()?.YueKaBtnClick();

    public void OnBuy()
    {
        if ((payInfo?.nID ?? weekOrMonthCardInfo?.nId) is { } grade) GameSdkManager.instance.SDK_Pay(grade, "");
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => presentedTxtList = [presentedTxt_lbl, presentedTxt2_lbl];

    protected override void OnFirstFrame() => Global.LoadEffect("vip_chongzhi_effect", Go_effect);

    private static string Amount(int money, string rate, string unit) =>
        StringHelper.GetMoneyShortNum((long)money * Global.GetGlobalConfig(rate).QXToInt(), 0) + Global.GetTip(unit);

    private void ShowCard(card_info info, string picture, string name)
    {
        (payInfo, weekOrMonthCardInfo) = (null, info);
        var row = JsonDB.Get_MonthAndWeekCardDB(info.nId);
        ShowGoods(picture, Global.GetTip(name), row is null ? "" : GameSdkManager.instance.GetAmountShow(row._buyPrice));
        if (row is not null) SetReallyPayItem(GameSdkManager.instance.GetRealAmount(row._buyPrice));
        presented_spr.Node.SetActive(false);
        shouchong_spr.Node.SetActive(true);
        shouchongDesp_lbl.Text = Global.GetTip(info.nRemDay != 0 ? "p_10162" : "P&P_I&3");
        privilege_go.SetActive(true);
    }

    private void ShowGoods(string picture, string goods, string price)
    {
        Icon.Set(payIcon_spr, picture);
        (payValue_lbl.Text, moneyValue_lbl.Text) = (goods, price);
    }

    private void ShowExtras(DBVector2[] extras)
    {
        for (var i = 0; i < presentedTxtList.Count; i++)
        {
            presentedTxtList[i].Node.Parent!.SetActive(i < extras.Length);
            if (i >= extras.Length) continue;
            presentedTxtList[i].Text = $"{Global.GetTip("t_World_Zeng")}{extras[i]._value} {JsonDB.Get_itemdefDB(extras[i]._key)?._name}";
        }
    }
}
