/*
 * Fills the washing board, its buttons and its costs with fixed sample values, and lets the
 * buttons switch the waiting roll on and off without a server.
 */
namespace Lantern;

/// <summary>The washing board with a roll that waits.</summary>
public sealed partial class WashingSheetView : CustomBehavior
{
    public WashBoard board = null!;
    public WashButtons buttons = null!;
    public MaterialChoice materials = null!;
    public MaterialCost pins = null!;

    public override void Init(object? param)
    {
        // The first action brings the roll back, the other two clear it.
        buttons.On(() => Show(true), () => Show(false), () => Show(false));
        materials.Show([(6601, 5), (6602, 1)]);
        pins.Show(6603, 99, autoBuy: true);
        Show(true);
    }

    private void Show(bool pending)
    {
        // Pending decides the temporary power alone; the list of rolled values is handed over
        // either way.
        board.Show(row_pref, new()
        {
            washDataList = [new(1, 60, 12, 1), new(6, 2, 2, 0), new(7, 3, 3, 0), new(13, 5, 5, 0)],
            washPower = 22,
            washDataTempList = [new(1, 60, 12, 1), new(4, 7, 7, 0), new(7, 9, 9, 0), new(13, 1, 1, 0)],
            washTempPower = pending ? 36 : 0,
        }, washable: true, same: false, showPendingLocks: true);
        buttons.ShowPending(pending);
    }
}
