/*
 * Answers questions about treasure places, monsters, NPCs and cave layers from the settings and
 * tables. Two answers are kept for later calls: the monsters' height effects in mPlantScaleDic and
 * the pig's id in monsterPigOnlyId.
 */
using System.Numerics;

namespace Lantern;

/// <summary>Lookups about what stands on the map.</summary>
public static partial class Global
{
    /// <summary>A place where a treasure may lie.</summary>
    public static Vector2 GetTreasureMapVec()
    {
        var places = GetPosVec(GetGlobalConfig("TreasureMapRandom_Pos"));
        if (places.Count > 0) return places[Chance.Source.Next(places.Count)];
        LoggerHelper.Error("TreasureMapRandom_Pos has no place.");
        return Vector2.Zero;
    }

    /// <summary>The height effect of a monster, 0 for none.</summary>
    public static int GetPlantIDByName(int plant_id)
    {
        if (!mGameMsgReceive) return JsonDB.Get_mondefDB(plant_id)?._tpeffect_type ?? 0;
        var known = mGameMsgReceive.mPlantScaleDic;
        // Filled by one pass over the table on first use. Only effects above 0 go in, so a monster
        // that is not found here reads as 0.
        if (known.Count == 0)
        {
            foreach (var (id, monster) in JsonDB.mondefDBDict)
            {
                if (monster._tpeffect_type > 0) known.TryAdd(id, monster._tpeffect_type);
            }
        }
        return known.GetValueOrDefault(plant_id);
    }

    public static string GetMonsterPigOnlyId
    {
        get
        {
            // The setting reads as empty until the tables are parsed; testing for empty and not
            // just null lets a later call try again.
            if (string.IsNullOrEmpty(monsterPigOnlyId)) monsterPigOnlyId = GetGlobalConfig("SceneMonsterPigId");
            return monsterPigOnlyId;
        }
    }

    /// <summary>
    /// Without the first test an empty id would equal a setting that is still empty, and so count
    /// as a pig.
    /// </summary>
    public static bool MonsterIsPig(string? monsterTypeID) =>
        !string.IsNullOrEmpty(monsterTypeID) && monsterTypeID == GetMonsterPigOnlyId;

    public static bool IsBianJingBoss(string mUniqueID) => mUniqueID is "3500120" or "3500121" or "3500122";

    public static bool NpcIdIs_QiYun(string npcId) => SettingHas("QiYun_Npc_Id", '_', npcId);

    public static bool NpcIdIs_CiTan(string npcId) => SettingHas("CiTan_Npc_Id", '_', npcId);

    /// <summary>The layer of the caves that suits the character's level.</summary>
    public static int GetRecommendedPlacedCengNnum()
    {
        var last = 0;
        foreach (var (layer, row) in JsonDB.DiGongGuaJiCfgDBDict)
        {
            last = layer;
            var (lowest, highest) = (row._levelRange._key, row._levelRange._value);
            // Both ends of a range belong to it. With layer 1 for 30 to 39 and layer 2 for 40 to
            // 49, level 10 gives 1, level 45 gives 2, and level 60 fits none and gets the last
            // layer, 2. An empty table gives 0.
            if (layer == 1 && Own.mLevel < lowest || lowest <= Own.mLevel && Own.mLevel <= highest) return layer;
        }
        return last;
    }
}
