using GuildWar;

namespace Lantern;

/// <summary>In a war of guilds names say only who is friend and who is foe, and columns say whose they are.</summary>
public static class GuildWarNames
{
    private const int Friend = 0x55EE67;
    private const int Foe = 0xFF0000;

    private static Msg_S2C_GuildWar_Update_War_Info? state;
    private static Msg_S2C_GuildWar_Send_Init? columns;

    /// <summary>Flags may have other holders now.</summary>
    public static void UpdateWarData(Msg_S2C_GuildWar_Update_War_Info told)
    {
        state = told;
        InitPlayersCamp();
    }

    public static void UpdateMonsterData(Msg_S2C_GuildWar_Send_Init told)
    {
        columns = told;
        InitPlayersCamp();
    }

    /// <summary>Somebody has changed sides.</summary>
    public static void UpdateWarRoleCamp(InterGhost ghost)
    {
        if (Global.GetMapID().Contains(Maps.GuildWar)) InitPlayersCamp();
    }

    public static void InitPlayersCamp()
    {
        if (Global.mInterClient is not { Destroyed: false, mMap: { } map }) return;
        foreach (var ghost in map.mGhosts.Values)
        {
            if (ghost.mType is InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_THIS) UpdateRoleName(ghost);
            else if (ghost.mType == InterGhost.GHOST_TYPE_MONSTER) UpdateMosterName(ghost);
        }
    }

    public static void UpdateRoleName(InterGhost ghost)
    {
        Call(ghost, ghost.mName, ghost.mTeamID == DisplayMap.mGuildWarMainCTeam);
        SceneUIManager.PlateOf(ghost.mID).OrNull()?.UpdateGuildWarCampTitle(ghost);
    }

    public static void UpdateMosterName(InterGhost ghost)
    {
        if (GetColumnId(ghost.mX, ghost.mY) is not (>= 0 and var id) || GetColumnInfo(id) is not { } column) return;
        var free = string.IsNullOrEmpty(column.strOwner);
        var owner = free ? Global.GetTip("S_H_N_I_D_11692") : $"\n({column.strOwner})";
        Call(ghost, ghost.mName + owner, free || column.nOwnerCamp == DisplayMap.mGuildWarMainCTeam);
    }

    /// <summary>-1 where none stands.</summary>
    public static int GetColumnId(float x, float y) =>
        columns?.posList.Find(place => place.nPosX == (int)x && place.nPosY == (int)y)?.nID ?? -1;

    public static sGuildWarColumnInfo? GetColumnInfo(int id) => state?.columnlist.Find(column => column.nID == id);

    private static void Call(InterGhost ghost, string name, bool friend)
    {
        if (DisplayMap.mLayerMid?.find_object(ghost.mID) is not Player3D { Destroyed: false } figure) return;
        (figure.SpecialName, figure.SpecialNameColor) = (name, friend ? Friend : Foe);
        SceneUIManager.PlateOf(ghost.mID).OrNull()?.SetName(ghost, figure);
    }
}
