using Lantern;

namespace DataLibrary;

// Whether the bag holds what would improve a piece.
public sealed partial class EquipUpgradeViewData
{
    private const int StonesWorthAPoint = 20;
    private const int PiecesToFuse = 3;

    private static IEnumerable<itemdefDB> BagRows => My.Session.BagItemDic.Values.Select(RowOf).OfType<itemdefDB>();

    /// <summary>A perfect stone that works at this level, or a good pile of the others that still do.</summary>
    public bool CheckHardenLv(int lv, int pos)
    {
        var (perfect, stones) = EquipUtil.IsDressedInHorse(pos)
            ? (pubDB?._MountHardenPerfectItem, MounthardenConsume)
            : (pubDB?._PlyHardenPerfectItem, hardenConsume);
        if (perfect?.Any(stone => stone._value_z <= lv && lv < stone._value_y && InterItemDef.GetItemNumInBag(stone._value_x) > 0) == true)
        {
            return true;
        }
        var tooPlain = lv switch { <= 6 => 0, <= 9 => 1, <= 12 => 2, _ => 3 };
        return stones.Skip(tooPlain).Sum(InterItemDef.GetItemNumInBag) >= StonesWorthAPoint;
    }

    private static itemdefDB? RowOf(InterItem item) => JsonDB.Get_itemdefDB(item.mTypeID);

    private static bool? CanLevelUp(InterItem item) => JsonDB.Get_EquipUpLevelDB(item.mTypeID) is { } step
        ? step._replaceEqpId != 0 && EquipRules.HasLevelFor(item.mTypeID, step)
            && step._upLevelConsume.All(cost => CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(cost._key, cost._value, false, false))
        : null;

    private static bool CanBeFused(InterItem item) => JsonDB.Get_EquipFusionDB(item.mTypeID) is not null;

    private static bool HasFusingMates(InterItem item) => RowOf(item) is { } main && My.Session.BagItemDic.Values.Count(other =>
        other.mPosition != item.mPosition && InterItemDef.IsEquipCanCompose(other.mTypeID) && RowOf(other) is { } row
        && row._quality == main._quality && (main._need_level == 0 || row._need_level == main._need_level)) >= PiecesToFuse;

    private bool CanHarden(InterItem item)
    {
        var place = hardenNodeDic.GetValueOrDefault(item.mPosition) ?? new();
        return CheckHardenLv(place.nLevel, item.mPosition)
            && JsonDB.Get_EquipHardenDB(GetHardenDBKey(place.nLevel, place.nProgress)) is { _nextId: > 0 };
    }

    private bool CanSign(InterItem item)
    {
        var signed = signatureNodeDic.TryGetValue(item.mPosition, out var node) ? JsonDB.Get_EquipSignatureDB(node.nSoulId) : null;
        return BagRows.Any(row => InterItemDef.IsSignatureSoulItem(row._item_id) && My.Character.mLevel >= row._need_level
            && JsonDB.Get_EquipSignatureDB(row._item_id) is { } soul && soul._eqpDressPos == item.mPosition
            && (signed is null || soul._soulPower > signed._soulPower));
    }

    /// <summary>A gem for an empty hole; when all are filled, a finer one or enough to raise one.</summary>
    private bool CanImproveGems(InterItem item)
    {
        if (genInfoList.Count == 0) genInfoList = EquipRules.GemKinds;
        var set = My.Character.mEquipGemInfoDic.GetValueOrDefault(item.mPosition)?.mGemItemIdList.Where(gem => gem != 0).ToList() ?? [];
        var loose = BagRows.Where(row => InterItemDef.IsGemStone(row._item_id));
        if (set.Count < EquipRules.OpenHoles(RowOf(item)?._quality ?? 0).Length)
        {
            return genInfoList.TryGetValue(item.mPosition, out var kinds) && loose.Any(gem => kinds.Contains(gem._sub_type));
        }
        return set.Exists(id =>
            JsonDB.Get_itemdefDB(id) is { } gem && loose.Any(other => other._sub_type == gem._sub_type && other._phase > gem._phase)
            || JsonDB.Get_AutoFusionDB(id) is { } fusion && InterItemDef.GetItemNumInBag(id) >= fusion._need_num);
    }
}
