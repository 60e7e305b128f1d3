using System.Globalization;
using System.Numerics;

namespace Lantern;

/// <summary>
/// Who another player is, and what one can do with him. There is one for the whole session;
/// <see cref="UIMsgReceive.ShowPlayerAttribute"/> opens it.
/// </summary>
public sealed partial class FriendAttributePanelView : Component
{
    public const int Friend = 100, Enemy = 50, Blocked = 20;

    public const int contentX = -57, contentY = -28;

    private const int Width = 310, HeadHeight = 180;
    private const int MountLook = 200;

    private long m_roleId;
    private string playerName = "";

    /// <summary>What he is to the player: 0, or one of the constants.</summary>
    private int m_type;
    private bool m_IsNear;
    private bool m_IsChat;

    /// <summary>His number on this map; empty when it was not told.</summary>
    private string m_igId = "";
    private int mJobId, m_Level, mGender, mCountryId, headIconID, headBackgroundID, m_guildTitle;
    private bool isOnLine;

    /// <summary>0 while he is single, or it is not known yet.</summary>
    private long ullMateRoleId;

    private DelayedCall? mCheckCloseCor;

    private bool IsOfOwnNation => mCountryId == My.Character.mNation;

    /// <summary>Stands at a place of its parent, or of the screen.</summary>
    public void GetData(object? param, object? paramX, object? paramY, bool isLocal)
    {
        MsgDispatch.SendMsg(GetDataInfo_Str, param, true);
        var place = new Vector3(Number(paramX, contentX), Number(paramY, contentY), 0);
        if (isLocal) content_go.LocalPosition = place;
        else content_go.Position = place;
        ScreenRoom.Keep(content_go, mBg.Node);

        static int Number(object? value, int usual) => int.TryParse($"{value}", out var number) ? number : usual;
    }

    public void GetDataInfo(object? param)
    {
        CheckIfOutLine();
        ReadPerson(param);
        LoggerHelper.Debug(isOnLine ? "在线状态==在线" : "在线状态==离线");
        Icon.Set(upLine_spr, isOnLine ? "img_gjzl_zx" : "img_gjzl_lx");
        mLevel.Text = Global.GetTip("HUD_LEVEL", m_Level);
        head.Show(headIconID, mGender, mJobId, headBackgroundID);
        mMarryState.Text = "";
        ShowRelation();
        mDoubleMount_Button.SetActive(m_igId.Length > 0 && RidesForTwo());
        var isGuildless = ShowGuild(param);
        if (BusParam.Get<bool>(param, "guild")) ShowAsMember(param);
        else ShowAsStranger(isGuildless);
        zuDui_go.SetActive(SystemOpenUtil.Exists(Functions.Team));
        songHua_go.SetActive(SystemOpenUtil.Exists(Functions.Flowers));
        ShowNation();
        My.Session.InfoPlayer(m_roleId, playerName);
    }

    /// <summary>The server's answer about somebody; another panel may have asked about somebody else.</summary>
    public void Info_Player(object? param)
    {
        if (BusParam.Get<long>(param, "role_id") != m_roleId) return;
        ullMateRoleId = BusParam.Get<long>(param, "ullMateRoleId");
        mMarryState.Text = Global.GetTip(ullMateRoleId > 0 ? "F_A_P_L_10961" : "F_A_P_L_10962");
        (headIconID, headBackgroundID) = (BusParam.Get<int>(param, "head_icon_id"), BusParam.Get<int>(param, "head_background_id"));
        var (gender, job) = (BusParam.Get<int>(param, "gender"), BusParam.Get<int>(param, "job"));
        LoggerHelper.Debug($"查看好友属性==查看222==HeadIcon=={headIconID}==Gender=={gender}==Job=={job}");
        head.Show(headIconID, gender, job, headBackgroundID);
        mLevel.Text = Global.GetTip("HUD_LEVEL", Global.GetTotalLevelString(BusParam.Get<int>(param, "level"), false));
        // Not every page that opens it knows his nation, or his guild.
        if (mCountryId == 0)
        {
            mCountryId = BusParam.Get<int>(param, "mNation");
            ShowAsStranger(isGuildless: true);
            ShowNation();
        }
        if (BusParam.Get<string>(param, "guild") is not { Length: > 0 } guild) return;
        mGongHuiName.Text = StringHelper.GetShortName(guild) ?? "";
        guildLine_go.SetActive(true);
        mYaoqingGuild_Button.SetActive(false);
        FitButtons();
    }

    protected override void OnCreate() => ListenForOperations();

    /// <summary>His sign, and what one can do only with people of the own one.</summary>
    private void ShowNation()
    {
        countryIcon_spr.Node.SetActive(mCountryId > 0);
        countryIcon_spr.SpriteName = Global.GetCountryIconName(mCountryId);
        SettingJinYanButtonState();
        SettingQiuHunButtonState();
        SettingSiLiaoButtonStste();
        FitButtons();
    }

    private void FitButtons()
    {
        mButtonGrid.Reposition();
        var lines = (mButtonGrid.Node.Children.Count(button => button.ActiveSelf) + 1) / 2;
        (mBg.Width, mBg.Height) = (Width, HeadHeight + (int)mButtonGrid.CellHeight * lines);
    }

    private static bool MayAsMember(Func<GuildTitleDB, int> right) =>
        Global.mInterClient.OrNull() is { } session
        && JsonDB.Get_GuildTitleDB(session.mMainCharacter.mGuildTitle) is { } title
        && right(title) == 1;

    private static bool RidesForTwo() => DisplayMap.mTarget.OrNull() is { } player
        && My.Session.mMap.mGhosts.GetValueOrDefault($"{player.mParam}") is { } own && Global.IsDoubleMount(own.GetAppearanceID(MountLook));

    /// <summary>Of another player than before, nothing may be left: the buttons follow his nation and sex.</summary>
    private void ReadPerson(object? param)
    {
        (m_roleId, playerName) = (BusParam.Get<long>(param, "ullRoleID"), BusParam.Get<string>(param, "name") ?? "");
        (m_Level, m_type, ullMateRoleId) = (Whole("level"), Whole("title"), 0);
        isOnLine = $"{BusParam.Get(param, "online_state") ?? My.Character.mFriends.GetValueOrDefault(m_roleId)?.online_state}" != "0";
        (m_IsNear, m_IsChat) = (BusParam.Get<bool>(param, "isNear"), BusParam.Get<bool>(param, "isChat"));
        (mJobId, mGender, mCountryId) = (Whole("job"), Whole("gender"), Whole("countryId"));
        // A relation has its own names for the two.
        (headIconID, headBackgroundID) = (Whole("head_icon", "headIconID"), Whole("head_bg_id", "frameID"));
        (m_igId, m_guildTitle) = ($"{BusParam.Get(param, "igId")}", Whole("guildTitle"));

        int Whole(string name, string other = "") => $"{BusParam.Get(param, name) ?? BusParam.Get(param, other)}".QXToInt();
    }

    private void ShowRelation()
    {
        var red = ColorFormatHelper.NewGetPanelColorStr(NewPanelColor.red_light_4, false);
        var green = ColorFormatHelper.NewGetPanelColorStr(NewPanelColor.green_lihgt_6, false);
        playerName_lbl.Text = (m_type == 0 ? "[FF0D07]" : "[FFCC00]") + StringHelper.GetShortName(playerName);
        mRelation.Text = m_type switch
        {
            0 => ColorFormatHelper.GetDefaultColorHex() + Global.GetTip("F_A_P_L_10948"),
            Blocked => Global.GetTip("F_A_P_L_10955", red),
            Enemy => Global.GetTip("F_A_P_L_10953", red),
            Friend => Global.GetTip("F_A_P_L_10951", green),
            _ => "",
        };
        mfriend.Text = Global.GetTip(m_type == Friend ? "F_A_P_L_10952" : "F_add_friend");
        mEnemy.Text = Global.GetTip(m_type == Enemy ? "F_A_P_L_10954" : "F_A_P_L_10949");
        BlackList.Text = Global.GetTip(m_type == Blocked ? "F_A_P_L_10956" : "F_A_P_L_10950");
    }

    /// <summary>A line of the chat does not tell the guild. True for somebody who has none, as far as is known.</summary>
    private bool ShowGuild(object? param)
    {
        var guild = BusParam.Get<string>(param, "guildName") ?? "";
        guildLine_go.SetActive(guild.Length > 0 || !m_IsChat);
        mGongHuiName.Text = guild.Length > 0 ? StringHelper.GetShortName(guild) ?? "" : Global.GetTip("F_Z_S_P_3");
        return guild.Length == 0;
    }

    /// <summary>Opened from the list of the own guild.</summary>
    private void ShowAsMember(object? param)
    {
        mTiChu_Button.SetActive(MayAsMember(title => title._canKickGuild));
        appoint_go.SetActive(BusParam.Get<bool>(param, "appoint"));
        mYaoqingGuild_Button.SetActive(false);
        guild_go.SetActive(true);
        hunYin_lbl.Node.SetActive(false);
        if (BusParam.Get(param, "joinTime") is not { } joined) return;
        var day = TimeFormatHelper.GetDateTimeFrom1970Ticks(Convert.ToInt64(joined, CultureInfo.InvariantCulture));
        guildTime_lbl.Text = day.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
    }

    private void ShowAsStranger(bool isGuildless)
    {
        mTiChu_Button.SetActive(false);
        appoint_go.SetActive(false);
        mYaoqingGuild_Button.SetActive(isGuildless && MayAsMember(title => title._guildInviteJoin)
            && Global.ChechSytemIdIsOpenOnLV(Functions.Guild, m_Level) && IsOfOwnNation);
        guild_go.SetActive(false);
        hunYin_lbl.Node.SetActive(true);
    }

    private void SettingJinYanButtonState()
    {
        LoggerHelper.Debug($"查看玩家属性==禁言按钮==111=={My.Character.officeId}");
        LoggerHelper.Debug($"查看玩家属性==禁言按钮==222=={mCountryId}");
        var mayMute = IsOfOwnNation && JsonDB.Get_country_officeDB(My.Character.officeId) is { _denyChat_ctl: >= 1 };
        if (mayMute) LoggerHelper.Debug("查看玩家属性==禁言按钮==333==");
        jinYan_go.SetActive(mayMute);
    }

    private void SettingQiuHunButtonState()
    {
        var me = My.Character;
        qiuHun_go.SetActive(IsOfOwnNation && mGender >= 1 && me.mGender >= 1 && mGender != me.mGender && PanelTemplates.Has(ProposalPanel)
            && (JsonDB.Get_system_openDB(Functions.Marriage) is not { } open || me.mLevel >= open._t_level_active));
    }

    private void SettingSiLiaoButtonStste() => siLiao_go.SetActive(IsOfOwnNation);

    /// <summary>Without a session there is nobody to do anything with.</summary>
    private void CheckIfOutLine()
    {
        mCheckCloseCor?.Cancel();
        mCheckCloseCor = Every(1, 1, () =>
        {
            if (!Global.mInterClient.OrNull()) Node.SetActive(false);
        });
    }
}
