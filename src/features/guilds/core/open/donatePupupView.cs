using Country;
using DataLibrary;
using GuildDonate;

namespace Lantern;

/// <summary>Gifts to the nation or to the guild: what each costs, and what it brings.</summary>
public sealed partial class donatePupupView : CustomBehavior
{
    private const int Nation = 1;
    private const int Width = 802, Height = 540;

    /// <summary>1 for the nation, anything else for the guild.</summary>
    public int mType;

    /// <summary>How many a day.</summary>
    public int totalDonate;

    /// <summary>Courage that a day of gifts can bring.</summary>
    public int totalCourage;

    private static GuildSystemViewData Guild => ModelManager.Instance.Get<GuildSystemViewData>();

    private static NationSystemPanelViewData Country => ModelManager.Instance.Get<NationSystemPanelViewData>();

    private bool IsNation => mType == Nation;

    public override void Init(object? param)
    {
        mType = param is int type ? type : 0;
        GameMoneyChange();
        if (IsNation) SetUI();
        else SetGuildUI();
    }

    public void SetUI()
    {
        SetBg("DONATE_TIP");
        if (Country.NationInfo is { } known) SetInfo(known);
        else Country.Send_OpenInfo();
    }

    public void SetGuildUI()
    {
        SetBg("P_U_H_P_2");
        Guild.Send_GuildDonationOpen();
    }

    public void SetInfo(s_c_country_base_data data)
    {
        (totalDonate, totalCourage) = (data.totalDonate, data.totalCourage);
        RefreshUI(data.remainDonate, data.funds, data.dailyCourage);
    }

    public void UpdateInfo(s_c_country_donate? news)
    {
        if (IsNation && news is not null) RefreshUI(news.remainDonate, news.funds, news.dailyCourage);
    }

    public void Update_GuildOpen(Msg_S2C_GuildDonateInfo? news)
    {
        if (IsNation || news is null) return;
        totalDonate = news.nGoldDonationTotalTimes;
        RefreshUI(news.nGoldDonationTimes, 0, 0);
    }

    public void RefreshUI(int remainDonate, int funds, int dailyCourage)
    {
        donateNum_lbl.Text = Global.GetTip("T_D_N", $"{remainDonate}/{totalDonate}");
        todayFeat_lbl.Text = IsNation ? Global.GetTip("T_FEAT_N", $"{dailyCourage}/{totalCourage}") : "";
        if (IsNation)
        {
            treasutyNum_lbl.Text = $"{funds}";
            CreateItem();
        }
        else CreateGuildItem();
        SetBtnState(remainDonate < 1);
    }

    public void CreateItem() => Rows.Fill<donateItemView, KeyValuePair<int, country_donateDB>>(
        item_tf, donateItem_pref, JsonDB.country_donateDBDict, (card, row) => card.SetInfo(row.Key, row.Value));

    public void CreateGuildItem() => Rows.Fill<donateItemView, KeyValuePair<int, Guild_upgradeDB>>(
        item_tf, donateItem_pref, JsonDB.Guild_upgradeDBDict, (card, row) => card.SetInfo(row.Key, row.Value));

    public void SetBtnState(bool isGrey)
    {
        foreach (var card in item_tf.Node.Children) card.Get<donateItemView>()!.SetGrey(isGrey);
    }

    public void GameMoneyChange()
    {
        var me = My.Character;
        (price_1_lbl.Text, price_2_lbl.Text) = (Shorten(me.mDiamondBind), Shorten(me.mYinzi));
        jade_lbl.Text = Shorten(me.mDiamond);
        feat_lbl.Text = Global.GetTip(IsNation ? "FEAT_N" : "GUILD_D_T", "");
        featNum_lbl.Text = Shorten(IsNation ? me.mCourage : me.mBangGong);
        treasuty_lbl.Text = Global.GetTip(IsNation ? "TREASURY_N" : "GUILD_M_T", "");
        if (!IsNation) treasutyNum_lbl.Text = Shorten(me.mGangMoney);

        static string Shorten(long amount) => StringHelper.GetMoneyShortNum(amount, 0);
    }

    public void SnedNation(int kind) => Country.Send_Donate(kind);

    public void SendGuild(int kind) => Guild.Send_GuildDonation(kind);

    /// <summary>The page of the nation is told what has changed.</summary>
    public void OnClickClose()
    {
        if (IsNation) Country.Send_OpenInfo();
        UIManager.GetInstance().Close("donatepupup");
    }

    protected override void OnCreate()
    {
        this.Listen<s_c_country_donate?>(NationSystemPanelViewData.Nation_Donate, UpdateInfo);
        this.Listen<Msg_S2C_GuildDonateInfo?>(GuildSystemViewData.Guild_DonateOpen, Update_GuildOpen);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, GameMoneyChange);
    }

    private void SetBg(string title) => PopupFrame.Show(bg_tf, Global.GetTip(title), OnClickClose, Width, Height);
}

/// <summary>One kind of gift.</summary>
public sealed partial class donateItemView : Component
{
    public int mType;
    public bool isNation;

    public void SetInfo(int kind, country_donateDB row)
    {
        (mType, isNation) = (kind, true);
        Show(row._showIcon, row._name, row._cost_item, row._cost_num);
        ShowGains("FEAT_N", row._award_num_1, "TREASURY_N", row._award_num_2);
    }

    public void SetInfo(int kind, Guild_upgradeDB row)
    {
        (mType, isNation) = (kind, false);
        Show(row._showIcon, row._name, row._item_id, row._item_count);
        ShowGains("GUILD_D_T", row._get_donation, "TREASURY_N", row._get_money);
    }

    public void SetGrey(bool isGrey) => Global.SetGreyRecursively(pay_go, isGrey);

    private void Show(string icon, string name, int money, int price)
    {
        (icon_spr.SpriteName, pay_spr.SpriteName) = (icon, $"{money}");
        (name_lbl.Text, price_lbl.Text) = (name, $"{price}");
    }

    private void ShowGains(string own, int gain, string common, int funds)
    {
        (gainName_lbl.Text, fundsName_lbl.Text) = (Global.GetTip(own, ""), Global.GetTip(common, ""));
        (gain_lbl.Text, funds_lbl.Text) = ($"+{gain}", $"+{funds}");
    }

    private void PayClick()
    {
        if (isNation) ModelManager.Instance.Get<NationSystemPanelViewData>().Send_Donate(mType);
        else ModelManager.Instance.Get<GuildSystemViewData>().Send_GuildDonation(mType);
    }
}
