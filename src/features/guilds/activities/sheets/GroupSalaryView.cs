using Lantern.Engine;

namespace Lantern;

/// <summary>What somebody has earned for his guild.</summary>
public sealed class GroupSalary
{
    public int lastWeekly;
    public int mweelkContribution;
    public int weeklyRank;
    public int historyContribution;
    public int historyRank;

    /// <summary>1 once the wage is claimed.</summary>
    public int isGetAward;
}

/// <summary>An older page of the guild's wages. Scripts fill it and call <see cref="Init(object?)"/> again.</summary>
public sealed partial class GroupSalaryView : CustomBehavior
{
    private const int Help = 210;

    public readonly GroupSalary groupSalary = new();

    public override void Init(object? param)
    {
        myDrawNum_lbl.Text = "";
        weeklySunNum_lbl.Text = groupSalary.lastWeekly.ToString();
        weelkContributionNum_lbl.Text = groupSalary.mweelkContribution.ToString();
        weeklyRankNum_lbl.Text = groupSalary.weeklyRank.ToString();
        historyContributionNum_lbl.Text = groupSalary.historyContribution.ToString();
        historyRankNum_lbl.Text = groupSalary.historyRank.ToString();
        Global.SetGrey(liquBtn_spr, groupSalary.isGetAward == 1);
    }

    public void AddUIListeners()
    {
        lingqubtn_go.OnClick(LingquClick);
        WenHao_go.OnClick(WneHao);
    }

    public void WneHao() => Global.ShowHelp(Help);

    public void PlaySound() => Global.OpenCloseSound();

    // For scripts.

    public void LingquClick() { }

    public void GetData(object? param) { }

    public void AddListeners() { }

    public void RemoveListeners() { }

    protected override void OnCreate() => AddUIListeners();
}

/// <summary>The page with samples.</summary>
public sealed partial class SalarySheetView : CustomBehavior
{
    protected override void OnFirstFrame()
    {
        var salary = page.groupSalary;
        (salary.lastWeekly, salary.mweelkContribution, salary.weeklyRank) = (340, 558, 2);
        (salary.historyContribution, salary.historyRank) = (11160, 1);
        page.Init(null);
    }
}
