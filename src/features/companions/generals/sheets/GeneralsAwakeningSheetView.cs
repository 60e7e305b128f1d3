/*
 * Fills three awakening cells with fixed data: a piece worn, one unworn that the bag may hold, and
 * one unworn of another item.
 */
using DataLibrary;

namespace Lantern;

public sealed partial class GeneralsAwakeningSheetView : CustomBehavior
{
    private const int Ration = 6401, Spark = 10012;

    public override void Init(object? param)
    {
        foreach (var (i, (cell, state, item)) in new[] { (worn, 1, Ration), (held, 0, Ration), (missing, 0, Spark) }.Index())
        {
            // Places count from 1, as 0 stands for no place.
            cell.SetData(i + 1);
            cell.SetEquipData(new(i + 1, state, item));
        }
    }
}
