using lxmk;

namespace Lantern;

/// <summary>The rift has closed: the scores, and what his place is paid. Then he is sent out.</summary>
public sealed partial class PanguAccountPanelData : CustomBehavior
{
    public const string panelName = "panguaccountpanel";

    private const int OutOfMap = 10;

    public AwardPanel? award;

    public override void Init(object? param) => award = param as AwardPanel;

    public void SetPanguRankList()
    {
        if (award is null) return;
        Rows.Fill(itemGrid_grid, panguAccountItem_pref, award.strName, (row, name, i) =>
            row.Get<PanguAccountItemData>()!.Init(i + 1, StringHelper.GetShortName(name) ?? "", award.nScore.ElementAtOrDefault(i), i));
        if (Global.AddWidget<PanguAccountItemData>(my_tf, panguAccountItem_pref) is not { } own) return;
        own.Node.SetActive(true);
        own.Init(award.nSelfRank, StringHelper.GetShortName(My.Character.mName) ?? "", award.nSelfScore, PanguAccountItemData.Own);
    }

    public void SetAward()
    {
        if (award is not { nSelfRank: var place }) return;
        var row = JsonDB.lieximoku_award_configDBDict.Values.FirstOrDefault(row => row._min_rank <= place && place <= row._max_rank);
        unpaid_go.SetActive(row is null);
        if (row is not null) ItemCell.Fill(awardGrid_grid, Global.ParseAwardMsg(row._awards_front));
    }

    public void SetLeave(int leaveTime) => StartRoutine(Leave(leaveTime));

    public void ExitClick() => Close();

    public void Close()
    {
        UIManager.GetInstance().Close(panelName);
        My.Session.Fly("any", 0, 0, 1, "", OutOfMap);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnFirstFrame()
    {
        SetPanguRankList();
        SetAward();
        SetLeave(award?.nCountDown ?? 0);
        new EffectSet().Play("tongyong_effect", effect_spr.Node);
    }

    private System.Collections.IEnumerator Leave(int seconds)
    {
        for (; seconds >= 0; seconds--)
        {
            countTime_lbl.Text = Global.GetTip("U_L_P_D_11774", seconds);
            yield return DelayWaitCache.Delay_1;
        }
        Close();
    }
}
