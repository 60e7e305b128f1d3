namespace Lantern;

/// <summary>Flags on the border: whose they are, and when that may change.</summary>
public sealed partial class SceneHeadNameItemData
{
    public int flagsCountDownTime;
    private float flagsTimer;

    public void UpdateBorderFlagParam(UtilDomainFlagParam? flag)
    {
        var mine = flag is not null && (uint)flag.mSrcId == currentUserTempID;
        flagsCountDownTime = mine ? flag!.mRefreshTime : 0;
        ShowFlagTime();
        if (!mine) return;
        var guild = StringHelper.GetShortName(flag!.mGuildName) ?? "";
        Write(guildName_lbl, flag.mCapture < 1 ? guild : Global.GetTip("BorderFlagStateTips", guild, flag.mCapture), 0xFFFFFF);
        RecalculateHeadInfoRect();
    }

    public void UpdateFlagsRefreshTime()
    {
        if (flagsCountDownTime < 1) return;
        flagsTimer += Clock.Delta;
        if (flagsTimer < 1) return;
        flagsTimer = 0;
        flagsCountDownTime--;
        ShowFlagTime();
    }

    private void ShowFlagTime()
    {
        var runs = flagsCountDownTime > 0;
        timer_lbl.Node.SetActive(runs);
        if (!runs) return;
        var time = TimeFormatHelper.Second2DisplayNew(flagsCountDownTime, false, true, true);
        timer_lbl.Text = Global.GetTip("Flags_FreshTime_Tip", time);
    }
}
