/*
 * Fills two grids and one single cell with items. The first grid samples the whole item table, the
 * second shows one captioned cell for each way of setting up UtilItemParam, and the last cell is
 * shown at a tenth of its size.
 */
using System.Numerics;
using InterMsg;

namespace Lantern;

/// <summary>Item cells in the ways in which panels ask for them.</summary>
public sealed partial class ItemsSheetView : CustomBehavior
{
    private const int Sword = 20001;
    private const int Fang = 1201;

    public override void Init(object? param)
    {
        PopupFrame.Around(this, "Item cells", 1000, 580);
        var things = JsonDB.itemdefDBDict.Values.OrderBy(row => row._quality).ThenBy(row => row._item_id).ToArray();
        // Takes 33 evenly spaced rows of the table sorted by quality: with 100 rows, the indexes
        // 3, 6 and so on to 99, the last. Fewer than 34 rows bring repeats. Amounts grow from 1 to
        // about 5.4 million, so short and long numbers both appear.
        ItemCell.Fill(things_grid, Enumerable.Range(1, 33).Select(i => new CommonAwardInfo
        {
            typeId = things[i * (things.Length - 1) / 33]._item_id,
            num = (int)Math.Pow(1.6, i),
        }));
        var worn = new InterItem { mTypeID = Sword, mPosition = UtilEquipPos.Weapon, mItemFlags = 1, mUpgradeCount = 7 };
        var ways = new (string Caption, UtilItemParam Item)[]
        {
            ("worn", new() { mTypeID = Sword, mItem = worn }),
            ("better", InBag(30010, 9999)),
            ("worse", InBag(Sword, 1)),
            ("too high", InBag(20051, 0)),
            ("lacking", new() { mTypeID = Fang, mZipNum = 50, ShowNumInBag = true }),
            ("enough", new() { mTypeID = Fang, mZipNum = 5, ShowComparNum = true, mComparNum = 7 }),
            ("grey", new() { mTypeID = 1304, IsSetGrey = true }),
            ("empty", new()),
        };
        // Pairs cells with captions by position, so Fill must answer its cells in the order given.
        foreach (var (cell, way) in ItemCell.Fill(ways_grid, ways.Select(way => way.Item)).Zip(ways))
        {
            cell.itemName_lbl.Text = way.Caption;
            cell.itemName_lbl.Node.SetActive(true);
        }
        ItemCell.Show(popping_tf, new UtilItemParam { mTypeID = 1502, ShowItemName = true, mLocalScale = new Vector3(0.1f) });
    }

    private static UtilItemParam InBag(int type, long power) =>
        new() { mTypeID = type, IsBagItem = true, ShowTag = true, mItem = new InterItem { mTypeID = type, serverEquipCE = power } };
}
