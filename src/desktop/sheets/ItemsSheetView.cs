using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>Item cells in the ways in which panels ask for them.</summary>
public sealed partial class ItemsSheetView : CustomBehavior
{
    private const int Sword = 20001;

    public override void Init(object? param)
    {
        var things = JsonDB.itemdefDBDict.Values.OrderBy(row => row._quality).ThenBy(row => row._item_id).ToArray();
        for (var i = 0; i < 24; i++) Show(i, new UtilItemParam { mTypeID = things[i * things.Length / 24]._item_id, mZipNum = i * i * 40 });
        Show(24, new UtilItemParam { mTypeID = Sword, ShowItemName = true });
        Show(25, new UtilItemParam { mTypeID = 1201, mZipNum = 5, ShowNumInBag = true, ShowItemName = true });
        Show(26, new UtilItemParam { mTypeID = 1201, mZipNum = 5, ShowComparNum = true, mComparNum = 7 });
        Show(27, new UtilItemParam { mTypeID = Sword, IsSetGrey = true });
        Show(28, new UtilItemParam());
    }

    private void Show(int place, UtilItemParam item)
    {
        item.mParent = cells_go;
        item.mLocalPos = new Vector3(place % 8 * 100 - 350, 180 - place / 8 * 110, 0);
        UIMsgReceive.instance.OrNull()?.CreatPubItem(item);
    }
}
