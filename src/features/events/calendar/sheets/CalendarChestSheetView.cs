using Lantern.Engine;

namespace Lantern;

public sealed partial class CalendarChestSheetView : Component
{
    private const int Chest = 4353;

    protected override void OnCreate()
    {
        SystemOpenUtil.OpenPanel(Functions.DailyPage);
        After(1, () =>
        {
            if (Ui.Root.GetBelow<DailyPanelDataView>(inactive: false) is not { } page) return;
            page.InitRewardPanel(Chest, 1, 1, "3");
            page.OpenRewardPanel();
        });
    }
}
