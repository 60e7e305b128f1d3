using System.Collections;
using DataLibrary;
using GuildDomainWar;

namespace Lantern;

/// <summary>A city that guilds fight for, in the list of its nation. Panels about a city are opened with its cell.</summary>
public partial class cityItemView : Component
{
    private const int WarRow = 1, FirstNation = 1;
    private const int GroundWidth = 90, NameHeight = 14, Margin = 4;
    private const float Aside = -80;

    public bool IsMyCity;
    public GuildDomainWarCfgDB? DB;

    /// <summary>Guilds have bid for it, and nobody knows yet who will fight.</summary>
    public bool IsDeclareIng;

    /// <summary>Seconds until its flag stands again.</summary>
    public int refreshTime = 10;
    public string refreshStr = "";

    private DomainPanelNode? told;
    private bool isRefresh;
    private Routine? co;

    /// <summary>Its flag stands.</summary>
    public bool IsRefresh
    {
        get => isRefresh;
        set
        {
            isRefresh = value;
            countdown_lbl.Text = value ? Global.GetTip("CITY_FLAG_STANDS") : Global.GetTip("W_R_T_TIP", refreshStr);
        }
    }

    public string GetId() => told?.sDomainId ?? "";

    public DomainPanelNode? GetNode() => told;

    public GuildDomainWarCfgDB? GetDB() => DB;

    public bool GetIsMyCity() => IsMyCity;

    /// <summary>Comes before <see cref="SetInfo"/>.</summary>
    public virtual void SetIsMy(bool isMy)
    {
        IsMyCity = isMy;
        tip_spr.Node.SetActive(isMy);
    }

    public virtual void SetInfo(DomainPanelNode node, GuildDomainWarCfgDB db)
    {
        (told, DB) = (node, db);
        CheckState();
        nation_lbl.Text = node.sGuildFlag is { Length: > 0 } flag ? flag : Global.GetTip("NONE_TEXT");
        icon_spr.Node.SetActive(node.capRcd is not null);
        if (node.capRcd is { } capture)
        {
            icon_spr.SpriteName = Global.SetCardNationIcon(capture.nCountry);
            accupyName_lbl.Text = StringHelper.GetShortName(capture.sGuildName) ?? "";
        }
        ShowAttackers(node.sBidGuildName);
        // The banner makes room for news of a war.
        banner_go.LocalPosition = banner_go.LocalPosition with { X = attack_go.ActiveSelf || startTime_lbl.Node.ActiveSelf ? Aside : 0 };
        num_lbl.Text = node.nDailyCapture < 1 ? Global.GetTip("NATION_C_A_NONE") : Global.GetTip("NATION_C_A_N", node.nDailyCapture);
        co?.Stop();
        refreshTime = node.nRefreshFlagTm;
        IsRefresh = refreshTime < 1;
        if (!IsRefresh) co = StartRoutine(SetRefresh());
        SetNameAndBg();
        war_go.SetActive(!IsMyCity && db._country == My.Character.mNation);
        info_go.LocalPosition = info_go.LocalPosition with { X = war_go.ActiveSelf ? -war_go.LocalPosition.X : 0 };
    }

    /// <summary>When the battle for it begins, or that one was declared.</summary>
    public void CheckState()
    {
        IsDeclareIng = false;
        startTime_lbl.Node.SetActive(false);
        if (told is null) return;
        if (told.nDetermineTheListTm != 0)
        {
            var time = JsonDB.Get_GuildActCfgDB(WarRow)?._openTime ?? "";
            var day = TimeFormatHelper.GetDateTimeFrom1970Ticks(told.nDetermineTheListTm).Date;
            var today = Clock.Wall.GetLocalNow().Date;
            if (day == today) startTime_lbl.Text = Global.GetTip("S_W_T_1", time);
            else if (day == today.AddDays(-1)) startTime_lbl.Text = Global.GetTip("S_W_T_2", time);
        }
        else if (told.sBidGuildName.Count > 0)
        {
            startTime_lbl.Text = Global.GetTip("D_W_I");
            IsDeclareIng = true;
        }
        else return;
        startTime_lbl.Node.SetActive(true);
    }

    public IEnumerator SetRefresh()
    {
        for (; refreshTime > 0; refreshTime--)
        {
            refreshStr = TimeFormatHelper.Second2Display(refreshTime, false);
            countdown_lbl.Text = Global.GetTip("W_R_T_TIP", refreshStr);
            yield return Engine.Wait.Seconds(1);
        }
        IsRefresh = true;
    }

    public void SetNameAndBg()
    {
        var first = DB?._country == FirstNation;
        name_lbl.Text = Global.GetTip(first ? "CountryCapital_1" : "CountryCapital_2", DB?._name ?? "");
        bg_spr.SpriteName = first ? "img_gjcc_cct3" : "img_gjcc_cct3_1";
    }

    public void InfoClick() => Choose();

    public void WarClick() => Choose();

    private void ShowAttackers(List<string> guilds)
    {
        attack_go.SetActive(guilds.Count > 0);
        if (guilds.Count == 0) return;
        atkType_lbl.Text = Global.GetTip(IsDeclareIng ? "D_W_G" : "CITY_ATTACK_T");
        attack_lbl.Text = string.Concat(guilds.Select(guild => StringHelper.GetShortName(guild) + "\n"));
        var height = guilds.Count * NameHeight + Margin;
        foreach (var ground in (Sprite[])[atkBgL_spr, atkBgR_spr]) (ground.Width, ground.Height) = (GroundWidth, height);
    }

    private void Choose()
    {
        Global.OpenCloseSound();
        MsgDispatch.SendMsg(BangPaiDuiZhanViewData.CityItemClick_Info, this, true);
    }
}
