using GameActivity;

namespace Lantern;

/// <summary>The days of one of the great plans, inside <see cref="SuperInvestPanelData"/>.</summary>
public sealed partial class InvestDaysPanelView : CustomBehavior
{
    private readonly List<InvestmentAwardItemData> days = [];

    public override void Init(object? param)
    {
        if (param is not NotifyPanelInfo page) return;
        Rows.Fill(day_grid, day_pref, page.rewardInfo.Where(row => row.changeInfo is { nSubID: not Investing.Plan }), (cell, row, _) =>
        {
            cell.Name = (page.nInfo?.nID ?? 0).ToString();
            var day = cell.Need<InvestmentAwardItemData>();
            days.Add(day);
            day.InitData(row);
        });
        day_sv.ResetPosition();
    }

    protected override void OnCreate() => this.ListenRecord<NotifyActivityChange>(Investing.Window, Investing.RowChanged, change =>
    {
        foreach (var day in days) day.RefreshBtn(change);
    });
}
