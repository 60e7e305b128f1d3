using System.Collections;
using HelpSystem;
using LogicLibrary;

namespace Lantern;

/// <summary>One call for help: published for a price, running on a clock that money shortens, and then its reward.</summary>
public sealed partial class HelpTwoItemView : Component
{
    private const int Free = 0, Running = 1, Finished = 2, None = 3;
    private const int Common = 1, Silver = 2, Gold = 3;

    /// <summary>Seconds between two turns of the light.</summary>
    private const int timerEffect = 2;

    public Sprite button_spr = null!;

    private float addtimer;
    private int countdown, limittime = 1800;
    private bool isShowEffect;
    private Routine? running;

    public Colour Comm_color;

    public Colour Silver_color;

    public Colour Gold_color;

    public int itemType { get; private set; }

    public int itemState { get; private set; }

    public int expendMoneyNum { get; private set; } = 100;

    /// <summary>How many are left to publish.</summary>
    public int GetNum { get; private set; } = 10;

    public xuanShangInfo? itemData { get; private set; }

    public int lefttime { get; private set; }

    private helpSystemXSCfgDB? Row => JsonDB.Get_helpSystemXSCfgDB(itemType);

    internal static void LacksSilver()
    {
        Global.Alert(Global.GetTip("ASSIST_LACKS_SILVER"));
        Global.ShowItemTips(Money.Silver);
    }

    public void Init(xuanShangInfo record)
    {
        (itemData, itemType, itemState, GetNum) = (record, record.xuanShangId, record.xuanShangState, record.nPublishNum);
        if (GetNum < 1) itemState = None;
        Redraw(record);
    }

    public void UpdateData(xuanShangInfo? record)
    {
        if (record is null || record.xuanShangId != itemData?.xuanShangId) return;
        if (record is { nCountdown: < 1, xuanShangState: Finished, getExp: 0 }) ToServer.HelpSystem.AssistancePanel();
        Init(record);
    }

    public IEnumerator UpDate_Time()
    {
        var counttime = 0f;
        lefttime = limittime;
        while (lefttime >= 0)
        {
            counttime += Clock.RealDelta;
            var elapsed = (int)counttime;
            if (elapsed > limittime)
            {
                lefttime = 0;
                yield break;
            }
            lefttime = limittime - elapsed;
            ShowTime(TimeFormatHelper.TimeToDisplay(lefttime / 3600, lefttime / 60 % 60, lefttime % 60, true, true, true));
            preValue_spr.FillAmount = countdown > 0 ? 1 - (float)lefttime / countdown : 1;
            ShowPrice(Global.GetGlobalConfig("HELP_MIA_COMPLETE").QXToInt() * Units(lefttime));
            if (lefttime == 0)
            {
                ToServer.HelpSystem.AssistancePanel();
                yield return null;
            }
            yield return null;
        }
    }

    protected override void OnCreate()
    {
        this.Listen<xuanShangInfo>(HelpUpgradeLogic.XuanShangItemUpdateData, UpdateData);
        Global.LoadEffect("zhuli_saoguang_effect", sweep_spr);
    }

    protected override void OnUpdate()
    {
        if (!isShowEffect) return;
        addtimer += Clock.RealDelta;
        if (addtimer < timerEffect) return;
        addtimer = 0;
        Effect_go.SetActive(!Effect_go.ActiveSelf);
    }

    /// <summary>None without an amount; then the last price stands.</summary>
    private static CellPair? Price(string? cell) => CellPair.WholeOf(cell) is [var price, ..] ? price : null;

    private int Units(int seconds) => Row is { _second: > 0 } row ? (seconds + row._second - 1) / row._second : 0;

    private void Redraw(xuanShangInfo record)
    {
        ShowKind();
        if (Price(Row?._publish_consumeId) is var (coin, first))
        {
            var published = Row!._finish_num - GetNum;
            ShowPrice(first + Row._publish_step * published, coin);
        }
        targetLv_lbl.Text = Global.GetTip("Help_upgradeToLevel", Global.GetTotalLevelString(record.canLevel.QXToInt(), true, false, false));
        exp_lbl.Text = Global.GetTip("Help_upgradeGetExp", record.getExp);
        if (itemState is Free or Running or Finished or None) ShowState(record);
        haveNum_lbl.Text = Global.GetTip("HelpUpgrade_7", GetNum);
    }

    private void ShowKind()
    {
        if (itemType is not (Common or Silver or Gold)) return;
        (title_lbl.Text, title_lbl.Colour, targetBg_spr.SpriteName, targetIcon_spr.SpriteName) = itemType switch
        {
            Common => (Global.GetTip("HelpUpgrade_1"), Comm_color, "img_wupinlan3", "img_zhuli_zzicon_lan"),
            Silver => (Global.GetTip("HelpUpgrade_2"), Silver_color, "img_wupinlan4", "img_zhuli_zzicon_zi"),
            _ => (Global.GetTip("HelpUpgrade_3"), Gold_color, "img_wupinlan5", "img_zhuli_zzicon_cheng"),
        };
        targetIcon_spr.MakePixelPerfect();
        ShowCoin(itemType != Common);
    }

    private void ShowState(xuanShangInfo record)
    {
        var (isRunning, isFinished) = (itemState == Running, itemState == Finished);
        button_spr.SpriteName = isFinished ? "button-red" : "button-jade";
        Global.SetGrey(button_spr, itemState == None);
        jinDuTiao_go.SetActive(isRunning || isFinished);
        targetLv_lbl.Node.SetActive(!isRunning && !isFinished);
        isShowEffect = isFinished;
        Effect_go.SetActive(isFinished);
        redPoint_go.SetActive(isFinished);
        releaseTxt_lbl.Text = Global.GetTip(itemState switch
        {
            Running => "HelpUpgrade_6",
            Finished => "C_K_get_reward",
            _ => itemType == Common ? "HelpUpgrade_4" : "HelpUpgrade_5",
        });
        if (isFinished || itemState == None) ShowCoin(false);
        if (!isRunning) running?.Stop();
        if (isFinished)
        {
            preValue_spr.FillAmount = 1;
            ShowTime("00:00");
        }
        if (!isRunning) return;
        ShowCoin(true);
        (limittime, countdown) = (record.nCountdown, Row?._countdown ?? 0);
        if (Price(Row?._finish_consumeId) is var (coin, each)) ShowPrice(each * Units(limittime), coin);
        if (limittime <= 0) return;
        running?.Stop();
        running = StartRoutine(UpDate_Time());
    }

    private void ShowTime(string time) => surplusTime_lbl.Text = Global.GetTip("HelpUpgrade_9", time);

    private void ShowPrice(int price, int? coin = null)
    {
        expendMoneyNum = price;
        moneyNum_lbl.Text = price.ToString();
        if (coin is not null) Icon.Set(moneyIcon_spr, $"{coin}");
    }

    private void ShowCoin(bool shown)
    {
        moneyIcon_spr.Node.SetActive(shown);
        button_go.LocalPosition = button_go.LocalPosition with { Y = shown ? -15 : 0 };
    }

    private void ReleaseClick()
    {
        Global.OpenCloseSound();
        switch (itemState)
        {
            case Free when itemType == Silver && My.Character.mYinzi < expendMoneyNum: LacksSilver(); break;
            case Free when itemType is Common or Silver: Send(itemType == Silver ? "222" : "111"); break;
            case Free when itemType == Gold:
                Send("333");
                ToServer.HelpSystem.AssistancePanel();
                break;
            case Running: Send("444"); break;
            case Finished:
                LoggerHelper.Info($"领取奖励==={itemType}===={itemState + 1}");
                Send("555");
                ToServer.HelpSystem.AssistancePanel();
                break;
            case None: Global.Alert("HelpUpgrade_8", true); break;
        }
    }

    private void Send(string mark)
    {
        ToServer.HelpSystem.UseBountyButton(new() { xuanShangId = itemType, clickType = itemState + 1 });
        LoggerHelper.Debug("助力页面==" + mark);
    }
}
