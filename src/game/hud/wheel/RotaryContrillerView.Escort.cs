using DataLibrary;

namespace Lantern;

/// <summary>On a carriage there are no skills, but a way off and a whip; beside it a way on.</summary>
public sealed partial class RotaryContrillerView
{
    private const float Close = 3;
    private const float WhipSeconds = 1;

    public float addSpeedCDTime;
    public float addSpeedCDTotalTime = WhipSeconds;

    public void RefreshEscortCarStatus()
    {
        var status = Me?.escortCarStatus ?? 0;
        skill_go.SetActive(status != CartStatus.Driving);
        yabiao_go.SetActive(status == CartStatus.Driving);
        upEscortCar_go.SetActive(status == CartStatus.Beside);
    }

    public void UpEscortCarClick(object? param)
    {
        if (Me?.escortCarStatus != CartStatus.Beside || DisplayMap.mTarget is not { Destroyed: false, isOnMounting: false } player) return;
        if (ModelManager.Instance.Get<YabiaoTaskPanelViewData>().carPos is not { sMapId: { } map } place) return;
        if (map != Global.GetMapID()) UIManager.OpenPanel("yabiaoflypanel");
        else if (DisplayMap.CalPointDistance(player.GetTransformX(), player.GetTransformZ(), place.x, place.y) >= Close)
        {
            var cart = Global.GetGlobalConfig("EscortCarId");
            DisplayMap.CrossAutoFindRoad(map, place.x, place.y, cart, 1, FindCountryType.TargetCountry, false, false);
        }
        else GetOn(1);
    }

    public void DownEscortCarClick()
    {
        if (DisplayMap.mTarget is { Destroyed: false } player)
        {
            player.StopAutoMove();
            player.AttackTarget = null;
        }
        DisplayMap.mIsCrossAuto = false;
        GetOn(2);
    }

    public void AddSpeedClick()
    {
        if (addSpeedCDTime > 0) return;
        ToServer.EscortItem.SpeedEscortCarUp();
        addSpeedCDTime = addSpeedCDTotalTime;
    }

    private static void GetOn(int flag) => ToServer.EscortItem.GetOnOrOffEscortCar(new() { nFlag = flag });

    private void RunEscort()
    {
        if (addSpeedCDTime <= 0) return;
        addSpeedCDTime -= Clock.Delta;
        addSpeedCD_spr.FillAmount = Math.Max(0, addSpeedCDTime / addSpeedCDTotalTime);
    }
}
