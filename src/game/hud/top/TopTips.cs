using Lantern.Engine;

namespace Lantern;

/// <summary>A count-down of a dungeon or an event, and the warning of maps where players fight.</summary>
public sealed partial class TopTips : Component
{
    private const int Floor = 0;

    public void InitData(object? param)
    {
        var (kind, seconds) = (BusParam.Get<int>(param, "key"), BusParam.Get<int>(param, "second"));
        startIcon.SetActive(false);
        tip_lbl.Text = Global.GetTip("HUD_COUNTDOWN_" + kind, kind == Floor ? BusParam.Get<int>(param, "floor") : null);
        Countdown.Start(time_lbl, seconds, () => Node.SetActive(false));
    }

    public void ShowPKTip()
    {
        tip_lbl.Text = Global.GetTip("HUD_PK_WARNING");
        time_lbl.Text = "";
        After(5, () => Node.SetActive(false));
    }
}
