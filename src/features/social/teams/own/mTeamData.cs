namespace Lantern;

/// <summary>What the team is for, and what its leader and its members can do about it.</summary>
public sealed partial class mTeamData() : TeamHost("mTeam")
{
    public void TeamSet_Click() => Tell(nameof(TeamSet_Click));

    public void LeaveTeam_Click() => Tell(nameof(LeaveTeam_Click));

    public void OneKeyTalk_Click() => Tell(nameof(OneKeyTalk_Click));

    public void ReqList_Click() => Tell(nameof(ReqList_Click));

    public void Order_Click() => Tell(nameof(Order_Click));

    public void StartFollow_Click() => Tell(nameof(StartFollow_Click));

    public void StopFollow_Click() => Tell(nameof(StopFollow_Click));

    public void Dissolve_Click() => Tell(nameof(Dissolve_Click));

    public void GoTo_Click() => Tell(nameof(GoTo_Click));

    protected override void OnEnable() => RecruitCall.Show(TalkBtn_spr, TalkButtonFont);
}
