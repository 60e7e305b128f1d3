using PeakednessFight;

namespace Lantern;

/// <summary>The scores of the peak fight.</summary>
public sealed partial class FairyMagicHegemonyLeftPanelData : SidesLeftView, ISidesLeftPanel<Msg_S2C_FieldInfo, Msg_S2C_UpdateTeamInfo>
{
    public void InitCamp(Msg_S2C_FieldInfo msg)
    {
        (maxPoint, Team) = (msg.nCreditMax, msg.nMyTeamId);
        ShowTeams(msg.nRedCredit, msg.nBlueCredit);
    }

    public void UpdateCamp(Msg_S2C_UpdateTeamInfo msg) => ShowTeams(msg.nRedCredit, msg.nBlueCredit);

    private void ShowTeams(int redCredit, int blueCredit)
    {
        var (red, blue) = ((Red, redCredit), (Blue, blueCredit));
        var (own, other) = Team == Red ? (red, blue) : (blue, red);
        Show(friendFlag_spr, friendScore_sd, friendScore_lbl, own);
        Show(enemyFlag_spr, enemyScore_sd, enemyScore_lbl, other);
    }
}
