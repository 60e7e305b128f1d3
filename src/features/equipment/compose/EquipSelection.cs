namespace Lantern;

/// <summary>What a piece is chosen for.</summary>
public enum SelectEquipType
{
    None = 0,
    Compose = 1,
}

/// <summary>Which pieces of the bag may serve as material.</summary>
/// <param name="needLevel">0 for any.</param>
/// <param name="hasSelectPos">Those that are chosen already.</param>
/// <param name="selfPos">The piece that the material is for.</param>
public sealed record EquipSelection(SelectEquipType SelectType, int quality, int needLevel, List<int> hasSelectPos, int selfPos)
{
    /// <summary>Scripts hand over a map with the same names, any of which may be missing.</summary>
    public static EquipSelection From(object param) => param as EquipSelection ?? new(
        (SelectEquipType)BusParam.Get<int>(param, nameof(SelectType)),
        BusParam.Get<int>(param, nameof(quality)),
        BusParam.Get<int>(param, nameof(needLevel)),
        BusParam.Get<List<int>>(param, nameof(hasSelectPos)) ?? [],
        BusParam.Get<int?>(param, nameof(selfPos)) ?? EquipPageView.NoPosition);

    public IEnumerable<InterItem> InBag() => My.Session.BagItemDic.Values
        .Where(item => item.mPosition != selfPos && !hasSelectPos.Contains(item.mPosition) && IsCanAddToMat(item));

    private bool IsCanAddToMat(InterItem item) => JsonDB.Get_itemdefDB(item.mTypeID) is { } row && SelectType switch
    {
        SelectEquipType.None => InterItemDef.IsEquip(item.mTypeID),
        SelectEquipType.Compose =>
            InterItemDef.IsEquipCanCompose(item.mTypeID) && row._quality == quality && (needLevel == 0 || row._need_level == needLevel),
        _ => false,
    };
}
