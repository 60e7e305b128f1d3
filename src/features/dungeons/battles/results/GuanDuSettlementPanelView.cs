using System.Collections;
using PeakednessFight;

namespace Lantern;

/// <summary>The end of the peak fight: both teams, and what he has won. Then he leaves the field.</summary>
public sealed partial class GuanDuSettlementPanelView : CustomBehavior
{
    public const string panelName = "guandusettlementpanel";

    private const int FirstTeam = 1, OutOfMap = 10;

    public string VictoryTex = "word_shengliwenzi", FailTex = "word_shibaiwenzi";
    public List<FeiShenRankItemView> ourItems_list = [], enemyItems_list = [];
    public int ourKillNum, enemyKillNum;
    public Msg_S2C_EndInfo? endInfo;
    public List<RankRoleInfo> info_list = [];
    public bool EndType;
    public int panelType, time;
    public Routine? timeCoroutine;

    public override void Init(object? param)
    {
        panelType = BusParam.Get(param, "matchType")?.ToString().QXToInt() ?? 0;
        endInfo = BusParam.Get(param, "msg") as Msg_S2C_EndInfo;
        (EndType, info_list) = (endInfo?.bWin == true, endInfo?.rankList ?? []);
        CreatItem();
    }

    public void CreatItem()
    {
        foreach (var info in info_list)
        {
            var isOurs = info.nTeamId == FirstTeam;
            var (grid, rows) = isOurs ? (ourgrid_grid, ourItems_list) : (enemygrid_grid, enemyItems_list);
            if (isOurs) ourKillNum += info.nKillPlayerCount;
            else enemyKillNum += info.nKillPlayerCount;
            if (Global.AddWidget<FeiShenRankItemView>(grid.Node, RankItem_pref) is not { } row) continue;
            row.Node.SetActive(true);
            row.SetData(rows.Count + 1, info.playerName ?? "", info.nKillPlayerCount.ToString());
            if (info.playerName == My.Character.mName) row.ground_spr.SpriteName = "row-jade";
            rows.Add(row);
        }
        ourgrid_grid.Reposition();
        enemygrid_grid.Reposition();
        SetData();
        CreatAward();
        time = endInfo?.nLeftTime ?? 0;
        timeCoroutine?.Stop();
        timeCoroutine = StartRoutine(CountTime());
    }

    public void SetData()
    {
        enemyKillNum_lbl.Text = Global.GetTip("P&G_D_S_P&6", enemyKillNum);
        ourKillNum_lbl.Text = Global.GetTip("P&G_D_S_P&11", ourKillNum);
        CommonTexture.Change(endTexType_tex, EndType ? VictoryTex : FailTex);
        won_go.SetActive(EndType);
        lost_go.SetActive(!EndType);
    }

    public void CreatAward() => ItemCell.Fill(AwardGrid, Global.ParseAwardMsg(endInfo?.itemList ?? []));

    public IEnumerator CountTime()
    {
        do
        {
            timerNum_lbl.Text = Global.GetTip("U_L_P_D_11772", time);
            yield return DelayWaitCache.Delay_1;
        }
        while (--time > 0);
        Close(true);
    }

    public void Close(bool sendmsg)
    {
        UIManager.GetInstance().Close(panelName);
        if (sendmsg) Fly();
    }

    public void Fly()
    {
        if (Global.mInterClient is not { Destroyed: false } session || session.mMap.mMap_ID == Maps.GuildLand) return;
        session.Fly("any", 0, 0, 1, "", OutOfMap);
    }

    public void GuanBi_Click(Node? go) => Close(true);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => guanBi_go.OnClick(GuanBi_Click);
}
