using DataLibrary;
using guildpack;

namespace Lantern;

/// <summary>The player's own guild: its leader, its figures, its notice.</summary>
public sealed partial class GuildInfoPanelView : Component
{
    private const int OfficeHelp = 225, BonusHelp = 226;
    private const int Buildings = 105801, Donation = 1133;

    /// <summary>As it was told last.</summary>
    public S_C_GuildInfo? info;
    public Guild_levelDB? DB;
    public GuildDomainWarCfgDB? domainDB;

    private UI3DModel ui3DModel = null!;

    private static GuildSystemViewData Hub => ModelManager.Instance.Get<GuildSystemViewData>();

    private string City => domainDB?._name ?? Global.GetTip("P&G_I_P&4");

    public void Result_GuildInfo(S_C_GuildInfo? news)
    {
        if (news is null) return;
        (info, DB) = (news, JsonDB.Get_Guild_levelDB(news.nGuildLevel));
        domainDB = string.IsNullOrEmpty(news.sDomain) ? null : JsonDB.Get_GuildDomainWarCfgDB(news.sDomain);
        tip_lbl.Text = news.nGuildFlag ?? "";
        name_lbl.Text = StringHelper.GetShortName(news.sGuildName) ?? "";
        guildId_lbl.Text = Global.GetTip("GUILD_NUMBER", news.sGuildID ?? "");
        guildName_lbl.Text = bossName_lbl.Text = StringHelper.GetShortName(news.nAdminName) ?? "";
        lv_lbl.Text = $"{news.nGuildLevel}";
        mamber_lbl.Text = RoomOf(news);
        icon_spr.Node.SetActive(DB is not null);
        if (DB is not null) icon_spr.SpriteName = DB._flag;
        bonus_lbl.Text = Global.GetTip("G_P_T", news.nBonus);
        price_lbl.Text = Global.GetTip("G_P_T", news.nMaintainMoney);
        notic_lbl.Text = news.sGuildNotice is { Length: > 0 } notice ? notice : Global.GetTip("TIP_UNION_DEFAULT_NOTICE");
        manor_lbl.Text = City;
        if (news.AdminInfo is not { } leader) return;
        ui3DModel.LoadClothModel(new PlayerSculptParam
        {
            systemUId = Functions.Guild, job = leader.nJob, gender = leader.nGender,
            clothID = leader.nCloth, lWeaponID = leader.nWeapon, wingID = leader.nWing,
        });
    }

    public void Result_flag(S_C_ChangeGuildFlagResult? news)
    {
        tip_lbl.Text = news?.sFlag ?? "";
        Global.Alert("C_F_S", true);
    }

    public void GameMoneyChange() => fund_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mGangMoney, 0);

    public void OnClickDonateBtn() => SystemOpenUtil.OpenPanel(Donation);

    protected override void OnCreate()
    {
        icon_spr.Node.SetActive(false);
        ui3DModel = UI3DModelMgr.Pool(model_tf.Node)!;
        this.Listen<S_C_GuildInfo?>(GuildSystemViewData.Guild_OpenInfo, Result_GuildInfo);
        this.Listen<S_C_ChangeGuildFlagResult?>(GuildSystemViewData.Guild_ChangeFlag, Result_flag);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, GameMoneyChange);
        this.Listen(InterProtocol.cNotifyGuildLevel, Hub.Send_GuildInfo);
        RedDot.Follow(this, donateRp_go, Donation);
        RedDot.Follow(this, upRp_go, Buildings);
        Hub.Send_GuildInfo();
        GameMoneyChange();
    }

    /// <summary>Red when nobody else can join.</summary>
    private static string RoomOf(S_C_GuildInfo guild)
    {
        var members = $"{guild.nMemberNum}";
        if (guild.nMemberNum >= guild.nMemberMaxNum) members = ColorFormatHelper.ChangeSingleUIColor(members, UtilUIColor.Red);
        return $"{members}/{guild.nMemberMaxNum}";
    }

    private void OfficeHelpClick() => Global.ShowHelp(OfficeHelp);

    private void BonusHelpClick() => Global.ShowHelp(BonusHelp);

    private void UpClick()
    {
        Global.OpenCloseSound();
        SystemOpenUtil.OpenPanel(Buildings);
    }

    private void DonateClick()
    {
        Global.OpenCloseSound();
        OnClickDonateBtn();
    }

    private void NameClick()
    {
        if (info is null) return;
        var yes = Global.GetTip("Sure_tip2");
        Confirm.Show(new TipParam { Title = name_lbl.Text, Text = Details(info), isOneButton = true, MButtonFont = yes });
    }

    private static string Details(S_C_GuildInfo guild)
    {
        var (leader, name) = (StringHelper.GetShortName(guild.nAdminName) ?? "", StringHelper.GetShortName(guild.sGuildName) ?? "");
        return Global.GetTip("G_INFO_T", leader, guild.AdminInfo?.strRoleID ?? "", name);
    }

    private void FlagClick()
    {
        if (GuildUtil.Rights is { _canChgGuildFlag: 1 }) UIManager.OpenPanel("guildflag", $"{lv_lbl.Text}|{tip_lbl.Text}");
        else Global.Alert("mT_L_11047", true);
        Global.OpenCloseSound();
    }

    private void EditClick()
    {
        Global.OpenCloseSound();
        if (GuildUtil.Rights is { _editNotice: 1 }) UIManager.OpenPanel("unioneditnotice");
        else Global.Alert("mT_L_11047", true);
    }

    /// <summary>To the city that the guild holds.</summary>
    private void FlyClick()
    {
        Global.OpenCloseSound();
        if (info is null) return;
        if (string.IsNullOrEmpty(info.sDomain))
        {
            Global.Alert("N_F_T", true);
            return;
        }
        var city = info.sDomain;
        Confirm.Show(new TipParam
        {
            Text = Global.GetTip("S_F_C_T", City),
            RButtonFont = Global.GetTip("Npc_M_teleporter"),
            MButtonFont = Global.GetTip("Sure_tip2"),
            RCallBack = () =>
            {
                ModelManager.Instance.Get<BangPaiDuiZhanViewData>().Send_FlyDomain(city);
                UIManager.GetInstance().CloseAll("");
            },
        });
    }
}
