namespace Lantern;

/// <summary>Red points that follow from what the player has in his bag and on himself.</summary>
public static partial class RedPointTipsData
{
    private const int RefiningMaterial = 34;

    /// <summary>In the order in which they are looked through, each with its material for refining.</summary>
    private static readonly (int Place, int Material)[] WornPlaces =
    [
        (UtilEquipPos.Weapon, 2), (UtilEquipPos.Helmet, 4), (UtilEquipPos.Cloth, 3), (UtilEquipPos.Necklace, 6),
        (UtilEquipPos.Bracelet, 5), (UtilEquipPos.Belt, 7), (UtilEquipPos.LegProtection, 9), (UtilEquipPos.Shoe, 8),
    ];

    /// <summary>The player has a refining material for the piece, and the money.</summary>
    public static bool RefinePoint(InterItem? item)
    {
        if (item is null || Session is not { Destroyed: false } session) return false;
        var (material, me) = (SelectCaiLiaoType(item), session.mMainCharacter);
        return session.BagItemDic.Values.Any(thing => JsonDB.Get_itemdefDB(thing.mTypeID) is { _sub_type: RefiningMaterial } row
            && row._need_param == material && row._need_level <= me.mLevel && row._refine_price <= me.mGold);
    }

    public static int SelectCaiLiaoType(InterItem? item) => Array.Find(WornPlaces, place => place.Place == item?.mPosition).Material;

    /// <summary>The lowest of its blessings that can still be raised; <see cref="int.MaxValue"/> when none can.</summary>
    public static int getPrayLevel(InterItem? item, InterItemDef definition)
    {
        if (item is null || definition._DB is not { _polished: not 0, _pol_att_cnt: not 0 } row) return int.MaxValue;
        int[] blessings =
        [
            item.mWashPrayflags1, item.mWashPrayflags2, item.mWashPrayflags3,
            item.mWashPrayflags4, item.mWashPrayflags5, item.mWashPrayflags6,
        ];
        var levels = blessings.Take(row._pol_att_cnt).Select(blessing => blessing % 1000);
        return levels.Where(level => level < row._polished).DefaultIfEmpty(int.MaxValue).Min();
    }

    /// <summary>Something lies in the treasure store.</summary>
    public static bool BaoZangPoint() =>
        Session.OrNull()?.mMainCharacter.mItems.Keys.Any(InterItemDef.IsTreasureDepotPos) == true;

    public static bool couldDaZao() => new[] { 1, 2 }.Any(key =>
        JsonDB.Get_hjwq_make_configDB(key) is { } row && InterItemDef.GetItemNumInBag(row._need_item) >= row._need_num);

    public static PlayerSystemDef? GetPlayerSystemMattri(int id) => DisplayGround.playerSystemDefDic.GetValueOrDefault(id);

    public static int GetPlayerSyatemID(int type) => Session.OrNull()?.mMainCharacter.mPlayerSystemDic.GetValueOrDefault(type) ?? 0;

    /// <summary>None: the number has no such rule, or its rule finds nothing and leaves it to the server.</summary>
    private static bool? ByThings(int id, InterClient session) => id switch
    {
        1051 => AnyWorn(id, session, piece => ShengJiePoint(piece, 0)),
        1052 => AnyWorn(id, session, ShengPinPoint),
        1202 => AnyWorn(id, session, RefinePoint),
        1235 or 123505 when SystemOpenUtil.CheckUIDOpen(id.ToString()) => BetterForMount(id, session),
        1047 => HasMaterials(session),
        1301 => CanMerge(session),
        1126 or 1130 => false,
        _ => null,
    };

    private static bool? AnyWorn(int id, InterClient session, Predicate<InterItem> check)
    {
        if (!SystemOpenUtil.CheckUIDOpen(id.ToString())) return null;
        var worn = session.mMainCharacter.mItems;
        return WornPlaces.Any(place => worn.TryGetValue(place.Place, out var piece) && check(piece)) ? true : null;
    }

    /// <summary>The bag holds something better for the mount than what it wears.</summary>
    private static bool? BetterForMount(int id, InterClient session)
    {
        if (session.mRedPointDic.GetValueOrDefault(id) == 1) return true;
        if (ModelManager.Instance.Get<DataLibrary.MountBasePanelViewData>().mountInfo is null) return false;
        var worn = session.mMainCharacter.mItems;
        foreach (var item in session.BagItemDic.Values)
        {
            if (!InterItemDef.IsHorseEquip(item.mTypeID) || !EquipUtil.IsEnoughLevelToAuction(JsonDB.Get_itemdefDB(item.mTypeID))) continue;
            var place = InterItemDef.GetHorseEquipPosition(item.mTypeID);
            if (!worn.TryGetValue(place, out var piece) || Power(item) > Power(piece)) return true;
        }
        return null;

        static long Power(InterItem item) => item.serverEquipCE > 0 ? item.serverEquipCE : item.mComat_effectiveness;
    }

    private static bool HasMaterials(InterClient session)
    {
        var needed = ModelManager.Instance.Get<LogicLibrary.MaterialSystemLogic>().materialTypeId_NeedNum;
        return session.BagItemDic.Values.Any(item =>
            needed.TryGetValue(item.mTypeID, out var count) && InterItemDef.GetItemNumInBag(item.mTypeID) >= count);
    }

    /// <summary>Three pieces of a grade become one of the next; a piece may count for several ways to merge.</summary>
    private static bool CanMerge(InterClient session)
    {
        var merges = ModelManager.Instance.Get<LogicLibrary.MaterialSystemLogic>().mergeType_Condition.Values;
        var pieces = new Dictionary<int, int>();
        foreach (var item in session.BagItemDic.Values)
        {
            if (!InterItemDef.IsNormalEquip(item.mTypeID) || JsonDB.Get_itemdefDB(item.mTypeID) is not { } row) continue;
            var grade = row._phase * 100 + row._quality * 10 + item.mExcellentStar;
            var count = pieces[grade] = pieces.GetValueOrDefault(grade) + item.mZipNum * merges.Count(grades => grades.Contains(grade));
            if (count >= 3) return true;
        }
        return false;
    }
}
