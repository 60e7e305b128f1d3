using System.Collections;

namespace Lantern;

/// <summary>Company: a team, or help for whoever fell.</summary>
public sealed partial class LittleMapData
{
    private const int NextCallAfter = 15;
    private const int Quests = 997;

    /// <summary>Seconds until help can be called again.</summary>
    public int needHelpTime;
    public Routine? corNeedHelpCutTime;

    public void ClickMapTeamBtn()
    {
        PlaySound();
        if (Map is not { } map) return;
        if (map._show_teamBtn == 2) SystemOpenUtil.OpenPanel(Quests);
        else if (!map._special.Contains("cannotgroup")) SystemOpenUtil.OpenPanel(Functions.Team);
    }

    public void OnNeedHelpClick()
    {
        if (needHelpTime < 1) ToServer.DeadHelpSys.CallForHelpAfterDeath();
    }

    public void RefreshNeedHelpButton() => ShowNeedHelpIcon(CanShowHelpButton());

    public bool CanShowHelpButton() => JsonDB.Get_DeadHelpSysDB(1)?._can_help_map.Split('|').Contains(Global.GetMapID()) == true;

    public void ShowNeedHelpIcon(bool show) => mNeedHelp.SetActive(show);

    public void NeedHelpButtonCountDown()
    {
        needHelpTime = NextCallAfter;
        corNeedHelpCutTime?.Stop();
        corNeedHelpCutTime = (Global.uiMsgReceive ? (Component)Global.uiMsgReceive : this).StartRoutine(NeedHelpCutTime());
    }

    public IEnumerator NeedHelpCutTime()
    {
        for (; needHelpTime >= 1; needHelpTime--)
        {
            if (labelNeedHelpTime) labelNeedHelpTime.Text = needHelpTime.ToString();
            yield return Wait.RealSeconds(1);
        }
        if (labelNeedHelpTime) labelNeedHelpTime.Text = "";
    }

    /// <summary>The entry of the seven-day event, where the map leaves room for it.</summary>
    public void CheckShowSevenDayUI(bool show)
    {
        var open = SystemOpenUtil.CheckSystemOpen(Functions.SevenDays) && SystemOpenUtil.CheckUIDOpen(Functions.SevenDays.ToString());
        sevenDayFun_go.SetActive(show && open && Map is not { _needShowSevenFun: 0 });
    }
}
