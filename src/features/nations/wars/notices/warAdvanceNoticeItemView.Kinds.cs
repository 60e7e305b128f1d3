using System.Globalization;
using Country;
using DataLibrary;

namespace Lantern;

// What each kind of notice says.
public sealed partial class warAdvanceNoticeItemView
{
    private const int ADay = 86400;
    private const string AttackFlag = "img_qizhi1", DefenceFlag = "img_qizhi2";
    private const int FlagWidth = 47, FlagHeight = 56;

    private static int OwnNation => My.Character.mNation;

    public void SetCampWarInfo(CampWarStu? info, bool isMy)
    {
        (campWarInfo, mType) = (info, OwnCampWar);
        var (title, note) = isMy ? ("N_W_A_T", "NOTICE_T_1") : ("N_W_M_T", "A_W_TIP2");
        Begin(title, NationTag, "img_longtou", note, NationsHelp);
        if (info is null && isMy) OfferDeclaration();
        else if (info is { attackCountryId: > 0 }) ShowCampWar(info);
        SetUIType();
    }

    public void SetAllyCampWarInfo(CampWarStu? info) => SetCampWarInfo(info, false);

    /// <summary>It begins minutes after it was declared, so the button leads to the war and not to cheers.</summary>
    public void SetAllyNationWarInfo(WarAnnounce war)
    {
        mType = AllysNationWar;
        Begin("WAR_OF_ALLY", NationTag, "img_longtou", "A_W_TIP2", NationsHelp);
        ShowNations(war.attackCountryId, war.defenseCountryId);
        var start = TimeFormatHelper.GetDateTimeFrom1970Ticks(war.warTime);
        state_lbl.Text = Global.GetTip(start > Now ? "S_W_TXT" : "W_S_I");
        if (start > Now) ShowTime(start, $"{start:HH:mm}");
        Offer("P&U_I&46");
        SetUIType();
    }

    public void SetGuildInfo(GuildDomainWarAdvance info)
    {
        (guildInfo, mType) = (info, GuildWar);
        var forCity = info.nType == 1;
        Begin(forCity ? "N_W_C_T" : "G_W_T", GuildTag, "img_shitou", forCity ? "NOTICE_T_3" : "NOTICE_T_4", GuildWarHelp);
        ShowAwardItem();
        if (info.warTime == 0)
        {
            state_lbl.Text = Global.GetTip("D_W_I");
            if (JsonDB.Get_GuildDomainWarCfgDB(info.sDomainId ?? "") is { } city)
            {
                state_lbl.Text += $" ({Global.GetTip(city._country == 1 ? "CountryCapital_1" : "CountryCapital_2", city._name)})";
            }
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
            var isFar = Math.Abs(DateDiff(Now, start)) >= ADay;
            SetWarState(start, At(start, JsonDB.Get_GuildActCfgDB(1)?._closeTime));
            state_lbl.Text = Global.GetTip("S_W_TXT");
            time_lbl.Text = isFar ? Global.GetTip("W_S_T_T", start.Day, $"{start:HH:mm}") : $"{start:HH:mm}";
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
        var by = info?.attackCountryId ?? 0;
        var title = by <= 0 || by == OwnNation ? "E_P_W_T" : by == My.Character.mAllyNation ? "P&W_A_N_I&9" : "P&W_A_N_I&12";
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
    private static string Short(string time) =>
        time.Split(':') is [var hour, var minute, var second] && second.QXToInt() < 1 ? $"{hour}:{minute}" : time;

    /// <summary>Wars that last until 24:00 close no hour for declarations: their end reads as the day's beginning.</summary>
    private static DateTime At(DateTime day, string? time) =>
        TimeOnly.TryParse(time, CultureInfo.InvariantCulture, out var hour) ? day.Date + hour.ToTimeSpan() : day.Date;

    private void OfferDeclaration()
    {
        SetCampWarHours(Now);
        state_lbl.Text = Global.GetTip("WAR_NONE");
        if (isWarIng) otherTip_lbl.Text = Global.GetTip("N_D_W_T");
        else Offer("P&D_P&14");
    }

    private void SetCampWarHours(DateTime day)
    {
        var hours = Camps.GetPubDB();
        SetWarState(At(day, hours?._warStartTime), At(day, hours?._warEndTime));
    }

    private void ShowCampWar(CampWarStu war)
    {
        if (war.attackCountryId == OwnNation) downTip_lbl.Text = Global.GetTip("NOTICE_T_1");
        else if (war.defenseCountryId == OwnNation) downTip_lbl.Text = Global.GetTip("NOTICE_T_2");
        if (war.startTime == 0)
        {
            state_lbl.Text = Global.GetTip("D_W_I");
            otherTip_lbl.Text = Global.GetTip("W_W_R");
            return;
        }
        ShowNations(war.attackCountryId, war.defenseCountryId);
        if (war.startTime < 0)
        {
            state_lbl.Text = Global.GetTip("W_S_I");
            Offer("P&U_I&46");
            return;
        }
        mType = CampWar;
        var day = TimeFormatHelper.GetDateTimeFrom1970Ticks(war.startTime);
        SetCampWarHours(day);
        state_lbl.Text = Global.GetTip("S_W_TXT");
        ShowTime(day, WarTimes.HourOf(day, Camps.GetPubDB()?._warStartTime ?? ""));
        Offer("BTN_TYPE_10");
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
        // A city that nobody holds is attacked by both.
        var bothAttack = guilds.Count > 1 && isFree;
        (left_spr.SpriteName, right_spr.SpriteName) = (AttackFlag, bothAttack ? AttackFlag : DefenceFlag);
        SetIconSize(FlagWidth, FlagHeight);
        if (bothAttack) rightTip_lbl.Text = Global.GetTip("P&W_A_N&2");
        var own = StringHelper.GetShortName(My.Character.mGuildName);
        if (forCity && !string.IsNullOrEmpty(own))
        {
            if (own == left) downTip_lbl.Text = Global.GetTip("ATK_G_TIP");
            else if (own == right) downTip_lbl.Text = Global.GetTip("DEF_G_TIP");
        }
        ShowSides(left, right);
    }
}
