/*
 * Opens the pig's dialogue window and fills its grid with the two fodder items, 3 of each; the
 * window closes when this sheet is destroyed.
 */
using Lantern.Engine;

namespace Lantern;

public sealed partial class PigTalkSheetView : CustomBehavior
{
    private static readonly int[] Fodder = [5001, 5002];

    public override void Init(object? param)
    {
        UIManager.OpenPanel(RaisePigDialogueView.panelName);
        // The search can succeed only after the opening above.
        if (Ui.Root.GetBelow<RaisePigDialogueView>() is not { } talk) return;
        Rows.Fill<RPigTwoItemView, int>(
            talk.twoItem_grid, talk.RPigTwoItemPrefab, Fodder, (cell, item) => cell.InitShowInfo(new() { mTypeID = item, mZipNum = 3 }));
    }

    protected override void OnDestroy() => UIManager.GetInstance().Close(RaisePigDialogueView.panelName);
}
