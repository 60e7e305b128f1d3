using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Plates in forms that the starter world has no occasion for, on people who exist in this client alone.</summary>
internal sealed class PlatesStage : IStage
{
    private const uint FirstId = 800_000;

    private int frame;
    private uint next = FirstId;

    public string Name => "plates";

    public string? After => "world";

    public bool Reached => frame > 4 * Application.FrameRate;

    public string Waiting => "everybody to appear";

    public void Step()
    {
        if (frame++ > 0) return;
        var me = Global.mInterClient!.mMainCharacter;
        (me.mGuildName, me.jimaoxin) = ("Night Lamps", 3);
        SceneUIManager.PlateOf(me.mID)!.UpdateEscortCarName();
        Meet(-3.2f, 0, Person("Mei Hua", me.mNation, ghost => (ghost.mGuildName, ghost.mCoupleName) = ("Night Lamps", "Tao Anlan")));
        Meet(-1.8f, 2.4f, Person("Zhao Yun", me.mNation % 3 + 1, ghost => (ghost.mGuildName, ghost.mBattleState) = ("Red Cliff", 1)));
        Meet(2.2f, 3, Beast(20003, "Old Greyjaw", 31006, wolf => (wolf.mTeXiao, wolf.mHp, wolf.mNamePre) = (1, 60, "Leader of the pack")));
        Meet(4.4f, 0, Beast(20007, "Crooked-Hat Ruan", 31008, ghost => (ghost.mTeXiao, ghost.mHp, ghost.mBossDieCountDown) = (1, 0, 95)));
        Meet(-1.6f, -1, new InterGhost
        {
            mType = InterGhost.GHOST_TYPE_SLAVE, mName = "Dumpling", mCloth = 31002, mNameHeight = 40,
            mOwnerID = (int)me.mID, mPetQuality = 2,
        });
        Meet(0, 5, new InterGhost
        {
            mType = InterGhost.GHOST_TYPE_NPC, mCloth = 32011, mNameHeight = 130,
            mNpcDefId = 10012, mNpcShowFlags = 10,
        });
        foreach (var (item, x) in new[] { (1201, 2f), (1206, 2.3f), (1215, 2.6f), (1503, 2.9f), (19011, 2.4f) })
        {
            Meet(x, -1, new InterGhost
            {
                mType = InterGhost.GHOST_TYPE_MAP_ITEM, mName = JsonDB.Get_itemdefDB(item)!._name, mCloth = item, mNameHeight = 0,
                mNumber = 250,
            });
        }
    }

    private static InterGhost Person(string name, int nation, Action<InterGhost> more)
    {
        var person = new InterGhost
        {
            mType = InterGhost.GHOST_TYPE_PLAYER, mName = name, mCloth = 61002, mNameHeight = 0,
            mNation = nation, mGhostJob = 101, mGhostGender = 201, mHp = 100, mMaxHp = 100,
        };
        more(person);
        return person;
    }

    private static InterGhost Beast(int kind, string name, int model, Action<InterGhost> more)
    {
        var beast = new InterGhost
        {
            mType = InterGhost.GHOST_TYPE_MONSTER, mName = name, mCloth = model,
            mMonsterTypeID = kind, mUniqueID = kind.ToString(), mLevel = 6, mMaxHp = 100, mIsBeHurt = 1,
        };
        more(beast);
        return beast;
    }

    /// <summary>So far east and north of the player.</summary>
    private void Meet(float east, float north, InterGhost ghost)
    {
        var session = Global.mInterClient!;
        (ghost.mID, ghost.mX, ghost.mY, ghost.mDir) = (next++, session.mMainCharacter.mX + east, session.mMainCharacter.mY + north, 4);
        session.mMap.mGhosts[ghost.mID.ToString()] = ghost;
        MsgDispatch.SendMsg(InterProtocol.cNotifyMapMeet, ghost);
    }
}
