using System.Collections;

namespace Lantern;

/// <summary>For scripts: the end of the peak fight or the flag war as one table.</summary>
public sealed partial class MatchAccountPanelData : CustomBehavior
{
    public const string panelName = "matchaccountpanel";

    private const int PeakFight = 0, FlagWar = 1;

    public int matchType;
    public PeakednessFight.Msg_S2C_EndInfo? fairyMagicHegemonyMsg;
    public GrabFlagWar.Msg_S2C_EndInfo? threeBoundaryDuelMsg;

    public override void Init(object? param)
    {
        if (BusParam.Get(param, "matchType") is { } type) matchType = type.ToString().QXToInt();
        var msg = BusParam.Get(param, "msg");
        if (matchType == FlagWar) threeBoundaryDuelMsg = msg as GrabFlagWar.Msg_S2C_EndInfo;
        else if (matchType == PeakFight) fairyMagicHegemonyMsg = msg as PeakednessFight.Msg_S2C_EndInfo;
    }

    public void SetTitle(bool win) => CommonTexture.Change(title_txt, win ? "word_shengliwenzi" : "word_shibaiwenzi");

    public void SetAward(List<CommonAwardInfo> awardList) =>
        ItemCell.Fill(awardGrid_grid, awardList.Select(award =>
            new UtilItemParam { mTypeID = award.typeId, mZipNum = Math.Max(0, award.num) }));

    public void SetLeave(int leaveTime) => StartRoutine(LeaveCountDown(leaveTime));

    public IEnumerator LeaveCountDown(int time)
    {
        for (; time >= 0; time--)
        {
            exitTime_lbl.Text = Global.GetTip("U_L_P_D_11774", time);
            yield return DelayWaitCache.Delay_1;
        }
        Close();
    }

    public void ExitClick() => Close();

    public void Close()
    {
        MsgDispatch.SendMsg("leaveDianFeng");
        if (matchType == PeakFight) ToServer.peakedness_fight.TakeRewardsAndLeave(new());
        else ToServer.grab_flag_war.TakeRewardsAndLeave(new());
        UIManager.GetInstance().Close(panelName);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnFirstFrame()
    {
        if (matchType == FlagWar && threeBoundaryDuelMsg is { } war)
        {
            Fill(war.rankList.Select(row => new Row(row.playerName ?? "", row.nKillPlayerCount, row.nBeKilledPlayerCount, row.nCredit)),
                war.itemList, war.nLeftTime);
        }
        else if (matchType == PeakFight && fairyMagicHegemonyMsg is { } fight)
        {
            Fill(fight.rankList.Select(row => new Row(row.playerName ?? "", row.nKillPlayerCount, row.nBeKilledPlayerCount, row.nCredit)),
                fight.itemList, fight.nLeftTime);
        }
        new EffectSet().Play("tongyong_effect", effect_spr.Node);
    }

    private void Fill(IEnumerable<Row> ranking, List<CommonSpace.ItemNode> awards, int leaveTime)
    {
        var me = StringHelper.GetShortName(My.Character.mName);
        foreach (var (i, row) in ranking.Index())
        {
            Add(itemGrid_grid.Node, i + 1, row, false);
            if (StringHelper.GetShortName(row.Name) == me && Add(myItemTrans_tf, i + 1, row, true) is { } own) own.SetMineColor();
        }
        itemGrid_grid.Reposition();
        SetAward(Global.ParseAwardMsg(awards));
        SetLeave(leaveTime);
    }

    private MatchAccountItemData? Add(Node parent, int rank, Row row, bool isMyRank)
    {
        if (Global.AddWidget<MatchAccountItemData>(parent, matchAccountItem_pref) is not { } view) return null;
        view.Node.SetActive(true);
        view.Init(rank, row.Name, row.Kills, row.Falls, row.Score, isMyRank);
        return view;
    }

    private readonly record struct Row(string Name, int Kills, int Falls, int Score);
}
