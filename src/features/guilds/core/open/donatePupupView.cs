using DataLibrary;
using GuildDonate;
using Lantern.Engine;

namespace Lantern;

/// <summary>Gifts to the guild: what each costs, and what it brings.</summary>
public sealed partial class donatePupupView : CustomBehavior
{
    private const int Width = 802, Height = 540;

    /// <summary>How many a day.</summary>
    public int totalDonate;

    private static GuildSystemViewData Hub => ModelManager.Instance.Get<GuildSystemViewData>();

    public override void Init(object? param) => SetGuildUI();

    public void SetGuildUI()
    {
        PopupFrame.Show(bg_tf, Global.GetTip("P_U_H_P_2"), OnClickClose, Width, Height);
        GameMoneyChange();
        Hub.Send_GuildDonationOpen();
    }

    public void Update_GuildOpen(Msg_S2C_GuildDonateInfo? news)
    {
        if (news is null) return;
        totalDonate = news.nGoldDonationTotalTimes;
        donateNum_lbl.Text = Global.GetTip("T_D_N", $"{news.nGoldDonationTimes}/{totalDonate}");
        Rows.Fill<donateItemView, KeyValuePair<int, Guild_upgradeDB>>(item_tf, donateItem_pref, JsonDB.Guild_upgradeDBDict, (card, row) => card.SetInfo(row.Key, row.Value));
        SetBtnState(news.nGoldDonationTimes < 1);
    }

    public void SetBtnState(bool isGrey)
    {
        foreach (var card in item_tf.Node.Children) card.Get<donateItemView>()!.SetGrey(isGrey);
    }

    public void GameMoneyChange()
    {
        featNum_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mBangGong, 0);
        treasutyNum_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mGangMoney, 0);
    }

    public void OnClickClose() => UIManager.GetInstance().Close("donatepupup");

    protected override void OnCreate()
    {
        this.Listen<Msg_S2C_GuildDonateInfo?>(GuildSystemViewData.Guild_DonateOpen, Update_GuildOpen);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, GameMoneyChange);
    }
}

/// <summary>One kind of gift.</summary>
public sealed partial class donateItemView : Component
{
    public int mType;

    public void SetInfo(int kind, Guild_upgradeDB row)
    {
        mType = kind;
        (icon_spr.SpriteName, pay_spr.SpriteName) = (row._showIcon, $"{row._item_id}");
        (name_lbl.Text, price_lbl.Text) = (row._name, $"{row._item_count}");
        (gain_lbl.Text, funds_lbl.Text) = ($"+{row._get_donation}", $"+{row._get_money}");
    }

    public void SetGrey(bool isGrey) => Global.SetGreyRecursively(pay_go, isGrey);

    private void PayClick() => ModelManager.Instance.Get<GuildSystemViewData>().Send_GuildDonation(mType);
}
