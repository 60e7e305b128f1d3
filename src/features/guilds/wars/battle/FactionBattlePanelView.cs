using System.Collections;
using DataLibrary;
using GuildDomainWar;

namespace Lantern;

/// <summary>Points and kills in a battle for a city. It is there as long as the client runs, and shows itself inside a battle.</summary>
public sealed partial class FactionBattlePanelView : Component
{
    public const string BattleMap = "citywar";

    private const int Terms = 1, Longest = 1800;

    public static FactionBattlePanelView? Instance;

    public GuildDomainWarPublicCfgDB? db;

    /// <summary>The battle that he is in was decided.</summary>
    public bool isEnd;
    public int limittime = Longest;
    public float counttime;
    public int lefttime, hour, min, sec;

    public void SetData(S_C_DomainWarSceneData? news)
    {
        if (news is null) return;
        if (BattleFieldReportView.IsShown)
        {
            ControlShow.SetActive(false);
            return;
        }
        ControlShow.SetActive(true);
        enemyDelNum_lbl.Text = $"{news.nMyKillNum}";
        (mJiFen_lbl.Text, enemyJifen_lbl.Text) = ($"{news.nMyGuildPoint}", $"{news.nEnemyGuildPoint}");
        db ??= JsonDB.Get_GuildDomainWarPublicCfgDB(Terms);
        if (news.nMyGuildPoint >= db?._succPoint) ControlShow.SetActive(false);
    }

    public void SettlementPanel(S_C_SettlementPanel? end)
    {
        if (end is null) return;
        ControlShow.SetActive(false);
        isEnd = true;
        UIManager.OpenPanel(BattleFieldReportView.panelName, end);
    }

    /// <param name="param">True when a battle begins, false when he is out of it.</param>
    public void StartBattle(object? param)
    {
        if (param is not bool begins) return;
        limittime = Longest;
        if (begins)
        {
            isEnd = false;
            Likaibtn_go.SetActive(true);
        }
        ShowBattlePanel(begins);
    }

    public void ShowBattlePanel(bool show)
    {
        ControlShow.SetActive(show);
        StopRoutines();
        if (!show) return;
        SystemOpenUtil.ClosePanel(0);
        StartRoutine(UpDate_Time());
    }

    /// <summary>How long the way out is offered.</summary>
    public IEnumerator UpDate_Time()
    {
        for (counttime = 0; Likaibtn_go.ActiveSelf;)
        {
            counttime += Clock.Delta;
            lefttime = limittime - (int)counttime;
            if (lefttime >= 0)
            {
                (hour, min, sec) = (lefttime / 3600, lefttime % 3600 / 60, lefttime % 60);
                liKaitime_lbl.Text = TimeFormatHelper.TimeToDisplay(hour, min, sec);
            }
            if (lefttime <= 0) Likaibtn_go.SetActive(false);
            yield return null;
        }
    }

    /// <summary>Asks as everywhere, and the points stay for who stays.</summary>
    public void TuiChuBtn() => MsgDispatch.SendMsg("littleMap_ClickLeaveButton", null, true);

    public void PaiHangBtn() => UIManager.OpenPanel(FactionBattleRankingView.panelName);

    public void BackLogin() => ClosePanel();

    public void ClosePanel() => ControlShow.SetActive(false);

    protected override void OnCreate()
    {
        Instance = this;
        db = JsonDB.Get_GuildDomainWarPublicCfgDB(Terms);
        ControlShow.SetActive(false);
        this.Listen<S_C_DomainWarSceneData?>(BangPaiDuiZhanViewData.Guild_DomainWarData, SetData);
        this.Listen<S_C_SettlementPanel?>(BangPaiDuiZhanViewData.Guild_Settlement, SettlementPanel);
        this.Listen(InterProtocol.cNotifySessionClosed, BackLogin);
        this.Listen(LocalMsgType.DISCONNECT, ClosePanel);
        this.Listen("littleMap_LeaveMap", ClosePanel);
        this.Listen<object?>(InterProtocol.cNotifyFBCountDown, TakeTime);
        this.Listen(InterProtocol.cNotifyMapEnter, () => StartBattle(Global.GetMapID() == BattleMap));
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }

    /// <summary>Whoever comes late, or comes back, has less of the battle before him.</summary>
    private void TakeTime(object? clock)
    {
        if (Global.GetMapID() != BattleMap || BusParam.Get<int>(clock, "limittime") is not (> 0 and var left)) return;
        (limittime, counttime) = (left, 0);
    }
}
