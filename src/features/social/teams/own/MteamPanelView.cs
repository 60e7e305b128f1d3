namespace Lantern;

/// <summary>The player's own team on two pages: who is in it, and where it goes.</summary>
public sealed partial class MteamPanelView : CustomBehavior
{
    public S_C_Group_GET_SET_INFO? teamSet;

    /// <summary>Both pages begin at once: what the team was founded for must not wait for a tab.</summary>
    public override void Init(object? param)
    {
        ZhaoMu_obj.SetActive(true);
        recruit.Init(param);
        ShowPage(recruits: false);
    }

    public void MyTeamBtnClick() => ShowPage(recruits: false);

    public void ZhaoMuBtnClick() => ShowPage(recruits: true);

    public void GanuBiBtnClick() => QxMenuControllerView.Instance.OrNull()?.Close();

    public void SetTeamData()
    {
        PlaySound();
        if (!InterGroupMember.mIsCommder()) Global.Alert("mT_L_11047", true);
        else if (teamSet is not null) UIManager.OpenPanel(TeamSetData.panelName, teamSet);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<S_C_Group_GET_SET_INFO?>(InterProtocol.S_C_Group_GET_SET_INFO, settings => teamSet = settings);
        this.Listen(InterProtocol.S_C_Group_SET, () => My.Session.ReqGroupSet());
    }

    private void ShowPage(bool recruits)
    {
        MyTeam_obj.SetActive(!recruits);
        ZhaoMu_obj.SetActive(recruits);
        MyTeamBtn_on.SetActive(!recruits);
        ZhaoMuBtn_on.SetActive(recruits);
    }
}
