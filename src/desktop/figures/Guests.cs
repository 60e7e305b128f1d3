using InterMsg;

namespace Lantern;

/// <summary>People and monsters of whom only the client knows, for pictures and measurements.</summary>
internal static class Guests
{
    private const uint FirstId = 900_000;

    public static Player3D Player(int number, float x, float z) => Meet(number, x, z, new InterGhost
    {
        mName = $"Guest {number}", mType = InterGhost.GHOST_TYPE_PLAYER, mGhostJob = 100 + number % 4, mGhostGender = 200 + number % 2, mCloth = -1, mWalkSpeed = 300,
    });

    /// <param name="marks">1 for a boss, 8 for one that bursts when it dies.</param>
    public static Player3D Monster(int number, int kind, float x, float z, int marks = 0)
    {
        var row = JsonDB.Get_mondefDB(kind)!;
        return Meet(number, x, z, new InterGhost
        {
            mName = row._name, mType = InterGhost.GHOST_TYPE_MONSTER, mMonsterTypeID = kind, mUniqueID = kind.ToString(), mCloth = row._res_id.QXToInt(), mTeXiao = marks, mWalkSpeed = 2,
        });
    }

    private static Player3D Meet(int number, float x, float z, InterGhost ghost)
    {
        (ghost.mID, ghost.mX, ghost.mY, ghost.mHp, ghost.mMaxHp, ghost.mWeapon) = (FirstId + (uint)number, x, z, 100, 100, -1);
        Global.mInterClient!.mMap.mGhosts[ghost.mID.ToString()] = ghost;
        Global.mGameMsgReceive!.processMapMeet(ghost);
        return (Player3D)DisplayMap.mLayerMid!.find_object(ghost.mID)!;
    }
}
