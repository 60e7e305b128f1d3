using InterMsg;
using Slot = Lantern.Player3DLoadRenderComponent;

namespace Lantern;

/// <summary>People and monsters of whom only the client knows, for pictures and measurements.</summary>
internal static class Guests
{
    private const uint FirstId = 900_000;

    public static Player3D Player(int number, float x, float z) => Meet(number, x, z, new InterGhost
    {
        mType = InterGhost.GHOST_TYPE_PLAYER, mName = $"Guest {number}", mCloth = -1, mWalkSpeed = 300,
        mGhostJob = 100 + number % 4, mGhostGender = 200 + number % 2,
    });

    /// <param name="marks">1 for a boss, 8 for one that bursts when it dies.</param>
    public static Player3D Monster(int number, int kind, float x, float z, int marks = 0)
    {
        var row = JsonDB.Get_mondefDB(kind)!;
        return Meet(number, x, z, new InterGhost
        {
            mType = InterGhost.GHOST_TYPE_MONSTER, mName = row._name, mCloth = row._res_id.QXToInt(), mWalkSpeed = 2,
            mMonsterTypeID = kind, mUniqueID = kind.ToString(), mTeXiao = marks,
        });
    }

    /// <summary>As if the server had said that he uses it.</summary>
    public static UtilUseSkillParam Using(this Player3D who, int skill) => new()
    {
        isReq = false, skillType = skill, job = who.mGhostJob, gender = who.mGender, eff = new Eff { ownerID = who.mParam },
    };

    /// <summary>Everybody has an outfit, a weapon, wings and a pet; a third of them ride, and as many wear a cloak.</summary>
    public static void Adorn(Player3D player, int number)
    {
        player.Dress(Slot.Cloth, 61101 + number % 4);
        player.Dress(Slot.Weapon, 51001 + number % 3);
        player.Dress(Slot.Wing, 37001 + number % 5);
        player.Dress(Slot.HousePet, 35001 + number % 4);
        if (number % 3 == 0) player.Dress(Slot.Mount, 36001 + number % 5);
        if (number % 3 == 1) player.Dress(Slot.Cloak, 38001);
    }

    private static Player3D Meet(int number, float x, float z, InterGhost ghost)
    {
        (ghost.mID, ghost.mX, ghost.mY, ghost.mHp, ghost.mMaxHp, ghost.mWeapon) = (FirstId + (uint)number, x, z, 100, 100, -1);
        Global.mInterClient!.mMap.mGhosts[ghost.mID.ToString()] = ghost;
        Global.mGameMsgReceive!.processMapMeet(ghost);
        return (Player3D)DisplayMap.mLayerMid!.find_object(ghost.mID)!;
    }
}
