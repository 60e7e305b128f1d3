using System.Numerics;
using DataLibrary;

namespace Lantern;

// The slots, the pages of the bag, and what it means when a bead is dropped.
public sealed partial class DragonVienSystemPanelView
{
    private const int FirstSlot = 22900, BagSize = 200, showNum = 16;
    private const float FillDelay = 0.2f;

    public readonly List<dragonLairItemView> lairList = [];
    public readonly List<dragonBagItemView> bagItemList = [];
    public int pageNum = 1;
    public int maxPage = 1;

    /// <summary>Inlaid beads by kind.</summary>
    private readonly Dictionary<int, int> typeNumDic = [];

    /// <summary>The first slot without a bead; 0 when there is none.</summary>
    private int nullBeadPos;

    private DelayedCall? rebuilding, filling;

    private static bool Holds(Widget widget, Vector3 point) => widget.WorldCorners is [var low, _, var high, _]
        && point.X > low.X && point.X < high.X && point.Y > low.Y && point.Y < high.Y;

    /// <summary>All changes of a frame cause one rebuild. What a find brings is not shown before its result is closed.</summary>
    private void Process_Item_Change()
    {
        if (!DragonVienSystemViewData.isCanFind) return;
        rebuilding?.Cancel();
        rebuilding = After(0, Rebuild);
    }

    private void Rebuild()
    {
        RebuildBag();
        CreateLairItem();
    }

    /// <summary>A kind without a limit has none.</summary>
    private bool TakesMore(int type) => typeNumDic.GetValueOrDefault(type) < viewData.maxTypeNumDic.GetValueOrDefault(type, int.MaxValue);

    private void CreateLairItem()
    {
        typeNumDic.Clear();
        nullBeadPos = 0;
        var sum = new Dictionary<int, long>();
        foreach (var (i, opens) in CellPair.AllOf(viewData.miscDB?._hold_needLv ?? "").Take(lairItem_tf.ChildCount).Index())
        {
            if (i == lairList.Count) lairList.Add(Global.AddWidget<dragonLairItemView>(lairItem_tf.Children[i], dragonLairItem_pref)!);
            lairList[i].Node.QXShow();
            lairList[i].SetLock(opens.Amount, FirstSlot + i);
            if (!InterItemDef.GetEquipDragonBeadDic().TryGetValue(FirstSlot + i, out var bead))
            {
                if (nullBeadPos == 0) nullBeadPos = FirstSlot + i;
            }
            else if (Bead.Row(bead) is { } row)
            {
                lairList[i].SetPosItem(bead, row);
                typeNumDic[row._type] = typeNumDic.GetValueOrDefault(row._type) + 1;
                var gives = CellPair.Of(row._attributes);
                sum[gives.Id] = sum.GetValueOrDefault(gives.Id) + gives.Amount;
            }
        }
        var more = viewData.bagList.Exists(bead => Bead.Row(bead) is { } row && TakesMore(row._type));
        foreach (var slot in lairList) slot.SetCanEquip(more);
        AttributeLines.Fill(sum_grid, sum);
        AttributeLines.Fill(kinds_grid, viewData.maxTypeNumDic.Select(kind => KindLine(kind.Key, kind.Value)).ToList());
    }

    private AttributeLine KindLine(int type, int limit)
    {
        var sample = JsonDB.DragonBallCfgDBDict.FirstOrDefault(row => row.Value._type == type).Key;
        return new(JsonDB.Get_itemdefDB(BeadRows.ItemIn(sample))?._name ?? "", $"{typeNumDic.GetValueOrDefault(type)} / {limit}");
    }

    private void RebuildBag()
    {
        var beads = InterItemDef.GetDragonBeadDic().Values;
        bagNum_lbl.Text = $"{beads.Count}/{BagSize}";
        none_go.SetActive(beads.Count == 0);
        SetPage(beads.Count);
        viewData.bagList.Clear();
        viewData.bagList.AddRange(
            beads.OrderByDescending(Bead.Quality).ThenBy(bead => bead.mTypeID).ThenByDescending(bead => bead.mCreateTime));
        filling?.Cancel();
        filling = After(FillDelay, FillBag);
    }

    private void FillBag()
    {
        var showIndex = (pageNum - 1) * showNum;
        var shown = Math.Clamp(viewData.bagList.Count - showIndex, 0, showNum);
        while (bagItemList.Count < shown) bagItemList.Add(Global.AddWidget<dragonBagItemView>(item_tf, dragonBagItem_pref)!);
        foreach (var (k, cell) in bagItemList.Index())
        {
            cell.Node.SetActive(k < shown);
            if (k < shown) cell.DataConfig(showIndex + k);
        }
        item_tf.Get<Grid>()!.Reposition();
    }

    private void SetPage(int beads)
    {
        maxPage = Math.Max(1, (beads + showNum - 1) / showNum);
        pageNum = Math.Min(pageNum, maxPage);
        SetSelectPageNum();
    }

    /// <summary>Beyond the last number of the strip, the strip ends at the page that is shown.</summary>
    private void SetSelectPageNum()
    {
        var first = Math.Max(1, pageNum - bagNum_tf.ChildCount + 1);
        foreach (var (i, number) in bagNum_tf.Children.Index())
        {
            number.SetActive(i < maxPage);
            number.GetBelow<Label>()!.Text = (first + i).ToString();
        }
        bagNum_tf.Get<Grid>()!.Reposition();
        selectPage_tf.SetParent(bagNum_tf.Children[pageNum - first]);
        selectPage_tf.QXReset();
    }

    private void NextClick() => TurnTo(pageNum + 1);

    private void LastClick() => TurnTo(pageNum - 1);

    private void TurnTo(int page)
    {
        if (page < 1 || page > maxPage) return;
        pageNum = page;
        RebuildBag();
    }

    private void OnClickEquip(int position) => viewData.Send_HandleBead(Bead.Inlaying, position, nullBeadPos);

    private void BeadDragEnd(Dictionary<string, object> drop)
    {
        var (place, bead, type) = ((Vector3)drop["pos"], (InterItem)drop["info"], (int)drop["type"]);
        var fromBag = InterItemDef.IsDragonBeadType(bead.mPosition);
        if (fromBag && !TakesMore(type))
        {
            Global.Alert(Global.GetTip("UN_EQUIP_BEAD", typeNumDic.GetValueOrDefault(type)));
            return;
        }
        foreach (var slot in lairList.Where(slot => Holds(slot.Frame, place)))
        {
            if (slot.isLock) Global.Alert(Global.GetTip("P&T_B_P&10"));
            else viewData.Send_HandleBead(Bead.Inlaying, bead.mPosition, slot.mPosition);
        }
        if (!fromBag && Holds(bag_spr, place)) Bead.TakeOff(bead);
    }
}
