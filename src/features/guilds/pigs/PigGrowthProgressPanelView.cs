/*
 * Shows a pig's stage, quality and growth and counts down to its next level. Data from opening or
 * from a message goes through RefreshPanelInfoShow, which sets cutDownTime. Between such answers
 * OnUpdate lowers that value locally through UpDate_Timer, and ShowTime writes it out.
 */
using LogicLibrary;
using RaisePigs;

namespace Lantern;

/// <summary>How large a guild's pig is, and when it will be larger.</summary>
public sealed partial class PigGrowthProgressPanelView : CustomBehavior
{
    public const string panelName = "piggrowthprogresspanel";
    public const string PigGrowthProgressPanel_RefreshShow = "PigGrowthProgressPanel_RefreshShow";

    private const int PigModel = 31012;

    /// <summary>
    /// Real seconds gathered since the countdown last moved.
    /// </summary>
    private float counttime;

    public int cutDownTime { get; private set; }

    public override void Init(object? param) => RefreshPanelInfoShow(param as S_C_PigGrowthProgress);

    public void RefreshPanelInfoShow(S_C_PigGrowthProgress? growth)
    {
        if (growth is null) return;
        var logic = ModelManager.Instance.Get<BangPaiActivityPanelLogic>();
        bangPaiName_lbl.Text = StringHelper.GetShortName(growth.sGuildName) ?? "";
        // Without a stage for this level and quality only the guild's name changes; the countdown
        // too keeps its former value.
        if (logic.GetGuildRaisePigsLevelAwardDB(growth.nPigLevel, growth.nPigQua) is not { } stage) return;
        curState_lbl.Text = stage._name;
        quality_lbl.Text = Global.GetTip("RaiseTip_Tip_10", stage._qualityColorDesc);
        var levels = logic.GetGuildRaisePigsPublicDB(1)?._needExp.Split('|') ?? [];
        // Pieces stand one per level, from level 1, with the goal second. Of three pieces, level 2
        // reads index 1 and level 5 is held at index 2. Level 0 finds no piece and ends here.
        if (levels.ElementAtOrDefault(Math.Min(growth.nPigLevel, levels.Length) - 1)?.Split(';') is not [_, var goal, ..]) return;
        growth_lbl.Text = Global.GetTip("RaiseTip_Tip_11", growth.nPigExp, goal);
        // Max avoids a division by zero, and the clamp keeps the bar at full when 150 of 100 is
        // reached.
        growth_spr.FillAmount = Math.Clamp((float)growth.nPigExp / Math.Max(1, goal.QXToInt()), 0, 1);
        cutDownTime = growth.nUpLevelCountdown;
        ShowTime();
    }

    public void UpDate_Timer()
    {
        counttime += Clock.RealDelta;
        if (counttime < 1) return;
        // A long frame of 3.2 seconds takes off 3 at once, and the count stops at 0.
        cutDownTime = Math.Max(0, cutDownTime - (int)counttime);
        counttime = 0;
        ShowTime();
    }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        PopupFrame.Around(this, Global.GetTip("RaiseTip_Tip_1"), 560, 400);
        this.Listen<S_C_PigGrowthProgress>(PigGrowthProgressPanel_RefreshShow, RefreshPanelInfoShow);
        ShowTime();
    }

    protected override void OnFirstFrame() =>
        UI3DModelMgr.Pool(pig_spr.Node).OrNull()?.LoadOtherModel(new PlayerSculptParam { instanceID = PigModel });

    protected override void OnUpdate() => UpDate_Timer();

    /// <summary>
    /// 3725 seconds split into 1, 2 and 5: hours, minutes, seconds.
    /// </summary>
    private void ShowTime() =>
        timer_lbl.Text = TimeFormatHelper.TimeToDisplay(cutDownTime / 3600, cutDownTime % 3600 / 60, cutDownTime % 60);

    private void ConfirmClick()
    {
        PlaySound();
        ClosePanel();
    }
}
