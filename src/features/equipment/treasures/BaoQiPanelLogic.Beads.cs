using Lantern;
using TreasureWare;

namespace LogicLibrary;

// Which spirit beads fit where, and what they give.
public sealed partial class BaoQiPanelLogic
{
    private const int NoBead = -1;

    /// <summary>Nothing to do for a slot, a bead for an empty one, a better bead.</summary>
    private const int Settled = 0, Fillable = 1, Improvable = 2;

    /// <summary>The beads that each slot takes.</summary>
    private Dictionary<int, List<int>> allSpillBeadPos = [];

    private Dictionary<int, Dictionary<int, BqBeadData>> allBqBeadDatas = [];

    /// <summary>What each slot showed last: only another bead is loaded anew.</summary>
    private Dictionary<int, int> saveLastSpilitData = [];

    public void InitReadExcelData()
    {
        allSpillBeadPos = [];
        foreach (var entry in (GetTreasureWareCfgDB(1)?._spilitBead_pos ?? "").Split('|'))
        {
            if (entry.Split('_') is [var slot, var beads, ..] && int.TryParse(slot, out var id)) allSpillBeadPos[id] = Numbers(beads);
        }
        allBqBeadDatas = JsonDB.TreasureWareFusionDBDict.Values.ToDictionary(
            row => row._id, row => Numbers(row._gem).Distinct().ToDictionary(bead => bead, bead => ReadBead(row._id, bead)));
    }

    public List<int> GetPosSpilitBead(int posId) => allSpillBeadPos.GetValueOrDefault(posId) ?? [];

    /// <returns>1 when a bead could fill the empty slot, 2 when there is a better one, else 0.</returns>
    public int GetPosSpilitBeadResult(BqItemData? bqItem, int posId)
    {
        var held = GetPosSpilitBead(posId).Where(IsHeld);
        if (bqItem is null || PosIsHaveSpilitBead(bqItem, posId) is not (> 0 and var bead)) return held.Any() ? Fillable : Settled;
        return JsonDB.Get_itemdefDB(bead) is { } row && held.Any(other => Quality(other) > row._quality) ? Improvable : Settled;
    }

    /// <summary>The first beads come before there is a page for them.</summary>
    public bool IsCanSpilitOrBestQuality(BqItemData bqItem) => SystemOpenUtil.CheckUIDOpen($"{(int)BqPanelType.BaoQi_FuLing}")
        && bqItem.IsOwned && allSpillBeadPos.Keys.Any(slot => GetPosSpilitBeadResult(bqItem, slot) > Settled);

    public bool IsHaveBeadSpilit(BqItemData bqItem) => GetIsCanDeleteMosaics(bqItem).Count > 0;

    public int PosIsHaveSpilitBead(BqItemData bqItem, int posId) =>
        bqItem.dataItem.tSpiritList.Find(slot => slot.nPos == posId)?.nItemId ?? 0;

    public BqBeadData GetBqItemBeadData(int bqItemId, int bqItemBeadId) =>
        allBqBeadDatas.GetValueOrDefault(bqItemId)?.GetValueOrDefault(bqItemBeadId) ?? new();

    /// <summary>The quality of the set: that of its weakest bead, 0 while it is not complete, and -1 without any.</summary>
    public int GetCurSpilitQuality(BqItemData bqItem)
    {
        var beads = GetIsCanDeleteMosaics(bqItem);
        if (beads.Count == 0) return NoBead;
        return beads.Count < GetTreasureWareFusionDB(bqItem.nId)?._beadSpiritCount ? 0 : beads.Min(slot => Quality(slot.nItemId));
    }

    public int GetCurSpilitBeadNum(BqItemData bqItem, int quality) =>
        GetIsCanDeleteMosaics(bqItem).Count(slot => Quality(slot.nItemId) >= quality);

    /// <summary>For each slot the best bead at hand, where it is an improvement.</summary>
    public List<tspiritMosaic> GetTspiritMosaics(BqItemData bqItem)
    {
        var better = new List<tspiritMosaic>();
        foreach (var (slot, beads) in allSpillBeadPos)
        {
            var best = beads.Where(IsHeld).DefaultIfEmpty().MaxBy(Quality);
            var now = PosIsHaveSpilitBead(bqItem, slot);
            if (best > 0 && (now < 1 || Quality(best) > Quality(now))) better.Add(new() { nPos = slot, nItemId = best });
        }
        return better;
    }

    public List<tspiritMosaic> GetIsCanDeleteMosaics(BqItemData bqItem) => bqItem.dataItem.tSpiritList.FindAll(slot => slot.nItemId > 0);

    public bool SpilitBeadIsSame(int posId, int beadId) => saveLastSpilitData.TryGetValue(posId, out var last) && last == beadId;

    public void UpdatePosSpilitBeadData(int posId, int beadId) => saveLastSpilitData[posId] = beadId;

    /// <summary>This bead would improve the slot.</summary>
    public bool GetSelectBeadItemRpShowState(BqItemData? bqItem, int posId, int beadId)
    {
        if (!IsHeld(beadId)) return false;
        var now = bqItem is null ? 0 : PosIsHaveSpilitBead(bqItem, posId);
        return now < 1 || (JsonDB.Get_itemdefDB(now) is { } row && Quality(beadId) > row._quality);
    }

    private static bool IsHeld(int bead) => InterItemDef.GetItemNumInBag(bead) > 0;

    private static int Quality(int bead) => JsonDB.Get_itemdefDB(bead)?._quality ?? 0;

    private static List<int> Numbers(string cell) =>
        [.. cell.Split(';').Select(text => int.TryParse(text, out var number) ? number : 0).Where(number => number > 0)];

    private BqBeadData ReadBead(int treasure, int bead)
    {
        var data = new BqBeadData { bqItemId = treasure, beadId = bead };
        data.attrDataList.AddRange(Pairs(GetTreasureWareSpiritDB(treasure + bead * 100)?._attributes).Select(pair => new BqBeadAttrData
        {
            attrId = pair.Id, attrValue = pair.Value, baseValue = pair.Value, sortIndex = GetCharacter_AttributeDB(pair.Id)?._sort ?? 0,
        }));
        return data;
    }
}
