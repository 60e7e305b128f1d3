using System.Collections;
using DataLibrary;
using UpLevelTurntable;

namespace Lantern;

/// <summary>The level wheel: twelve prizes, turned for the points that levels bring.</summary>
public sealed partial class UpGradeLotteryPanelView : Component
{
    private const int HelpText = 250, LinesInSight = 12;
    private const float Middle = -15, SpinSeconds = 1.5f;

    public Routine? co;
    public UpLevelTurntableDB? DB;
    public string[] pondArr = [];
    public int stageLoopCount = 2;
    public bool isPlayIng;
    public ScrollBar m_ScrollBar = null!;

    private PointerWheel wheel = null!;

    /// <summary>Where the arrow is going, or went last.</summary>
    private int stop;

    private static UpgradeLotteryViewData Hub => ModelManager.Instance.Get<UpgradeLotteryViewData>();

    public void CreateAward()
    {
        foreach (var (i, prize) in pondArr.Index())
        {
            if (i >= award_tf.Children.Count || PrizeOf(prize) is not { } won) continue;
            ItemCell.Show(award_tf.Children[i], new UtilItemParam { mTypeID = won.Item, mZipNum = won.Count, mLocalScale = new(0.8f) });
        }
    }

    public void CreateLog(IReadOnlyList<LottryRecord> list)
    {
        foreach (var won in list)
        {
            var line = WinnerLines.Add(log_tf, logItem_lbl, logItem_lbl.Text);
            if (JsonDB.Get_itemdefDB(won.nItemID) is not { } row) continue;
            var colour = ColorFormatHelper.GetHexColorByQuality(row._quality, false, true);
            line.Text = $"[614435]{StringHelper.GetShortName(won.name)}{Global.GetTip("Get_W_T")}[-]{colour}{row._name}";
        }
        log_tf.Reposition();
        log_sv.ResetPosition();
    }

    public void Update_OpenInfo(S_C_PanelData? state)
    {
        if (state is null) return;
        ShowLeft(state.nBalance, state.nRemainCnt);
        if (state.recordList.Count > 0) CreateLog(state.recordList);
    }

    public void Result_LotteryLog(S_C_LottryResult? result)
    {
        if (result is null) return;
        // Whoever pressed twice before the first answer hears of both prizes.
        Motion.Kill(arrow_tf, complete: true);
        ShowLeft(result.nBalance, result.nRemainCnt);
        stop = result.nIndex;
        var turns = wheel.Spin(result.nIndex, () => AnimEnd(result.nIndex, result.recordList), atOnce: gou_go.ActiveSelf);
        isPlayIng = turns && wheel.IsTurning;
    }

    public void AnimEnd(int index, IReadOnlyList<LottryRecord> list)
    {
        if (list.Count > LinesInSight)
        {
            co?.Stop();
            co = StartRoutine(SetSv());
        }
        select_go.LocalAngles = arrow_tf.LocalAngles;
        select_go.SetActive(true);
        isPlayIng = false;
        TellPrize(index);
        CreateLog(list);
    }

    public IEnumerator SetSv()
    {
        yield return Wait.Seconds(0.1f);
        m_ScrollBar.Value = 1;
    }

    public void AddUIListeners()
    {
        close_go.OnClick(CloseClick);
        skipAnim_go.OnClick(SkipAnimClick);
        play_go.OnClick(PlayClick);
        help_go.OnClick(HelpClick);
    }

    /// <summary>They end with the panel.</summary>
    public void AddListeners()
    {
        this.Listen<S_C_PanelData?>(UpgradeLotteryViewData.Lottery_OpenInfo, Update_OpenInfo);
        this.Listen<S_C_LottryResult?>(UpgradeLotteryViewData.Lottery_ResultLog, Result_LotteryLog);
    }

    public void CloseClick()
    {
        UIManager.GetInstance().Close("upgradelotterypanel");
        PlaySound();
    }

    public void SkipAnimClick()
    {
        PlaySound();
        gou_go.SetActive(!gou_go.ActiveSelf);
    }

    public void PlayClick()
    {
        PlaySound();
        if (isPlayIng)
        {
            Global.Alert(Global.GetTip("H_T_P_L_10148"));
            return;
        }
        select_go.SetActive(false);
        Hub.Send_Lottery();
    }

    public void HelpClick()
    {
        Global.ShowHelp(HelpText);
        PlaySound();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        wheel = PointerWheel.On(arrow_tf, PointerWheel.Sectors(12, Middle));
        (wheel.Turns, wheel.Seconds) = (stageLoopCount + 1, SpinSeconds);
        wheel.Arrange(award_tf.Children, award_tf.Need<Widget>().Width / 2f);
        Global.LoadEffect("shengjijiangli_effect", eff_spr);
        m_ScrollBar = scrollBar_go.Need<ScrollBar>();
        select_go.SetActive(false);
        gou_go.SetActive(false);
        DB = JsonDB.Get_UpLevelTurntableDB(1);
        if (DB is not null)
        {
            pondArr = DB._pond.Split('|');
            onePrice_lbl.Text = Global.GetTip("ONE_P_TIP", DB._lotteryConsumePoint);
            CreateAward();
        }
        Hub.Send_OpenInfo();
        AddUIListeners();
        AddListeners();
    }

    protected override void OnFirstFrame() => dragBox_tf.OnDrag((_, by) => log_sv.Drag(by));

    /// <summary>Whoever closes the page before the arrow stands hears of his prize all the same.</summary>
    protected override void OnDestroy()
    {
        if (isPlayIng) TellPrize(stop);
    }

    private static (int Item, int Count)? PrizeOf(string? entry) =>
        entry?.Split(';') is [var item, var count, ..] ? (item.QXToInt(), count.QXToInt()) : null;

    private void TellPrize(int index)
    {
        if (PrizeOf(pondArr.ElementAtOrDefault(index)) is { } won) WinnerLines.Announce(won.Item, won.Count);
    }

    private void ShowLeft(int points, int draws)
    {
        have_lbl.Text = points.ToString();
        todayNum_lbl.Text = Global.GetTip("Xk_ZhaoMu_RemainTimesTip", draws);
    }
}
