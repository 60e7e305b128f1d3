using Lantern;

namespace LogicLibrary;

/// <summary>The mark in the corner: better or worse than what is worn, or not for this character.</summary>
public sealed partial class PubItemInitLogic
{
    private const string Better = "img_jiantou3";
    private const string Worse = "img_jiantou4";
    private const string Forbidden = "img_jinzhi";
    private const string Equal = "";

    public void RefreshTag()
    {
        if (!pubItemInit || mParam is not { } param) return;
        SetTag(Equal);
        if (param.IsBagItem) ShowBagTag(param);
        if (param.ShowTag) ShowTag(param.mTypeID, param.TargetPos, Shown);
    }

    public void ShowBagTag(UtilItemParam? param) => SetTag(TagOf(mParam?.mTypeID ?? 0, Shown));

    /// <summary>Leaves the mark as it is when there is nothing to compare with.</summary>
    public void ShowTag(int typeId, int targetPos, InterItem? item)
    {
        if (Me is not null && JsonDB.Get_itemdefDB(typeId) is { } row && GeneralTag(row, targetPos, item) is { } tag) SetTag(tag);
    }

    /// <summary>The name of the picture on a cell of bag or depot; empty for none.</summary>
    public static string TagOf(int typeId, InterItem? item, bool godPowerByPhase = false) =>
        Me is not null && item is not null && JsonDB.Get_itemdefDB(typeId) is { } row ? BagTag(row, item, godPowerByPhase) : Equal;

    private void SetTag(string tag)
    {
        pubItemInit!.tag_spr.SpriteName = tag;
        pubItemInit.tag_spr.Node.SetActive(tag.Length > 0);
    }

    /// <summary>Against whatever is worn in its place.</summary>
    private static string BagTag(itemdefDB row, InterItem item, bool godPowerByPhase)
    {
        var type = row._item_id;
        if (type is >= 160001 and <= 169999) return Equal;
        if (IsKept(item) && !IsUsable(row)) return Forbidden;
        if (!InterItemDef.IsEquip(type)) return Equal;
        var spirit = InterItemDef.IsSpiritEquip(type);
        if (spirit && Me!.mRebornLevel < row._need_param) return Equal;
        if (Own(spirit ? InterItemDef.GetSpiritEquipPosition(type) : InterItemDef.WornPlaceOf(type)) is not { } worn) return Better;
        if (JsonDB.Get_itemdefDB(worn.mTypeID) is not { } wornRow) return spirit ? Equal : Better;
        if (spirit) return Compare((row._quality, type), (wornRow._quality, wornRow._item_id));
        if (!InterItemDef.IsGodPowerEquip(type)) return Compare(PowerOf(item, row), PowerOf(worn, wornRow));
        return godPowerByPhase ? Compare(row._phase, wornRow._phase) : Compare(item.mComat_effectiveness, worn.mComat_effectiveness);
    }

    /// <summary>Against the piece in a place that the panel names; none when there is nothing to compare it with.</summary>
    private static string? GeneralTag(itemdefDB row, int targetPos, InterItem? item)
    {
        if (InterItemDef.IsFourSystemEquip(row._item_id)) return item is null ? Equal : GrowthTag(row);
        if (item is { mDuration: <= 0, mDuraMax: > 0 } || !IsUsable(row)) return Forbidden;
        if (!InterItemDef.IsEquip(row._item_id)) return Equal;
        if (Own(targetPos) is not { } worn || JsonDB.Get_itemdefDB(worn.mTypeID) is not { } wornRow) return null;
        return Compare(
            (row._combat_effectiveness, (item ?? worn).mComat_effectiveness), (wornRow._combat_effectiveness, worn.mComat_effectiveness));
    }

    /// <summary>What a growth system wears asks for a level of that system.</summary>
    private static string GrowthTag(itemdefDB row)
    {
        if (Me!.mPlayerSystemLevelDic.GetValueOrDefault(InterItemDef.GrowthSystemOf(row._item_id)) < row._need_param) return Forbidden;
        return Own(-row._sub_type) is not { } worn || JsonDB.Get_itemdefDB(worn.mTypeID)?._phase < row._phase ? Better : Equal;
    }

    private static bool IsUsable(itemdefDB row) =>
        (row._need_job == 0 || row._need_job == Me!.mJob) && EquipUtil.IsEnoughLevelToAuction(row);

    private static bool IsKept(InterItem item) =>
        InterItemDef.IsBagPos(item.mPosition) || InterItemDef.IsDepotPos(item.mPosition) || InterItemDef.IsTreasureDepotPos(item.mPosition);

    private static string Compare<T>(T own, T worn) where T : IComparable<T> =>
        own.CompareTo(worn) switch { > 0 => Better, < 0 => Worse, _ => Equal };

    /// <summary>What the server says of this piece, else what its kind is worth.</summary>
    private static long PowerOf(InterItem item, itemdefDB row) => item.serverEquipCE >= 1 ? item.serverEquipCE : row._combat_effectiveness;
}
