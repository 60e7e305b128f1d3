using System.Collections;

namespace Lantern;

// The bag with a cell of its own for every item, for whoever gives it a grid and a holder.
public sealed partial class EquipBagView
{
    private const int CellsInFrame = 5;

    public readonly Dictionary<int, EQItemData> AllItemDataInBag = [];
    public readonly List<BagNullItemView> nullItemList = [];

    /// <summary>The cell of each position under the tab that is shown.</summary>
    private readonly Dictionary<int, int> IndexDic = [];
    private Routine? InitItem;

    public void CreateSlot()
    {
        CreateSlots(nullItemList, InterItemDef.BagSize());
        ShowLocks(nullItemList, CellLocks.OfBag);
    }

    public void CreatePageItem() => Restart(ref InitItem, InitItemList());

    public IEnumerator InitItemList()
    {
        if (!Global.mInterClient) yield break;
        SetIndexDic();
        yield return null;
        RemoveStale(AllItemDataInBag, My.Session.BagItemDic);
        yield return null;
        var positions = My.Session.BagItemDic.Keys.Order().ToArray();
        yield return null;
        for (var i = 0; i < positions.Length; i++)
        {
            CheckShowData(positions[i]);
            if (i > 0 && i % CellsInFrame == 0) yield return null;
        }
        ChangeBagNum();
    }

    public void SetIndexDic()
    {
        IndexDic.Clear();
        foreach (var (position, item) in My.Session.BagItemDic.OrderBy(place => place.Key))
        {
            if (Shows(mShowType, item.mTypeID)) IndexDic[position] = IndexDic.Count;
        }
    }

    public bool CheckShowData(int pos) =>
        ShowPageCell(AllItemDataInBag, pos, mShowType, IndexDic.GetValueOrDefault(pos, UtilItemParam.NoPosition));
}
