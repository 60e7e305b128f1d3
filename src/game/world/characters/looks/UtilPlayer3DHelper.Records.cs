using System.Numerics;

namespace Lantern;

// What the tables say of somebody on the map, by his number there.
public static partial class UtilPlayer3DHelper
{
    private const float Percent = 100;

    public static Vector3 GetClothScale(int mObjectType, uint id) => mObjectType switch
    {
        InterGhost.GHOST_TYPE_MONSTER => GetMonsterClothScale(id),
        InterGhost.GHOST_TYPE_NPC => GetNpcClothScale(id),
        _ => Vector3.One,
    };

    public static Vector3 GetNpcClothScale(uint id) =>
        RecordOf(id) is { } person && JsonDB.Get_npcdefDB(person.mNpcDefId) is { } row ? new Vector3(row._t_zoom / Percent) : Vector3.One;

    public static Vector3 GetMonsterClothScale(uint id) => MonsterRow(id) is { } row ? new Vector3(row._t_zoom / Percent) : Vector3.One;

    public static int GetModelForceAngle(uint id) => MonsterRow(id)?._tpeffect_tp ?? 0;

    public static Vector3 GetModelForceHeight(uint id) => new(0, MonsterRow(id)?._t_groundHeight ?? 0, 0);

    public static string GetModelPlantCollectingEffectName(uint id) => MonsterRow(id)?._plant_collecting_effect ?? "";

    internal static InterGhost? RecordOf(uint id) => Global.mInterClient.OrNull()?.mMap.Ghost(id);

    internal static mondefDB? MonsterRow(uint id) =>
        RecordOf(id) is { mMonsterTypeID: not 0 and var type } ? JsonDB.Get_mondefDB(type) : null;
}
