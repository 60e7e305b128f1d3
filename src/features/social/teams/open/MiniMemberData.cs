namespace Lantern;

/// <summary>One member of the team on the main screen.</summary>
public sealed partial class MiniMemberData : Component
{
    private const int Leader = 1;

    public int mIndex;
    public InterGroupMember? selfMember;

    public static string CountryIcon(int nation) => Global.GetCountryIconName(nation);

    public void SetMemberData(InterGroupMember? member, int index)
    {
        mIndex = index;
        if (member is null) return;
        selfMember = member;
        name_lbl.Text = StringHelper.GetShortName(member.name) ?? "";
        level_lbl.Text = Global.GetTotalLevelString(member.level, true, false, false);
        ShowHPBar();
        jobIcon_spr.SpriteName = StringHelper.GetJobIcon(member.job);
        country_spr.SpriteName = CountryIcon(member.country);
        leader_go.SetActive(member.type == Leader);
        ShowState(member.status);
    }

    public void ShowHPBar() =>
        hp_spr.FillAmount = selfMember is { maxHp: > 0 } member ? Math.Clamp((float)((double)member.curHp / member.maxHp), 0, 1) : 0;

    /// <summary>For scripts: whoever is away or follows looks like the others.</summary>
    public void ShowState(int status) { }

    public void miniMember_Click()
    {
        if (selfMember is null) return;
        MsgDispatch.SendMsg("TeamMemberOperate_Show",
            new Dictionary<string, object> { ["type"] = 0, ["info"] = selfMember, ["miniMemberData"] = this });
        MsgDispatch.SendMsg("miniTeam_Select", selfMember);
    }

    public void GetCampNumber(int page) => My.Session.GetCampPage(page);

    protected override void OnCreate() => this.Listen<uint>(InterProtocol.S_C_ChangeName, S_C_ChangeName);

    /// <summary>The player has a new name, by which he is known in his team.</summary>
    private void S_C_ChangeName(uint id)
    {
        var me = My.Character;
        if (selfMember is null || selfMember.rollid != me.roleID || id != me.mID || My.Session.mMap.Ghost(id) is not { } ghost) return;
        selfMember.name = ghost.mName;
        SetMemberData(selfMember, mIndex);
    }
}
