namespace Lantern;

/// <summary>A member of the player's guild.</summary>
public sealed partial class guildMemberItemView : Component
{
    private const int Minute = 60, Hour = 3600, Day = 86400, Month = 30 * Day;

    public GuildMember? info;

    public void SetInfo(GuildMember member)
    {
        info = member;
        head.Show(member.mHeadId, member.mSex, member.mJob, member.mHeadBgId, away: member.mOnline == 0);
        bg_go.Get<Sprite>()!.SpriteName = member.mRoldId == My.Character.roleID ? "row-jade" : "row";
        name_lbl.Text = member.mShortName;
        jobSpr_spr.SpriteName = GuildMember.GetJobSprName(member.mJob);
        lv_lbl.Text = $"{member.mLevel}";
        office_lbl.Text = JsonDB.Get_GuildTitleDB(member.mTitle)?._name ?? "";
        office_spr.SpriteName = ToneOf(member.mTitle);
        week_lbl.Text = $"{member.weekDonation}";
        now_lbl.Text = $"{member.surplusDonation}";
        histroy_lbl.Text = $"{member.mHistoryDonation}";
        online_lbl.Text = member.mOnline == 1
            ? ColorFormatHelper.ChangeSingleUIColor(Global.GetTip("u_40"), UtilUIColor.Green)
            : Seen(member.mLastTime);
    }

    public void ShowPlayerAttribute_Click()
    {
        if (info is not { mRoldId: > 0 } member) return;
        if (member.mRoldId == My.Character.roleID)
        {
            Global.Alert("U_M_L_11111", true);
            return;
        }
        var place = Touch.LastWorldPlace;
        Global.uiMsgReceive.OrNull()?.ShowPlayerAttribute(new Dictionary<string, object>
        {
            ["ullRoleID"] = member.mRoldId,
            ["name"] = member.mName,
            ["gender"] = $"{member.mSex}",
            ["job"] = member.mJob,
            ["level"] = member.mLevel,
            ["countryId"] = member.mNation,
            ["title"] = My.Character.mFriends.GetValueOrDefault(member.mRoldId)?.title ?? 0,
            ["online"] = member.mOnline,
            ["online_state"] = member.mOnline,
            ["headIconID"] = member.mHeadId,
            ["head_icon"] = member.mHeadId,
            ["head_bg_id"] = member.mHeadBgId,
            ["isNear"] = false,
            ["guild"] = true,
            ["guildName"] = My.Character.mGuildName,
            ["guildTitle"] = member.mTitle,
            ["appoint"] = MayAppoint(member),
            ["joinTime"] = member.mJoinTime,
        }, (int)place.X, (int)place.Y);
    }

    /// <summary>Whoever may give titles gives them to those below him.</summary>
    private static bool MayAppoint(GuildMember member) =>
        GuildUtil.Rights is { _canChgTitle: not ("" or "0") } && member.mTitle < My.Character.mGuildTitle;

    private static string Seen(long seconds) => seconds switch
    {
        < Minute => Global.GetTip("U_M_L_11107"),
        < Hour => seconds / Minute + Global.GetTip("T_F_H_10533"),
        < Day => seconds / Hour + Global.GetTip("T_F_H_10532"),
        < Month => seconds / Day + Global.GetTip("T_F_H_10531"),
        _ => Global.GetTip("U_M_L_11108"),
    };

    private static string ToneOf(int title) => title switch
    {
        GuildUtil.Leader => "label-red",
        GuildUtil.Deputy => "label-gold",
        GuildUtil.Elder => "label-purple",
        GuildUtil.Veteran => "label-blue",
        _ => "label-grey",
    };

    private void BgClick()
    {
        ShowPlayerAttribute_Click();
        Global.OpenCloseSound();
    }
}
