using GuildWar;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>In a war of guilds names say only who is friend and who is foe, and columns say whose they are.</summary>
public static class GuildWarNames
{
    private const string Map = "ghz";
    private const int Friend = 0x55EE67;
    private const int Foe = 0xFF0000;

    private static Msg_S2C_GuildWar_Update_War_Info? state;
    private static Msg_S2C_GuildWar_Send_Init? columns;

    public static void TakeState(Msg_S2C_GuildWar_Update_War_Info told) => state = told;

    public static void TakeColumns(Msg_S2C_GuildWar_Send_Init told)
    {
        columns = told;
        RenameAll();
    }

    /// <summary>Somebody has changed sides.</summary>
    public static void Rename(InterGhost ghost)
    {
        if (Global.GetMapID().Contains(Map)) RenameAll();
    }

    private static void RenameAll()
    {
        if (Global.mInterClient is not { Destroyed: false, mMap: { } map } || DisplayMap.mLayerMid is not { } layer) return;
        foreach (var ghost in map.mGhosts.Values)
        {
            if (layer.find_object(ghost.mID) is not Player3D { Destroyed: false } figure) continue;
            if (ghost.mType is InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_THIS)
            {
                (figure.SpecialName, figure.SpecialNameColor) = (ghost.mName, ghost.mTeamID == DisplayMap.mGuildWarMainCTeam ? Friend : Foe);
            }
            else if (ghost.mType != InterGhost.GHOST_TYPE_MONSTER || !NameColumn(ghost, figure)) continue;
            if (SceneUIManager.PlateOf(ghost.mID) is not { } plate) continue;
            plate.SetName(ghost, figure);
            if (ghost.mType != InterGhost.GHOST_TYPE_MONSTER) plate.UpdateGuildWarCampTitle(ghost);
        }
    }

    private static bool NameColumn(InterGhost ghost, Player3D figure)
    {
        var id = columns?.posList.Find(place => place.nPosX == (int)ghost.mX && place.nPosY == (int)ghost.mY)?.nID;
        if (id is null || state?.columnlist.Find(column => column.nID == id) is not { } told) return false;
        var free = string.IsNullOrEmpty(told.strOwner);
        figure.SpecialName = figure.mName + (free ? Global.GetTip("S_H_N_I_D_11692") : $"\n({told.strOwner})");
        figure.SpecialNameColor = free || told.nOwnerCamp == DisplayMap.mGuildWarMainCTeam ? Friend : Foe;
        return true;
    }
}
