using DataLibrary;
using guildpack;

namespace Lantern;

/// <summary>Everybody in the player's guild.</summary>
public sealed partial class GuildMemberPanelView : Component
{
    private const int MembersHelp = 224, GuildList = 1284, Members = 1077;

    public string mUnionName = "";

    private SortedTable<GuildMember> table = null!;

    private Node[] Heads => [lv_go, office_go, week_go, now_go, history_go, online_go];

    public void GetmUnionMember()
    {
        dissolve_go.SetActive(My.Character.mGuildTitle == GuildUtil.Leader);
        if (My.Session.mGuildList.GetValueOrDefault(mUnionName) is not { mRealMembers: { } members } guild) return;
        ShowRoom(members.Count, guild.Member_Max);
        // Who is here comes first, then the officers.
        table.Show(members.Values.Select(entry => GuildMember.Of(entry, guild))
            .OrderBy(member => member.mLastTime)
            .ThenByDescending(member => member.mTitle)
            .ThenBy(member => member.weekDonation)
            .ThenBy(member => member.surplusDonation)
            .ThenBy(member => member.mHistoryDonation));
    }

    public void ShowGuild(S_C_GuildInfo? guild)
    {
        if (guild is null) return;
        (guild_lbl.Text, flag_lbl.Text) = (StringHelper.GetShortName(guild.sGuildName) ?? "", guild.nGuildFlag ?? "");
        rank_lbl.Text = Global.GetTip("GUILD_LEVEL_N", guild.nGuildLevel);
        if (JsonDB.Get_Guild_levelDB(guild.nGuildLevel) is { } level) flag_spr.SpriteName = level._flag;
        ShowRoom(guild.nMemberNum, guild.nMemberMaxNum);
    }

    /// <param name="type">0 level, 1 title, then contribution of the week, left and ever, 5 when he was seen.</param>
    public void ReGridMembers(int type)
    {
        if (Heads.ElementAtOrDefault(type) is { } head) table.Tap(head);
    }

    // What the heads do, for scripts

    public void GridMemberByLevel() => ReGridMembers(0);

    public void GridMemberByTitle() => ReGridMembers(1);

    public void GridMemberByWeek() => ReGridMembers(2);

    public void GridMemberByNow() => ReGridMembers(3);

    public void GridMemberByHistory() => ReGridMembers(4);

    public void GridMemberByOnLine() => ReGridMembers(5);

    public void LvClick() => GridMemberByLevel();

    public void OfficeClick() => GridMemberByTitle();

    public void WeekClick() => GridMemberByWeek();

    public void NowClick() => GridMemberByNow();

    public void HistoryClick() => GridMemberByHistory();

    public void OnlineClick() => GridMemberByOnLine();

    public void OnClickLeave() => Confirm.Show(new TipParam
    {
        Title = Global.GetTip("G_LEAVE_T"),
        Text = Global.GetTip("G_LEAVE_TIP"),
        RCallBack = () => Global.mInterClient.OrNull()?.LeaveGuild(),
    });

    public void OnDissolve() => Confirm.Show(new TipParam
    {
        Title = Global.GetTip("P&G_M_P&15"),
        Text = Global.GetTip("DISSOLVE_G_T"),
        RCallBack = ModelManager.Instance.Get<GuildSystemViewData>().Send_dissolveBtn,
    });

    public void OnClickApply() => UIManager.OpenPanel("applyjoinguildpanel");

    /// <param name="member">His title, name and role id.</param>
    public void OnClickAppoint(string member) => UIManager.OpenPanel("guildappointpanel", member);

    public void GuildStateChange(int state)
    {
        if (state != 0) return;
        UIManager.GetInstance().CloseAll("");
        SystemOpenUtil.OpenPanel(GuildList);
    }

    protected override void OnCreate()
    {
        table = new SortedTable<GuildMember>(FillRows)
            .Column(lv_go, member => member.mLevel)
            .Column(office_go, member => member.mTitle, greatestFirst: false)
            .Column(week_go, member => member.weekDonation)
            .Column(now_go, member => member.surplusDonation)
            .Column(history_go, member => member.mHistoryDonation)
            .Column(online_go, member => member.mLastTime);
        this.Listen(InterProtocol.cResListGuildMember, GetmUnionMember);
        this.Listen(GuildSystemViewData.GetGuildMemberEnd, GetmUnionMember);
        this.Listen<string>(GuildSystemViewData.Guild_OnClickAppoint, OnClickAppoint);
        this.Listen<S_C_GuildInfo?>(GuildSystemViewData.Guild_OpenInfo, ShowGuild);
        RedDot.Follow(this, redPoint_go, Members);
        ModelManager.Instance.Get<GuildSystemViewData>().Send_GuildInfo();
        mUnionName = My.Character.mGuildName;
        GetmUnionMember();
        if (mUnionName.Length > 0) My.Session.ListGuildMember(mUnionName, GuildSystemViewData.AllMembers);
    }

    private void FillRows(IReadOnlyList<GuildMember> rows) =>
        Rows.Fill<guildMemberItemView, GuildMember>(item_tf, guildMemberItem_pref, rows, (row, member) => row.SetInfo(member));

    protected override void OnDestroy()
    {
        foreach (var panel in (string[])["guildappointpanel", "guildjoinset", "applyjoinguildpanel"]) UIManager.GetInstance().Close(panel);
    }

    private void ShowRoom(int members, int most)
    {
        room_lbl.Text = $"{members}/{most}";
        room_bar.FillAmount = members / MathF.Max(1, most);
    }

    private void HelpClick() => Global.ShowHelp(MembersHelp);

    private void LeaveClick()
    {
        Global.OpenCloseSound();
        OnClickLeave();
    }

    private void DissolveClick()
    {
        Global.OpenCloseSound();
        OnDissolve();
    }

    private void ApplyClick()
    {
        Global.OpenCloseSound();
        OnClickApply();
    }
}
