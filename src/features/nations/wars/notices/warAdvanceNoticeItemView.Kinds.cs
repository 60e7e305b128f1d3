using System.Globalization;
using Country;
using DataLibrary;

namespace Lantern;

// What each kind of notice says.
public sealed partial class warAdvanceNoticeItemView
{
    private const int ADay = 86400;

    private static int OwnNation => My.Character.mNation;

    public void SetCampWarInfo(CampWarStu? info, bool isMy) => ShowCampWar(info, isMy ? "N_W_A_T" : "N_W_M_T", isMy ? "NOTICE_T_1" : "A_W_TIP2", isMy);

    public void SetAllyCampWarInfo(CampWarStu? info) => SetCampWarInfo(info, false);

    public void SetGuildInfo(GuildDomainWarAdvance info)
    {
        (guildInfo, mType) = (info, GuildWar);
        var forCity = info.nType == 1;
        Begin(forCity ? "N_W_C_T" : "G_W_T", GuildTag, "img_shitou", forCity ? "NOTICE_T_3" : "NOTICE_T_4", GuildWarHelp);
        ShowAwardItem();
        if (info.warTime == 0)
        {
            var city = JsonDB.Get_GuildDomainWarCfgDB(info.sDomainId ?? "");
            state_lbl.Text = Global.GetTip("D_W_I") + (city is null ? "" : $" ({Global.GetTip(city._country == 1 ? "CountryCapital_1" : "CountryCapital_2", city._name)})");
            otherTip_lbl.Text = Global.GetTip("W_W_R");
            return;
        }
        if (info.warTime < 0)
        {
            state_lbl.Text = Global.GetTip("W_S_I");
            Offer("P&U_I&81");
        }
        else
        {
            var start = TimeFormatHelper.GetDateTimeFrom1970Ticks(info.warTime);
            SetWarState(start, At(start, JsonDB.Get_GuildActCfgDB(1)?._closeTime));
            state_lbl.Text = Global.GetTip("S_W_TXT");
            time_lbl.Text = Math.Abs(DateDiff(Now, start)) >= ADay ? Global.GetTip("W_S_T_T", start.Day, $"{start:HH:mm}") : $"{start:HH:mm}";
            Offer("BTN_TYPE_10");
        }
        ShowGuilds(info, forCity);
    }

    public void SetGuildWarReq()
    {
        mType = GuildWarRequest;
        Begin("G_W_T", GuildTag, "img_shitou", "NOTICE_T_4", GuildWarHelp);
        time_lbl.Text = Global.GetTip("NOTICE_T_6");
        Offer("NOTICE_T_7");
        ShowAwardItem();
    }

    public void InitEscortPrincessInfo(EscortPrincessStu? info, bool canReqEscort)
    {
        (escortPrincessInfo, mType) = (info, Escort);
        var title = info is not { attackCountryId: > 0 and var by } || by == OwnNation ? "E_P_W_T" : by == My.Character.mAllyNation ? "P&W_A_N_I&9" : "P&W_A_N_I&12";
        Begin(title, NationTag, "img_yingcaishen", "P&W_A_N_I&7", EscortHelp);
        if (info is null && canReqEscort)
        {
            time_lbl.Text = Global.GetTip("P&W_A_N_I&4");
            state_lbl.Text = Global.GetTip("P&W_A_N_I&3", Short(JsonDB.Get_EscortPrincessPublicDB(1)?._beginEscortTime ?? ""));
            Offer("P&W_A_N_I&5");
        }
        else if (info is { attackCountryId: > 0 })
        {
            ShowNations(info.attackCountryId, info.defenseCountryId);
            if (info.startTime < 0)
            {
                time_lbl.Text = Global.GetTip("P&W_A_N_I&8");
                Offer("P&U_I&81");
            }
            else
            {
                var start = TimeFormatHelper.GetDateTimeFrom1970Ticks(info.startTime);
                ShowTime(start, Short($"{start:HH:mm:ss}"));
                state_lbl.Text = Global.GetTip("P&W_A_N_I&6");
                Offer("BTN_TYPE_10");
            }
        }
        SetUIType();
    }

    /// <summary>Seconds are said only where there are some.</summary>
    private static string Short(string time) => time.Split(':') is [var hour, var minute, var second] && second.QXToInt() < 1 ? $"{hour}:{minute}" : time;

    /// <summary>Wars that last until 24:00 close no hour for declarations: their end reads as the day's beginning.</summary>
    private static DateTime At(DateTime day, string? time) => TimeOnly.TryParse(time, CultureInfo.InvariantCulture, out var hour) ? day.Date + hour.ToTimeSpan() : day.Date;

    private void ShowCampWar(CampWarStu? info, string title, string note, bool isMy)
    {
        (campWarInfo, mType) = (info, OwnCampWar);
        Begin(title, NationTag, "img_longtou", note, CampWarHelp);
        var hours = ModelManager.Instance.Get<CampSystemPanelViewData>().GetPubDB();
        if (info is null && isMy)
        {
            SetWarState(At(Now, hours?._warStartTime), At(Now, hours?._warEndTime));
            state_lbl.Text = Global.GetTip("WAR_NONE");
            if (isWarIng) otherTip_lbl.Text = Global.GetTip("N_D_W_T");
            else Offer("P&D_P&14");
        }
        else if (info is { attackCountryId: > 0 })
        {
            if (info.attackCountryId == OwnNation) downTip_lbl.Text = Global.GetTip("NOTICE_T_1");
            else if (info.defenseCountryId == OwnNation) downTip_lbl.Text = Global.GetTip("NOTICE_T_2");
            switch (info.startTime)
            {
                case 0:
                    state_lbl.Text = Global.GetTip("D_W_I");
                    otherTip_lbl.Text = Global.GetTip("W_W_R");
                    break;
                case < 0:
                    ShowNations(info.attackCountryId, info.defenseCountryId);
                    state_lbl.Text = Global.GetTip("W_S_I");
                    Offer("P&U_I&46");
                    break;
                default:
                    mType = CampWar;
                    var day = TimeFormatHelper.GetDateTimeFrom1970Ticks(info.startTime);
                    SetWarState(At(day, hours?._warStartTime), At(day, hours?._warEndTime));
                    ShowNations(info.attackCountryId, info.defenseCountryId);
                    state_lbl.Text = Global.GetTip("S_W_TXT");
                    ShowTime(day, WarTimes.HourOf(day, hours?._warStartTime ?? ""));
                    Offer("BTN_TYPE_10");
                    break;
            }
        }
        SetUIType();
    }

    private void ShowGuilds(GuildDomainWarAdvance info, bool forCity)
    {
        var guilds = info.sWarringGuild.ConvertAll(guild => StringHelper.GetShortName(guild.sGuildName) ?? "");
        var (nobody, isFree) = (Global.GetTip("NONE_TEXT"), string.IsNullOrEmpty(info.sBelongName));
        var (left, right) = guilds switch
        {
            [] => ("", ""),
            [var one] => isFree ? (one, nobody) : (nobody, one),
            [var first, var second, ..] => (second, first),
        };
        if (guilds.Count > 1 && isFree) (rightTip_lbl.Text, right_spr.SpriteName) = (Global.GetTip("P&W_A_N&2"), "img_qizhi1");
        if (forCity && StringHelper.GetShortName(My.Character.mGuildName) is { Length: > 0 } own && (own == left || own == right)) downTip_lbl.Text = Global.GetTip(own == left ? "ATK_G_TIP" : "DEF_G_TIP");
        ShowSides(left, right);
    }
}
