/*
 * Hands the bag view this sheet's own grid and item parent before asking it for slots and pages,
 * has the depot's logic build its slots and pages too, then adds forty background cells numbered
 * from 0 to 39.
 */
using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

public sealed partial class BagPagesSheetView : CustomBehavior
{
    private const int Grounds = 40;

    public EquipBagView bag = null!;
    public EquipDepotView depot = null!;

    public override void Init(object? param)
    {
        (bag.itemBGGrid, bag.mItemTran) = (slots_grid, items_tf);
        bag.CreateSlot();
        bag.CreatePageItem();

        var pages = (EquipDepotLogic)depot.Logic!;
        pages.mLockParam[0] = 3;
        pages.CreateSlot();
        pages.CreatPageItem();

        var ground = Resources.Load<Node>("ItemPrefab/BagDepotItemBG")!;
        for (var position = 0; position < Grounds; position++)
        {
            Global.AddWidget<BagDepotItemBGData>(grounds_tf, ground)!.InitPos(position, false);
        }
    }
}
