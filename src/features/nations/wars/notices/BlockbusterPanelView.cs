using Country;
using DataLibrary;

namespace Lantern;

/// <summary>The next great war, of guilds or of camps: its sides, its rewards, and a gift for everybody who is with one of them.</summary>
public sealed partial class BlockbusterPanelView : CustomBehavior
{
    public const string panelName = "blockbusterpanel";

    private const int Guild = 1, Nation = 2;
    private const int NationFunction = 1326, GuildFunction = 2223, NationPoint = 1365, GuildPoint = 2223;
    private const int GuildWarPage = 131304, CampWarPage = 222001, GuildWarEvent = 37;

    private int curSelectMenuBtnType;

    public int GetCurSelectMenuBtnType
    {
        get => curSelectMenuBtnType;
        set
        {
            curSelectMenuBtnType = value;
            SetMenuBtnUI();
            if (value == Guild)
            {
                LoggerHelper.Debug("重磅界面==请求仙盟战重磅界面数据");
                Hub.Send_GuildWarBlockbusterInfo();
            }
            else Hub.Send_CampWarBlockbusterInfo();
        }
    }

    public int GetnCanGetTimes_Guild { get; set; }

    public int GetnCanGetTimes_Country { get; set; }

    public string GetCurDescTexName { get; set; } = "";

    private static NationSystemPanelViewData Hub => ModelManager.Instance.Get<NationSystemPanelViewData>();

    private bool ShowsGuilds => curSelectMenuBtnType == Guild;

    public override void Init(object? param)
    {
        RefreshRedPoint(null);
        countryMenu_go.SetActive(SystemOpenUtil.CheckUIDOpen(NationFunction.ToString()));
        guildMenu_go.SetActive(SystemOpenUtil.CheckUIDOpen(GuildFunction.ToString()));
        leftMenuBtn_grid.Reposition();
        GetCurSelectMenuBtnType = guildMenu_go.ActiveSelf ? Guild : Nation;
    }

    public void RefreshDespTex(TexturePicture texture, string name) => CommonTexture.Change(texture, GetCurDescTexName = name);

    /// <summary>An answer for the other tab only tells how many claims are left there.</summary>
    public void Nation_CampWarBlockbuster(s_c_campWar_heavyweight_panel? news)
    {
        if (news is null) return;
        GetnCanGetTimes_Country = news.nCanGetTimes;
        if (ShowsGuilds) return;
        ShowClaims(news.nCanGetTimes);
        if (news.nCanGetTimes > 0) ShowTab(countryMenu_go);
        ShowNations(news.announce?.attackCountryId ?? 0, news.announce?.defenseCountryId ?? 0, news.announce?.startTime ?? 0);
    }

    public void Nation_GuildWarBlockbuster(s_c_guildDomainWar_heavyweight_panel? news)
    {
        if (news is null) return;
        GetnCanGetTimes_Guild = news.nCanGetTimes;
        LoggerHelper.Debug($"重磅界面==领地战==guildList.Count-->{news.guildList.Count}");
        if (!ShowsGuilds) return;
        ShowClaims(news.nCanGetTimes);
        var guilds = news.guildList is [var next, ..] ? next.sWarringGuild : [];
        foreach (var guild in guilds) LoggerHelper.Debug($"重磅界面==领地战==sGuildName-->{guild.sGuildName}");
        var (left, right) = (guilds.FirstOrDefault()?.sGuildName ?? "", guilds.Count > 1 ? guilds[^1].sGuildName ?? "" : "");
        (lName_lbl.Text, rName_lbl.Text) = (StringHelper.GetShortName(left) ?? "", StringHelper.GetShortName(right) ?? "");
        lState_go.SetActive(left.Length > 0 && left == My.Character.mGuildName);
        rState_go.SetActive(right.Length > 0 && right == My.Character.mGuildName);
        var known = guilds.Count > 0 && guilds.TrueForAll(guild => !string.IsNullOrEmpty(guild.sGuildName));
        if (known) time_lbl.Text = TimeOf(news.guildList[0].warTime);
        ShowWar(known, flags: false);
    }

    /// <summary>Nobody asks for this one; the server may send it.</summary>
    public void Update_BlockbusterInfo(s_c_heavyweight_panel? news) =>
        ShowNations(news?.announce?.attackCountryId ?? 0, news?.announce?.defenseCountryId ?? 0, news?.announce?.warTime ?? 0);

    public void Result_BlockbusterGet(s_c_get_heavyweight_result? news)
    {
        if (news is null) return;
        if (news.nCanGetTimes == 0) HideButton();
        ShowClaims(news.nCanGetTimes);
    }

    public void Nation_CampWarBlockbusterGetSucc(s_c_get_campWar_heavyweight_result? news)
    {
        if (news is null) return;
        GetnCanGetTimes_Country = news.nCanGetTimes;
        Claimed(news.nCanGetTimes);
    }

    public void Nation_GuildWarBlockbusterGetSucc(s_c_get_guildDomainWar_heavyweight_result? news)
    {
        if (news is null) return;
        GetnCanGetTimes_Guild = news.nCanGetTimes;
        Claimed(news.nCanGetTimes);
    }

    public void UpdateBlockbusterButtonShow()
    {
        if (!SystemOpenUtil.CheckUIDOpen(NationFunction.ToString()) && !SystemOpenUtil.CheckUIDOpen(GuildFunction.ToString())) HideButton();
    }

    public void RefreshRedPoint(object? param)
    {
        countryMenuBtnRp_go.SetActive(RedPointTipsData.HasRedPoint(NationPoint));
        guildMenuBtnRp_go.SetActive(RedPointTipsData.HasRedPoint(GuildPoint));
    }

    /// <summary>For scripts: the points of the tabs follow the server's.</summary>
    public void SetLeftMenuBtnRpShow_Guild(bool show) { }

    public void SetLeftMenuBtnRpShow_Country(bool show) { }

    /// <summary>Claimable or not, the server decides.</summary>
    public void GoClick()
    {
        if (ShowsGuilds)
        {
            LoggerHelper.Debug("重磅预告==请求领取领地战奖励");
            Hub.Send_GetGuildWarBlockbusterAward();
        }
        else Hub.Send_GetCampWarBlockbusterAward();
    }

    public void GoSignUpClick()
    {
        CloseClick();
        SystemOpenUtil.OpenPanel(ShowsGuilds ? GuildWarPage : CampWarPage);
    }

    public void GuildMenuClick()
    {
        if (!ShowsGuilds) GetCurSelectMenuBtnType = Guild;
    }

    public void CountryMenuClick()
    {
        if (ShowsGuilds) GetCurSelectMenuBtnType = Nation;
    }

    public void CloseClick() => UIManager.GetInstance().Close(panelName);

    public void CreateAward()
    {
        var gift = Hub.GetMiscDB()?._camp_war_heavyweight_awards ?? [];
        Fill(item_tf, item_sv, gift.Select(award => new CellPair(award._value_x, award._value_y)));
        CreatFightAward();
    }

    public void CreatFightAward()
    {
        var awards = Global.ParseAwardMsg(JsonDB.Get_CampWarPublicCfgDB(1)?._campWar_win_show ?? 0);
        Fill(fightAwardItem_tf, fightAwardItem_sv, awards.Select(award => new CellPair(award.typeId, award.num)), marked: true);
    }

    public void CreateGuildAward()
    {
        Fill(item_tf, item_sv, CellPair.AllOf(JsonDB.Get_GuildDomainWarPublicCfgDB(1)?._heavyweight_awards));
        CreateGuildFightAward();
    }

    public void CreateGuildFightAward() =>
        Fill(fightAwardItem_tf, fightAwardItem_sv, CellPair.AllOf(JsonDB.Get_bigdealDB(GuildWarEvent)?._reward));

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<s_c_guildDomainWar_heavyweight_panel?>(
            NationSystemPanelViewData.Nation_GuildWarBlockbuster, Nation_GuildWarBlockbuster);
        this.Listen<s_c_campWar_heavyweight_panel?>(NationSystemPanelViewData.Nation_CampWarBlockbuster, Nation_CampWarBlockbuster);
        this.Listen<s_c_heavyweight_panel?>(NationSystemPanelViewData.Nation_Blockbuster, Update_BlockbusterInfo);
        this.Listen<s_c_get_guildDomainWar_heavyweight_result?>(
            NationSystemPanelViewData.Nation_GuildWarBlockbusterGetSucc, Nation_GuildWarBlockbusterGetSucc);
        this.Listen<s_c_get_campWar_heavyweight_result?>(
            NationSystemPanelViewData.Nation_CampWarBlockbusterGetSucc, Nation_CampWarBlockbusterGetSucc);
        this.Listen<s_c_get_heavyweight_result?>(NationSystemPanelViewData.Nation_BlockbusterGetSucc, Result_BlockbusterGet);
        this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, RefreshRedPoint);
    }

    /// <summary>Day and hour of a war of guilds. While it is fought the server tells no time.</summary>
    private static string TimeOf(int war)
    {
        if (war <= 0) return Global.GetTip("W_S_I");
        var start = TimeFormatHelper.GetDateTimeFrom1970Ticks(war);
        return $"{start:yyyy/MM/dd}  {WarTimes.HourOf(start, HourOf(JsonDB.Get_bigdealDB(GuildWarEvent)?._open_time))}";
    }

    /// <summary>The first hour of an event's times.</summary>
    private static string HourOf(string? times) => times?.Split('#').ElementAtOrDefault(1)?.Split('|')[0] ?? "";

    /// <param name="marked">The first thing bears a mark.</param>
    private static void Fill(Grid grid, ScrollView scroll, IEnumerable<CellPair> awards, bool marked = false)
    {
        ItemCell.Fill(grid, awards.Select((award, i) => new UtilItemParam
        {
            mTypeID = award.Id, mZipNum = award.Amount, mLocalScale = new(0.8f), otherTipState1 = marked && i == 0,
        }));
        scroll.ResetPosition();
    }

    private static void HideButton()
    {
        if (DownControllerView.Instance.OrNull() is not { } corner) return;
        corner.BlockbusterButton.SetActive(false);
        corner.Reposition();
    }

    /// <summary>A gift can be left of a war whose function has closed.</summary>
    private void ShowTab(Node tab)
    {
        tab.SetActive(true);
        leftMenuBtn_grid.Reposition();
    }

    private void SetMenuBtnUI()
    {
        guildMenu_go.Get<Sprite>()!.ShowChosen(ShowsGuilds);
        countryMenu_go.Get<Sprite>()!.ShowChosen(!ShowsGuilds);
        desp_lbl.Text = Global.GetTip(ShowsGuilds ? "P&B_P&12" : "P&B_P&4");
        none_lbl.Text = Global.GetTip(ShowsGuilds ? "P&B_P&11" : "P&B_P&2");
        RefreshDespTex(right_tex, ShowsGuilds ? "scene-night" : "scene-dusk");
        RefreshDespTex(desp_tex, ShowsGuilds ? "scene-day" : "scene-war");
        ShowWar(false, false);
        ShowClaims(0);
        if (ShowsGuilds) CreateGuildAward();
        else CreateAward();
    }

    private void ShowNations(int attacker, int defender, int time)
    {
        (desp_lbl.Text, none_lbl.Text) = (Global.GetTip("P&B_P&4"), Global.GetTip("P&B_P&2"));
        if (attacker > 0)
        {
            (lName_lbl.Text, rName_lbl.Text) = (Nations.NameOf(attacker), Nations.NameOf(defender));
            l_spr.SpriteName = Global.GetNationSprName((UtilCountryType)attacker);
            r_spr.SpriteName = Global.GetNationSprName((UtilCountryType)defender);
            lState_go.SetActive(WarSides.IsOurs(attacker, defender));
            rState_go.SetActive(!lState_go.ActiveSelf);
            time_lbl.Text = WarTimes.Of(time);
        }
        ShowWar(attacker > 0, flags: true);
    }

    private void ShowWar(bool known, bool flags)
    {
        none_lbl.Node.SetActive(!known);
        haveWar_go.SetActive(known);
        l_spr.Node.SetActive(known && flags);
        r_spr.Node.SetActive(known && flags);
    }

    private void Claimed(int left)
    {
        UpdateBlockbusterButtonShow();
        ShowClaims(left);
    }

    private void ShowClaims(int left)
    {
        redPoint_go.SetActive(left > 0);
        Global.SetGreyRecursively(go_go, left < 1);
    }
}
