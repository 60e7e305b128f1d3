using CommonSpace;
using copy_checkpoint;

namespace Lantern;

/// <summary>What seven sweeps of a stage gave, the third nothing.</summary>
public sealed partial class SweptSheetView : CustomBehavior
{
    public override void Init(object? param) =>
        UIManager.OpenPanel("sotrylinesweeppanel", Enumerable.Range(0, 7).Select(i => Sweep(i == 2 ? 0 : 2 + i)).ToList());

    private static SweepNode Sweep(int things)
    {
        int[] all = [6401, 11201, 3005, 1217, 3001, 3007, 3054, 4801];
        return new() { items = [.. all.Take(things).Select(item => new ItemNode { nItemID = item, nCount = 3 })] };
    }
}
