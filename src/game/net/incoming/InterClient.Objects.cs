/*
 * Keeps the records of map objects from arrival to departure. netNotifyMapMeet fills in the basics
 * and enters the record in mGhosts, the AddInfo handlers add what is particular to players, NPCs,
 * monsters and plants, and Gone takes the record out. Details may come before the arrival: Tell
 * then stores them without an event, and the arrival's own event announces the object. Keys in
 * mGhosts are ids written as text.
 */
namespace Lantern;

/// <summary>Objects come into view, tell more of themselves, and leave.</summary>
public sealed partial class InterClient
{
    /// <summary>
    /// The test is strictly greater: 100000001 goes through MapMeetSpecialHander, 100000000 does
    /// not.
    /// </summary>
    private const int SpecialCloth = 100000000;

    /// <summary>For scripts: may put another record in the place of a special object's.</summary>
    public InterGhost MapMeetSpecialHander(InterGhost ig) => ig;

    [Incoming]
    private void netNotifyMapMeet(cNotifyMapMeet msg)
    {
        // A record already there is refilled, not replaced, so values this message lacks, such as
        // the level, survive.
        var ghost = mMap.Ghost(msg.mID) ?? new InterGhost { mID = msg.mID };
        (ghost.mType, ghost.mName, ghost.mShortName) = (msg.mType, msg.mName, ShortName(msg.mName));
        (ghost.mCloth, ghost.mWeapon, ghost.mHair) = (msg.mCloth, msg.mWeapon, msg.mHair);
        (ghost.mX, ghost.mY, ghost.mDir) = (msg.mX, msg.mY, msg.mDir);
        (ghost.mHp, ghost.mMaxHp, ghost.mShowFlags) = (msg.mHp, msg.mMaxHp, msg.mShowFlags);
        (ghost.mTeXiao, ghost.mEquipEffect, ghost.mNameHeight) = (msg.mTeXiao, msg.mEquipEffect, msg.mNameHeight);
        (ghost.mNation, ghost.mIsBeHurt) = (msg.mNation, msg.mIsBeHurt);
        // Has to happen before the record is stored, because the one handed back is what goes into
        // mGhosts, under its own mID, and into the event.
        if (ghost.mCloth > SpecialCloth) ghost = MapMeetSpecialHander(ghost);
        mMap.mGhosts[ghost.mID.ToString()] = ghost;
        dispatchMsg(InterProtocol.cNotifyMapMeet, ghost);
    }

    [Incoming]
    private void Gone(cNotifyMapBye msg)
    {
        // The event comes before the removal, so that listeners can still look the object up while
        // they clean up after it.
        dispatchMsg(InterProtocol.cNotifyMapBye, msg.id);
        mMap.mGhosts.Remove(msg.id.ToString());
    }

    [Incoming]
    private void netNotifyPlayerAddInfo(cNotifyPlayerAddInfo msg)
    {
        // For the player himself nothing is taken over while his map record is missing, not even
        // into mMainCharacter.
        if (msg.id == mMainCharacter.mID && mMap.Ghost(msg.id) is null) return;
        Tell(msg.id, InterProtocol.cNotifyPlayerAddInfo, ghost =>
        {
            (ghost.mLevel, ghost.mGhostJob, ghost.mGhostGender) = (msg.mLevel, msg.mGhostJob, msg.mGhostGender);
            (ghost.mMaxHp, ghost.mHp, ghost.mMaxMp, ghost.mMp) = (msg.mMaxHp, msg.mHp, msg.mMaxMp, msg.mMp);
            (ghost.mBattleState, ghost.godPowerLevel) = (msg.mBattleState, msg.godPowerLevel);
        });
        // The rest is only for the player's own record, which repeats some of these values.
        if (msg.id != mMainCharacter.mID) return;
        (mMainCharacter.mJob, mMainCharacter.mGender) = (msg.mGhostJob, msg.mGhostGender);
        (mMainCharacter.mBattleState, mMainCharacter.godPowerLevel) = (msg.mBattleState, msg.godPowerLevel);
    }

    [Incoming]
    private void netNotifyNpcAddInfo(cNtyNpcAddInfo msg) => Tell(msg.id, InterProtocol.cNtyNpcAddInfo, ghost =>
    {
        (ghost.mGhostJob, ghost.mWing, ghost.mNpcDefId) = (msg.mGhostJob, msg.mWing, msg.mNpcDefId);
        // Made from the definition, not from the object's id, so two NPCs of one definition share
        // it. Monsters and plants do the same with their type.
        ghost.mUniqueID = msg.mNpcDefId.ToString();
    });

    [Incoming]
    private void netNotifyMonsterAddInfo(cNotifyMonsterAddInfo msg) => Tell(msg.id, InterProtocol.cNotifyMonsterAddInfo, ghost =>
    {
        (ghost.mLevel, ghost.mWing, ghost.mGhostJob, ghost.mGhostGender) = (msg.mLevel, msg.mWing, msg.mGhostJob, msg.mGhostGender);
        ghost.mMonsterTypeID = msg.mMonsterTypeID;
        ghost.mUniqueID = msg.mMonsterTypeID.ToString();
        // Merges into what is there: systems the message does not name keep their value, and of a
        // repeated type the last one stays.
        foreach (var system in msg.systems) ghost.mPlayerSystem[system.mtype] = system.avatarid;
    });

    [Incoming]
    private void netNotifyPlantAddInfo(S_C_Plant_Add_InfoNtfy msg) => Tell(msg.id, InterProtocol.S_C_Plant_Add_InfoNtfy, ghost =>
    {
        // Plants use the monster's type field, so code reading it must tell the two apart by other
        // means.
        ghost.mMonsterTypeID = msg.plantTypeId;
        ghost.mUniqueID = msg.plantTypeId.ToString();
    });

    [Incoming]
    private void netNotifySlaveAddInfo(cNotifySlaveAddInfo msg)
    {
        // Only the record changes; no event is sent, as with netNotifyMapItemOwner below.
        var ghost = mMap.NeedGhost(msg.id);
        (ghost.mAI, ghost.mOwnerID) = (msg.mAI, msg.mOwnerID);
        (ghost.mPetQuality, ghost.mPetAwakeLevel) = (msg.mPetQuality, msg.mPetAwakeLevel);
    }

    [Incoming]
    private void netNotifyMapItemOwner(cNotifyMapItemOwner msg)
    {
        var ghost = mMap.NeedGhost((uint)msg.id);
        (ghost.mMapItemOwner, ghost.mMapItemType) = (msg.mMapItemOwner, msg.mMapItemType);
        (ghost.mFromSrcid, ghost.mNumber) = (msg.mFromSrcid, msg.mNumber);
    }

    [Incoming]
    private void S_C_GetOwnerId(S_C_MapItemOwner_Ntfy msg) =>
        mMapItemOwnerIdDic[(uint)msg.id] = new MapItemOwner(msg.groupId, msg.teamId, msg.ownerNation, msg.allyFlag);

    /// <summary>
    /// Overwrites the first title in place and leaves the other slots alone.
    /// </summary>
    [Incoming]
    private void S_C_Monster_Title_Info_Ntfy(S_C_Monster_Title_Info_Ntfy msg) => mMap.NeedGhost(msg.id).mUsedTitles[0] = (short)msg.titleId;

    /// <summary>Nothing has any use for it.</summary>
    [Incoming]
    private void S_C_GetNPCData(S_C_NPC_Team_ID msg)
    {
    }

    /// <summary>More about an object. Of one that is not in view yet it is kept, and told when the object appears.</summary>
    private void Tell(uint id, int type, Action<InterGhost> fill)
    {
        // Looked up before NeedGhost is called, because the answer also decides whether an event
        // is sent.
        var known = mMap.Ghost(id);
        fill(known ?? mMap.NeedGhost(id));
        // Listeners get only the id and read the details from the record, so fill must have run by
        // now.
        if (known is not null) dispatchMsg(type, id);
    }
}
