using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Who on this map fights on the player's side.</summary>
public partial class DisplayGround
{
    private static InterCharacter? Own => Global.mInterClient.OrNull()?.mMainCharacter;

    /// <summary>The side of a match or a war.</summary>
    public static bool IsSameTeamID(DisplayPixesObject other) => Own is { mTeamID: > 0 } own && RecordOf(other)?.mTeamID == own.mTeamID;

    /// <summary>The party that he joined.</summary>
    public static bool IsSameGroup(DisplayPixesObject other) => Own is { mGroupID: > 0 } own && RecordOf(other)?.mGroupID == own.mGroupID;

    /// <summary>For scripts: places outside the ground of the map.</summary>
    public static bool isInMap(float x, float z) => true;

    private static InterGhost? RecordOf(DisplayPixesObject other) =>
        Global.mInterClient.OrNull()?.mMap.mGhosts.GetValueOrDefault(other.mParam.ToString());
}
