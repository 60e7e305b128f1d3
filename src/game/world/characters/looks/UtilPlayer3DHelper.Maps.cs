namespace Lantern;

// What maps hide of those who are there.
public static partial class UtilPlayer3DHelper
{
    /// <summary>Codes of what a map can forbid to be worn, by the place where it is worn. An empty one forbids all the rest.</summary>
    private static readonly Dictionary<int, string> HiddenCodes = new()
    {
        [Player3DLoadRenderComponent.HousePet] = "1",
        [Player3DLoadRenderComponent.Wing] = "2",
        [Player3DLoadRenderComponent.EquipHarden] = "5",
        [Player3DLoadRenderComponent.Treasure] = "6",
        [Player3DLoadRenderComponent.Cloak] = "7",
    };

    private static InterMap? Map => Global.mInterClient.OrNull()?.mMap;

    public static bool IsHideInMap(int type) =>
        Global.MapRow?._f_nonspecil is { Length: > 0 } hidden && hidden.Split('#').Contains(HiddenCodes.GetValueOrDefault(type, ""));

    public static bool IsMapSupportShowCanAttack() => Global.MapRow?._show_target == 1;

    /// <summary>In battles without names, nobody shows more than he must.</summary>
    public static void ForceRenderChangeByMap(Player3D? player3d)
    {
        if (!player3d || Map is not { mMap_ID: var map }) return;
        var guildWar = map == Maps.GuildWar;
        if (player3d.mObjectType == InterGhost.GHOST_TYPE_PLAYER && !guildWar)
        {
            if (!Global.NeedHidePlayerHead())
            {
                player3d.SpecialName = "";
                return;
            }
            player3d.ShowRoleTitle = player3d.ShowGuildName = false;
            player3d.ShowRealmTitle = player3d.ShowCoupleName = false;
        }
        else if (player3d.mObjectType == InterGhost.GHOST_TYPE_MONSTER && guildWar)
        {
            if (RecordOf(player3d.mParam) is { } record) MsgDispatch.SendMsg(LocalMsgType.GUILD_WAR_MOSTER_NAME, record, true);
            player3d.ShowNameJointLv = false;
        }
    }

    // For scripts

    public static bool NeedShowSpecialEffectPlantClothID(int clothID) => false;

    public static void ForceSetMirrorID(Player3D player3d) { }

    public static int DebugModelAni(Player3D player3d, int type, int id) => 0;
}
