/*
 * Turns the rows of JsonDB into the static lookups that other classes read. SetDBGlobalDic runs a
 * list of steps in order, each in its own try block. Most steps empty their target and fill it
 * again, through Refill when the last row of a key wins or RefillFirst when the first does; Inner
 * serves the lookups with two levels of keys. The player systems are the exception: their objects
 * are kept and only given new rows.
 */
using System.Numerics;
using Lantern;

namespace InterSource;

public sealed partial class NetLoaderMaster
{
    /// <summary>
    /// Builds what many features look up from the tables. One table that cannot be used costs only its own lookup.
    /// </summary>
    public static void SetDBGlobalDic()
    {
        // The tables are read inside the lambdas and methods, not while this list is built, so an
        // error in reading one falls into the try block of its own step.
        Action[] steps =
        [
            () => DisplayGround.taskPublicDef = JsonDB.Get_taskpublicdefDB(1),
            SetPlayerSystems,
            SkillUtil.InitDBdata,
            SetWindowMenus,
            () => Refill(InterClient.mItemDesp2, JsonDB.itemdefDBDict,
                row => row.Value._item_id, row => new InterItemDef(row.Key, row.Value)),
            SetBuffs,
            SetModelPlaces,
            () => Refill(DisplayGround.tipsPanelDefDic, JsonDB.Tips_PanelDBDict,
                row => row.Key, row => new TipsPanelDef(row.Key, row.Value)),
            () => Refill(DisplayGround.plantPosDefDic, JsonDB.plant_posDBDict, row => row.Value._name.ToString(), row => row.Value),
            SetMonsterRoads,
            () => RefillFirst(InterClient.GodSkillDataDic, JsonDB.godSkill_appearanceDBDict.Values,
                row => row._type, row => new GodSkillData(row._name, row._avatar_id, row._icon, row._godskill_id)),
            () => Refill(InterClient.slaveAwakeDataByIdAndLvDic, JsonDB.slave_awakeDBDict.Values,
                row => $"{row._slave_id}_{row._level}", row => row),
            () => RefillFirst(InterClient.ItemPriceInShopDic, JsonDB.shop_itemDBDict.Values,
                row => row._itemid, row => [row._moneyid, row._price]),
            UtilPlayer3DHelper.InitDBData,
        ];
        foreach (var step in steps)
        {
            try
            {
                step();
            }
            catch (Exception error)
            {
                // The loop goes on with the next step. A lookup whose step broke off after
                // clearing keeps only the rows entered until then.
                LoggerHelper.Error($"{error.Message}   {error.StackTrace}");
            }
        }
    }

    /// <summary>The way to the monsters that are born at a place.</summary>
    public static List<Vector2> MakeMapPointList(fb_find_wayDB jd) => Global.GetPosVec(jd._mon_pos);

    private static void SetPlayerSystems()
    {
        // Both tables feed the same objects: a key found in both gets one PlayerSystemDef with
        // both rows set, and a key found in one of them still gets its object.
        foreach (var (key, row) in JsonDB.playersystem_lua_jsonDBDict) PlayerSystem(key).SetJsonData(row);
        foreach (var (key, row) in JsonDB.playersystem_attri_csv_jsonDBDict) PlayerSystem(key).SetPlayerSystemDef2(row);
    }

    /// <summary>These stay when the tables are read again, since others hold them.</summary>
    private static PlayerSystemDef PlayerSystem(int key)
    {
        if (DisplayGround.playerSystemDefDic.TryGetValue(key, out var known)) return known;
        return DisplayGround.playerSystemDefDic[key] = new PlayerSystemDef(key);
    }

    private static void SetWindowMenus()
    {
        DisplayGround.qxwindowPanelJsonDic.Clear();
        // Emptied together with the panel texts, because the loops below fill this list again from
        // the same table.
        SystemOpenUtil.ClearQxWindowPanelNameDic();
        QxWindow.cacheMenuDic.Clear();
        foreach (var row in JsonDB.qxwindow_panelDBDict.Values)
        {
            DisplayGround.qxwindowPanelJsonDic[row._json_key] = WindowText.Decode(row._json_value);
            SystemOpenUtil.SetSpecialQxWindowPanelNameDic(row._json_key, row._belong_id);
        }
        // What a window names as its tab counts more than the functions listed beside it.
        foreach (var name in DisplayGround.qxwindowPanelJsonDic.Keys) SystemOpenUtil.AddWindow(name);
        LoggerHelper.Debug("menu json 初始化完成----------------->>>>");
    }

    private static void SetBuffs()
    {
        const int Innate = 4;
        DisplayGround.InnateSkillsTypeList.Clear();
        DisplayGround.InnateSkillsDic.Clear();
        DisplayGround.buffsDic.Clear();
        foreach (var row in JsonDB.bufftriggerDBDict.Values)
        {
            // The key joins type and level, so each level of a buff has its own entry.
            var key = DisplayGround.bufftriggerKey(row._buff_type_id, row._buff_level);
            DisplayGround.buffsDic[key] = row;
            if (row._model_id != Innate) continue;
            DisplayGround.InnateSkillsDic[key] = row;
            // A type comes up once per level, but is listed once: rows for type 5 at levels 1, 2
            // and 3 give three entries in InnateSkillsDic and a single 5 here.
            if (!DisplayGround.InnateSkillsTypeList.Contains(row._buff_type_id)) DisplayGround.InnateSkillsTypeList.Add(row._buff_type_id);
        }
    }

    private static void SetModelPlaces()
    {
        DisplayGround.systemModelSettingDic.Clear();
        foreach (var row in JsonDB.ui_model_settingDBDict.Values)
        {
            // System first, then model; a later row with the same pair replaces the earlier one.
            Inner(DisplayGround.systemModelSettingDic, row._systemID)[row._modelID] = row;
        }
    }

    private static void SetMonsterRoads()
    {
        DisplayGround.mapFindMonsterDic.Clear();
        foreach (var row in JsonDB.fb_find_wayDBDict.Values)
        {
            // The two parts of the birth place make up the key within a map, so readers must build
            // theirs with GetMapFindMonsterKey too.
            var key = DisplayMap.GetMapFindMonsterKey(row._born_coord._key, row._born_coord._value);
            Inner(DisplayGround.mapFindMonsterDic, row._map_id)[key] = MakeMapPointList(row);
        }
    }

    private static Dictionary<TInner, TValue> Inner<TKey, TInner, TValue>(Dictionary<TKey, Dictionary<TInner, TValue>> table, TKey key)
        where TKey : notnull
        where TInner : notnull
    {
        // A missing inner table is created and stored in the outer one in the same step, so what
        // the caller writes into the result is found there later.
        if (!table.TryGetValue(key, out var inner)) table[key] = inner = [];
        return inner;
    }

    /// <summary>Of rows with the same key the last one counts.</summary>
    private static void Refill<TRow, TKey, TValue>(
        Dictionary<TKey, TValue> target, IEnumerable<TRow> rows, Func<TRow, TKey> key, Func<TRow, TValue> value)
        where TKey : notnull
    {
        // The dictionary itself stays and only its content changes, so whoever holds a reference
        // to it sees the new rows.
        target.Clear();
        foreach (var row in rows) target[key(row)] = value(row);
    }

    /// <summary>Of rows with the same key the first one counts.</summary>
    private static void RefillFirst<TRow, TKey, TValue>(
        Dictionary<TKey, TValue> target, IEnumerable<TRow> rows, Func<TRow, TKey> key, Func<TRow, TValue> value)
        where TKey : notnull
    {
        target.Clear();
        foreach (var row in rows)
        {
            // The value is built only for the row that counts. For shop prices this means that an
            // item listed at 10 and later at 8 keeps 10.
            if (!target.ContainsKey(key(row))) target[key(row)] = value(row);
        }
    }
}
