using DataLibrary;
using GuildDonate;
using guildpack;

namespace Lantern;

/// <summary>The hall of the player's guild, with a way to everything that it offers.</summary>
public sealed partial class UnionHallPanelData : Component
{
    private const int Information = 1076, Members = 1077, Welfare = 1078, Activities = 1079;
    private const int Donation = 1133, Depot = 1201, GuildList = 1284, Offers = 10076, Buildings = 105801;
    private const int DonationWindow = 33;

    private static readonly int[] WelfarePoints = [105802, 107803, 107801, 107802];
    private static readonly int[] ActivityPoints = [107214, 107220, 107216, 107215, 107213, 107901];

    /// <summary>The light on the door that was chosen last.</summary>
    public Node? lastselectSpr;

    private readonly EffectSet effects = new();
    private int shownLevel;

    private static GuildSystemViewData Hub => ModelManager.Instance.Get<GuildSystemViewData>();

    public void GetmUnionInfo()
    {
        name_lbl.Text = StringHelper.GetShortName(My.Character.mGuildName) ?? "";
        if (My.Session.mGuildList.GetValueOrDefault(My.Character.mGuildName) is not { } guild)
        {
            LoggerHelper.Debug("UnionInfoData.GetmUnionInfo，协议数据没有找到，mUnionName:" + My.Character.mGuildName);
            return;
        }
        ShowLevel(guild.mLevel);
        FRESH_RED_POINT();
    }

    public void UpdateInfo(S_C_GuildMainPanel? news)
    {
        if (news is null) return;
        (name_lbl.Text, flag_lbl.Text) = (StringHelper.GetShortName(news.sGuildName) ?? "", news.nGuildFlag ?? "");
        UpdataLv(news.nGuildLevel);
    }

    public void Result_flag(S_C_ChangeGuildFlagResult? news) => flag_lbl.Text = news?.sFlag ?? "";

    public void UpdataLv(int level)
    {
        ShowLevel(level);
        if (JsonDB.Get_Guild_levelDB(level) is not { } row) return;
        icon_spr.SpriteName = row._flag;
        icon_spr.Node.SetActive(true);
    }

    public void GuildStateChange(int state)
    {
        if (state != 0) return;
        UIManager.GetInstance().CloseAll("");
        SystemOpenUtil.OpenPanel(GuildList);
    }

    public void FRESH_RED_POINT()
    {
        infoRp_go.SetActive(RedPointTipsData.HasRedPoint(Members) && GuildUtil.Rights is { _canApprovalJoin: 1 });
        welfareRp_go.SetActive(WelfarePoints.Any(RedPointTipsData.HasRedPoint));
        activityRp_go.SetActive(ActivityPoints.Any(RedPointTipsData.HasRedPoint));
        interiorRp_go.SetActive(RedPointTipsData.HasRedPoint(Buildings));
        donationRp_go.SetActive(RedPointTipsData.HasRedPoint(Donation));
        offersRp_go.SetActive(RedPointTipsData.HasRedPoint(Offers));
    }

    public void Update_GuildOpen(object? param) => donationRp_go.SetActive(GuildSystemViewData.remainDonate > 0);

    /// <summary>For scripts: an answer about donations tells the level too.</summary>
    public void CommonLuaMsg(object? param)
    {
        if ((BusParam.Get<int>(param, "windowid"), BusParam.Get<int>(param, "talkid")) != (DonationWindow, 0)) return;
        if (Global.ProtoDeserialize<Msg_S2C_GuildDonateInfo>(BusParam.Get(param, "msg") as Stream) is { } news) ShowLevel(news.nGuildLevel);
    }

    public void OnClickDonateBtn() => SystemOpenUtil.OpenPanel(Donation);

    public void CangkuClick() => SystemOpenUtil.OpenPanel(Depot);

    public void OnClickTeQuanBtn() => SystemOpenUtil.OpenPanel(Offers);

    public void LingdiClick()
    {
        if (Global.GetMapID() == Maps.GuildLand)
        {
            Global.Alert("P_U_H_P_9", true);
            return;
        }
        Confirm.Show(new TipParam
        {
            Text = Global.GetTip("GOTOGUILDDOMAIN"),
            RCallBack = () =>
            {
                OnClickClose();
                ToServer.enterguildmap.GoToGuildMap();
            },
        });
    }

    protected override void OnCreate()
    {
        icon_spr.Node.SetActive(false);
        this.Listen(LocalMsgType.FRESH_RED_POINT, FRESH_RED_POINT);
        this.Listen(InterProtocol.cResGetGuildInfo, GetmUnionInfo);
        this.Listen<S_C_GuildMainPanel?>(GuildSystemViewData.Guild_MainInfo, UpdateInfo);
        this.Listen<S_C_ChangeGuildFlagResult?>(GuildSystemViewData.Guild_ChangeFlag, Result_flag);
        this.Listen<int>(InterProtocol.cNotGuildStateChange, GuildStateChange);
        this.Listen<int>(GuildSystemViewData.Guild_LvUp, UpdataLv);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, () => ShowLevel(shownLevel));
        effects.Play("bangpai_jiemian_effect", eff_spr.Node);
        FRESH_RED_POINT();
        Hub.Send_MianGuildInfo();
        if (My.Character.mGuildName is not { Length: > 0 } own) return;
        My.Session.GetGuildInfo(own, 0);
        My.Session.ListGuildMember(own, GuildSystemViewData.AllMembers);
    }

    private void OnClickClose()
    {
        UIManager.GetInstance().Close("unionhallpanel");
        Global.OpenCloseSound();
    }

    /// <summary>The bar is the way to the next level: how much of its price the guild has.</summary>
    private void ShowLevel(int level)
    {
        shownLevel = level;
        level_lbl.Text = Global.GetTip("GUILD_LEVEL_N", level);
        if (JsonDB.Get_Guild_levelDB(level + 1) is null)
        {
            (exp_lbl.Text, exp_spr.FillAmount) = (Global.GetTip("P_U_H_P_8"), 1);
            return;
        }
        var (funds, price) = (My.Character.mGangMoney, JsonDB.Get_Guild_levelDB(level)?._upgrade_money ?? 0);
        exp_lbl.Text = Global.GetTip("GUILD_FUNDS_OF", StringHelper.GetMoneyShortNum(funds, 0), StringHelper.GetMoneyShortNum(price, 0));
        exp_spr.FillAmount = price == 0 ? 1 : Math.Min(1f, (float)funds / price);
    }

    private void Choose(Node door, Action open, bool sound = true)
    {
        open();
        if (sound) Global.OpenCloseSound();
        lastselectSpr.OrNull()?.SetActive(false);
        lastselectSpr = door.Find("img_xjztc");
        lastselectSpr.OrNull()?.SetActive(true);
    }

    private void InfoClick() => Choose(info_go, () => SystemOpenUtil.OpenPanel(Information));

    private void EventClick() => Choose(event_go, () => UIManager.OpenPanel("unionevent", UnionEventOpener.UnionInfoLogClick));

    private void HomeClick() => Choose(home_go, LingdiClick);

    private void InteriorClick() => Choose(interior_go, () => SystemOpenUtil.OpenPanel(Buildings));

    private void DonationClick() => Choose(donation_go, OnClickDonateBtn);

    private void WelfareClick() => Choose(welfare_go, () => SystemOpenUtil.OpenPanel(Welfare));

    private void ActivityClick() => Choose(activity_go, () => SystemOpenUtil.OpenPanel(Activities));

    private void BagClick() => Choose(bag_go, CangkuClick, sound: false);

    private void OffersClick() => Choose(offers_go, OnClickTeQuanBtn);
}
