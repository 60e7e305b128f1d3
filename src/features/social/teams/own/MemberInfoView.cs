namespace Lantern;

/// <summary>A member of the player's team, or a free place that somebody can be invited to.</summary>
public sealed partial class MemberInfoView : Component
{
    private const int Leader = 1, Away = 1;

    public InterGroupMember memberData = new();
    public MyTeamPanelView? panelData;

    /// <summary>Nation and map, from <c>map#line</c>; empty for anything else.</summary>
    public static string GetRoleSite(string site) =>
        site.Split('#') is [var id, _] && JsonDB.Get_mapinfoDB(id) is { } map ? UtilGameHelper.NameWithNation(map) : "";

    public static string GetRoleContryIcon(int nation) => nation switch
    {
        1 => "img_weiicon",
        2 => "img_shuicon",
        3 => "img_wuicon",
        4 => "img_mangicon",
        _ => "",
    };

    public void Init(InterGroupMember member, MyTeamPanelView? panel)
    {
        (panelData, memberData) = (panel, InterGroupMember.CopyTeamMember(member));
        var taken = member.rollid >= 1;
        NoMemberItem.SetActive(!taken);
        MemberItem.SetActive(taken);
        if (!taken) return;
        roleName_lbl.Text = StringHelper.GetShortName(member.name) ?? "";
        powerNum_lbl.Text = Global.GetTip("P&X_K_D_P&4") + member.compat;
        roleJob_lbl.Text = Global.GetTip("R_M_P_2") + StringHelper.GetRoleJobName(member.job);
        roleLevel_lbl.Text = member.level.ToString();
        head.Show(member.headIconID, member.sex, member.job, member.frameID, member.status == Away);
        roleCountry_spr.SpriteName = Global.SetCardNationIcon(member.country);
        site_lbl.Text = GetRoleSite(member.site);
        site_lbl.Node.SetActive(site_lbl.Text.Length > 0);
        captainIcon_spr.Node.SetActive(member.type == Leader);
    }

    public void ClickAddMemberBtn() => UIManager.OpenPanel(TeamInvitorData.panelName);

    public void ClickMember()
    {
        if (memberData.name == My.Character.mName) return;
        MsgDispatch.SendMsg("TeamMemberOperate_Show", new Dictionary<string, object> { ["type"] = 1, ["info"] = memberData });
    }

    public void PlaySound() => Global.OpenCloseSound();
}
