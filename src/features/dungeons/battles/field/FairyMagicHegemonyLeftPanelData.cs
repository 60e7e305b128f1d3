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

    private void ShowTeams(int red, int blue)
    {
        var (own, other) = Team == Red ? (red, blue) : (blue, red);
        Show(friendScore_sd, friendScore_lbl, own);
        Show(enemyScore_sd, enemyScore_lbl, other);
    }
}
