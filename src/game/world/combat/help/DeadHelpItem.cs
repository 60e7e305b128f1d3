/*
 * Shows one call for help in the panel's list, with the time left on its button. Init fills it and
 * is called again when the call changes; at the end of the countdown the panel's DeleteItem
 * removes it.
 */
using DeadHelpSysSpace;

namespace Lantern;

public sealed partial class DeadHelpItem : Component
{
    private DeadHelpPanel panel = null!;
    /// <summary>
    /// Key of the call in the panel's msgDic, not a place in the list.
    /// </summary>
    private int index;

    public int GetIndex() => index;

    public void Init(DeadHelpPanel panel, int index, HelpPlayerData data)
    {
        (this.panel, this.index) = (panel, index);
        spriteHead.SpriteName = Global.GetPlayerHeadIconName(data.nHeadIcon, data.nGender, data.nJob, false);
        spriteHeadKuang.SpriteName = Global.GetPlayerHeadIconBgName(data.nHeadBackgroundID);
        labelLevel.Text = Global.GetTotalLevelString(data.nLevel, false, false, false);
        labelWord.Text = data.strContent ?? "";
        // Both are Unix times in seconds: an end at 1000 and a now of 940 leave 60.
        AutoCutButtonText(data.nOsEndTime - TimerManager.GetUnixTimeStamp());
    }

    public void OnGo()
    {
        Global.OpenCloseSound();
        ToServer.DeadHelpSys.GoAndHelpCaller(index);
    }

    private void AutoCutButtonText(int time) =>
        Countdown.Start(labelButtonText, time, () => panel.DeleteItem(this), seconds => Global.GetTip("D_H_I_11307", seconds));
}
