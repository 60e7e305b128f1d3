using System.Collections;
using GuildDomainWar;

namespace Lantern;

/// <summary>How the battle for a city ended for the player. It takes him out of the battlefield.</summary>
public sealed partial class BattleFieldReportView : CustomBehavior
{
    public const string panelName = "battlefieldreport";

    private const int Won = 1, Terms = 1, Stay = 30, OutOfMap = 10;

    public S_C_SettlementPanel? panelData;
    public int time;

    private Routine? counting;

    public static bool IsShown { get; private set; }

    public override void Init(object? param)
    {
        if (param is not S_C_SettlementPanel end) return;
        panelData = end;
        SetData();
    }

    public void SetData()
    {
        var (end, won) = (panelData!, panelData!.nSuccFlag == Won);
        if (JsonDB.Get_mapinfoDB(end.sDomainId ?? "") is { } map)
        {
            var enemy = StringHelper.GetShortName(end.sEnemyGuildName) ?? "";
            battleResult_lbl.Text = Global.GetTip(won ? "LingDiZhan_1" : "LingDiZhan_2", map._mapname, enemy);
            shenliTex_tex.SetActive(won);
            zhanbaiTet_tex.SetActive(!won);
        }
        roleLevel_lbl.Text = My.Character.mLevel.ToString();
        roleHeadIcon_spr.SpriteName = Global.GetSelfHeadIconName();
        (mJiFenNum_lbl.Text, mrankNum_lbl.Text, rankNum_lbl.Text) = ($"{end.nPoint}", $"{end.nMyGuildRank}", $"{end.nRank}");
        FactionBattlePanelView.Instance.OrNull()?.ClosePanel();
        counting?.Stop();
        counting = StartRoutine(CountTime());
        SetAward();
    }

    /// <summary>Nothing for a city that nobody defended.</summary>
    public void SetAward()
    {
        var (terms, won) = (JsonDB.Get_GuildDomainWarPublicCfgDB(Terms), panelData!.nSuccFlag == Won);
        var undefended = won && string.IsNullOrEmpty(panelData.sEnemyGuildName);
        var awards = undefended ? null : won ? terms?._win_awards : terms?._failed_awards;
        ItemCell.Fill(award_tf, awards is null ? [] : Global.ParseAwardMsg(awards));
        award_sv.ResetPosition();
    }

    public IEnumerator CountTime()
    {
        for (time = Stay; time > 0; time--)
        {
            timerNum_lbl.Text = Global.GetTip("U_L_P_D_11772", time);
            yield return Engine.Wait.Seconds(1);
        }
        Close(true);
    }

    /// <param name="sendmsg">He leaves the battlefield as well.</param>
    public void Close(bool sendmsg)
    {
        if (sendmsg) Fly();
        Close();
    }

    public void Close() => UIManager.GetInstance().Close(panelName);

    public void Fly()
    {
        if (Global.GetMapID() != Maps.GuildLand) Global.mInterClient.OrNull()?.Fly("any", 0, 0, 1, "", OutOfMap);
    }

    protected override void OnCreate() => IsShown = true;

    protected override void OnDestroy() => IsShown = false;

    private void TuiChuBtnClick()
    {
        Global.OpenCloseSound();
        Close(true);
    }
}
