using System.Globalization;
using GrabFlagWar;

namespace Lantern;

/// <summary>The scores of the flag war, and the way home with the flag.</summary>
public sealed partial class ThreeBoundaryDuelLeftPanelData : SidesLeftView, ISidesLeftPanel<Msg_S2C_FieldInfo, Msg_S2C_UpdateTeamInfo>
{
    /// <summary>The own camp.</summary>
    public string sBornMapId = "", sX = "", sY = "";

    protected override int TipLines => 2;

    public void InitCamp(Msg_S2C_FieldInfo msg)
    {
        (maxPoint, Team) = (msg.nCreditMax, msg.nMyTeamId);
        (sBornMapId, sX, sY) = (msg.sBornMapId ?? "", msg.sX ?? "", msg.sY ?? "");
        ShowTeams(msg.nRedCredit, msg.nBlueCredit, msg.nYellowCredit);
    }

    public void UpdateCamp(Msg_S2C_UpdateTeamInfo msg) => ShowTeams(msg.nRedCredit, msg.nBlueCredit, msg.nYellowCredit);

    public void GiveBackClick()
    {
        if (My.Character.ThreeBoundaryFlag != 1) Global.Alert(Global.GetTip("ThreeBoundarFlag"));
        else DisplayMap.CrossAutoFindRoad(sBornMapId, Read(sX), Read(sY), "", 1, FindCountryType.TargetCountry, false, false);
    }

    private static float Read(string number) =>
        float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : 0;

    private void ShowTeams(int redCredit, int blueCredit, int yellowCredit)
    {
        var (red, blue, yellow) = ((Red, redCredit), (Blue, blueCredit), (Yellow, yellowCredit));
        var (own, first, second) = Team switch { Red => (red, yellow, blue), Blue => (blue, red, yellow), _ => (yellow, red, blue) };
        Show(friendFlag_spr, friendScore_sd, friendScore_lbl, own);
        Show(enemyFirFlag_spr, enemyFirScore_sd, enemyFirScore_lbl, first);
        Show(enemySecFlag_spr, enemySecScore_sd, enemySecScore_lbl, second);
    }
}
