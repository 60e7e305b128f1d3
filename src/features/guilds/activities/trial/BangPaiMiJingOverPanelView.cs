using System.Collections;
using GuildActivity;
using LogicLibrary;

namespace Lantern;

/// <summary>The end of the guild's trial, or of the way to the pig's truffles. The player is led out when the time is up.</summary>
public sealed partial class BangPaiMiJingOverPanelView : CustomBehavior
{
    public const string panelName = "bangpaimijingoverpanel";
    public const string winEffName = "duijuejiesuan_shengli_effect";
    public const string failEffName = "duijuejiesuan_fail_effect";

    private const int OutOfMap = 10, BelowRanking = 2;

    private readonly EffectSet effects = new();

    public int cutDownTime { get; private set; }

    public int nWinFlag { get; private set; }

    private static BangPaiActivityPanelLogic Logic => ModelManager.Instance.Get<BangPaiActivityPanelLogic>();

    public override void Init(object? param) => ShowPanelInfo(param);

    public void ShowPanelInfo(object? param)
    {
        switch (param)
        {
            case S_C_GuildSecretEndDisplay trial:
                Show(trial.nWinFlag, trial.nPassTime, Logic.GetGuildSecretPlaceCfgDB(1)?._outTime, ShowTongGuanWin);
                break;
            case RaisePigs.S_C_CopyDisplay pig:
                Show(pig.nWinFlag, pig.nPassTime, Logic.GetRaisePigCopyDB(1)?._outTime, ShowTongGuanWin_RaisePigCopy);
                break;
        }
    }

    public void ShowTongGuanTime(int passTime) =>
        timeW_lbl.Text = Global.GetTip("TRIAL_TIME", TimeFormatHelper.TimeToDisplay(passTime / 3600, passTime % 3600 / 60, passTime % 60));

    public void ShowTongGuanWin() => ShowAwards(Logic.GetGuildSecretPlaceCfgDB(1)?._passAwards);

    /// <summary>What a pig of that quality finds.</summary>
    public void ShowTongGuanWin_RaisePigCopy()
    {
        var finds = Logic.GetRaisePigCopyDB(1)?._passAwards.Split('#').Select(entry => entry.Split('*'));
        ShowAwards(finds?.FirstOrDefault(entry => entry.Length > 1 && entry[0].QXToInt() == Logic.pigCopyQuality)?[1]);
    }

    public void LoadEffect(string effName) => effects.Play(effName, effectParent_tf);

    /// <summary>A ranking that stands open stays before it.</summary>
    public void SettingPanelLayer()
    {
        var ranking = Node.Parent.OrNull()?.Children.FirstOrDefault(panel => panel.Get<MiJingBossPanelView>());
        if (ranking.OrNull()?.Get<Panel>() is { Destroyed: false } before) Node.Need<Panel>().Depth = before.Depth - BelowRanking;
    }

    public void ClosePanel()
    {
        Global.mInterClient.OrNull()?.Fly("any", 0, 0, 1, "", OutOfMap);
        MsgDispatch.SendMsg("littleMap_LeaveMap", null, true);
        UIManager.GetInstance().Close(panelName);
    }

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>Panels stay open between maps that look the same, and this one would lead him out of the next as well.</summary>
    protected override void OnCreate() => this.Listen(InterProtocol.cNotifyMapLeave, () => UIManager.GetInstance().Close(panelName));

    protected override void OnFirstFrame() => SettingPanelLayer();

    private void Show(int won, int seconds, int? outTime, Action awards)
    {
        nWinFlag = won;
        win_go.SetActive(won > 0);
        fail_go.SetActive(won < 1);
        if (won > 0)
        {
            ShowTongGuanTime(seconds);
            awards();
        }
        LoadEffect(won > 0 ? winEffName : failEffName);
        if (outTime is { } time) StartRoutine(MoveTimeDown(cutDownTime = time));
    }

    private void ShowAwards(string? awards)
    {
        if (awards is null) return;
        ItemCell.Fill(getItemW_grid, AwardText.Read(awards));
        StartRoutine(PrizePop.Play(getItemW_grid.GetChildList()));
    }

    private IEnumerator MoveTimeDown(int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            leaveTimerF_lbl.Text = leaveTimerW_lbl.Text = Global.GetTip("TRIAL_LEAVE_IN", seconds);
            yield return DelayWaitCache.Delay_1;
        }
        ClosePanel();
    }

    private void BianQiangFClick()
    {
        PlaySound();
        SystemOpenUtil.OpenPanel(Functions.BecomeStronger);
    }

    private void LeaveClick()
    {
        PlaySound();
        ClosePanel();
    }
}
