using System.Collections;
using Lantern;

namespace LogicLibrary;

/// <summary>How long the player may stay on a map.</summary>
public sealed partial class LittleMapLogic
{
    private const int AllDay = 999999999;
    private const int Hurry = 10;
    private const float Blink = 0.5f;

    public int limittime;
    public int lefttime;
    public int downtime;
    public int timeLeft;
    public Routine? CorUpDate_FBTime;

    private DateTimeOffset historyTime;

    public int GetLimitTime() => timeLeft;

    public int GetDownTime() => downtime;

    public void Process_FB_COUNT_DOWN(object? param)
    {
        limittime = timeLeft = BusParam.Get<int>(param, "limittime");
        if (timeLeft == AllDay) SetAllDayOpen();
        else Begin(timeLeft);
    }

    public void SetAllDayOpen()
    {
        CorUpDate_FBTime?.Stop();
        littleMap.fubenTime.Text = Global.GetTip("U_A_I_2");
        littleMap.fubenTime.Colour = ColorFormatHelper.NewGetPanelColor(NewPanelColor.white_light_1);
        littleMap.fubenTime.Node.SetActive(true);
        littleMap.SetLeaveBtnState(true);
    }

    public void SetUpDate_DFTime(object? param)
    {
        if (param is int seconds and > 0) littleMap.SetLeaveServerBtnState(false);
        else seconds = 0;
        Begin(seconds);
    }

    public void HideTime(object? param)
    {
        littleMap.SetLeaveBtnState(false);
        littleMap.fuBenTimeBg_go.SetActive(false);
        CorUpDate_FBTime?.Stop();
    }

    /// <summary>Hours only when there are some.</summary>
    public static string TimeText(int seconds) =>
        seconds >= 3600 ? $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}" : $"{seconds / 60:00}:{seconds % 60:00}";

    public IEnumerator UpDate_FBTime()
    {
        littleMap.SetLeaveBtnState(true);
        var label = littleMap.fubenTime;
        while (true)
        {
            downtime = (int)(Clock.Wall.GetUtcNow() - historyTime).TotalSeconds;
            lefttime = limittime - downtime;
            if (lefttime < 0) break;
            label.Text = TimeText(lefttime);
            label.Colour = ColorFormatHelper.NewGetPanelColor(lefttime < Hurry ? NewPanelColor.red_light_4 : NewPanelColor.white_light_1);
            label.Node.SetActive(true);
            if (lefttime == 0) CountDownEnd();
            if (lefttime < Hurry)
            {
                yield return Wait.Seconds(Blink);
                label.Node.SetActive(false);
            }
            yield return Wait.Seconds(lefttime < Hurry ? Blink : Blink / 2);
        }
        HideTime(null);
    }

    /// <summary>For scripts: the time is up.</summary>
    public void CountDownEnd() { }

    private void Begin(int seconds)
    {
        limittime = seconds;
        CorUpDate_FBTime?.Stop();
        if (seconds < 1)
        {
            littleMap.fuBenTimeBg_go.SetActive(false);
            return;
        }
        historyTime = Clock.Wall.GetUtcNow();
        CorUpDate_FBTime = littleMap.StartRoutine(UpDate_FBTime());
    }
}
