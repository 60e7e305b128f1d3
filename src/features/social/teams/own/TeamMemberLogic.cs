using Lantern;

namespace LogicLibrary;

public sealed class TeamMemberLogic
{
    private const int TeamList = 1182;
    private const int Leader = 1, Away = 1, Friend = 1;

    public TeamMemberData TeamMember = null!;

    /// <summary>Who stands here; none for a free place.</summary>
    public InterGroupMember? selfMember;

    public UI3DModel? ui3DModel;

    public void Awake(TeamMemberData host)
    {
        TeamMember = host;
        host.ListenToTeam(Refresh);
    }

    public void Start() => Refresh();

    public void Refresh()
    {
        var member = My.Session.mGroupMemberList.ElementAtOrDefault(TeamMember.mIndex);
        selfMember = member is null ? null : InterGroupMember.CopyTeamMember(member);
        TeamMember.emptyObj.SetActive(selfMember is null);
        TeamMember.roleObj.SetActive(selfMember is not null);
        if (selfMember is null)
        {
            if (ui3DModel) UI3DModelMgr.UnPool(ui3DModel);
            ui3DModel = null;
        }
        else Show(selfMember);
    }

    /// <summary>A free place is filled by inviting somebody.</summary>
    public void AddMember_Click()
    {
        Global.OpenCloseSound();
        UIManager.OpenPanel(TeamInvitorData.panelName);
    }

    public void Member_Click()
    {
        if (selfMember is null || selfMember.name == My.Character.mName) return;
        MsgDispatch.SendMsg("TeamMemberOperate_Show", new Dictionary<string, object> { ["type"] = 1, ["info"] = selfMember });
    }

    private void Show(InterGroupMember member)
    {
        var name = StringHelper.GetShortName(member.name) ?? "";
        TeamMember.NameLabel.Text = member.isFriend == Friend ? name + Global.GetTip("T_M_L_11058") : name;
        TeamMember.LevelLabel.Text = Global.GetTotalLevelString(member.level, true, false, false);
        var guild = StringHelper.GetShortName(member.guildName) ?? "";
        TeamMember.bangPaiName_label.Text = Global.GetTip("F_union") + (guild.Length > 0 ? guild : Global.GetTip("A_H_11413"));
        TeamMember.flagTip.Node.SetActive(member.type == Leader);
        TeamMember.stateTip.Node.SetActive(member.status == Away);
        TeamMember.power_lbl.Text = Global.GetTip("P&X_K_D_P&4") + member.compat;
        Global.SetGreyRecursively(TeamMember.PowerObj, member.status == Away);
        if (!ui3DModel) ui3DModel = UI3DModelMgr.Pool(TeamMember.ModeTran);
        ui3DModel!.LoadClothModel(new PlayerSculptParam
        {
            clothID = member.clothId, lWeaponID = member.weaponId, systemUId = TeamList, job = member.job, gender = member.sex,
            centerSprite = TeamMember.ModeTran.Get<Sprite>(),
        });
    }
}
