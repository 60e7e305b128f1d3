/*
 * Writes single changes of map objects into their records and tells the rest of the client by an
 * event. Handlers find the record in one of two ways: NeedGhost hands back a record they can write
 * to at once, while Ghost may give null for an unknown object. With null some handlers stop
 * silently and others still send their event, so check which kind you are changing. The player
 * himself has a second record, mMainCharacter, and handlers that touch a value held in both must
 * write both.
 */
namespace Lantern;

/// <summary>Objects on the map change: their names, their states, what belongs to them.</summary>
public sealed partial class InterClient
{
    /// <summary>
    /// Travels inside the name prefix as a flag; NameAdded takes it out before the prefix is
    /// stored.
    /// </summary>
    private const string IconMark = "##icon##";

    /// <summary>
    /// Only stores the id; no event goes out.
    /// </summary>
    [Incoming]
    private void RoleId(cNotifyPlayerRoleID msg) => mMap.NeedGhost((uint)msg.mID).roleID = msg.roleID;

    [Incoming]
    private void GuildShown(cNotifyGhostGuildInfo msg)
    {
        var ghost = mMap.NeedGhost(msg.id);
        (ghost.mGuildName, ghost.mGuildTitle) = (msg.guild_name, msg.guild_title);
        dispatchMsg(InterProtocol.cNotifyGhostGuildInfo, msg);
    }

    [Incoming]
    private void Sits(S_C_OnLineMeditationStatusChange msg)
    {
        // The state is stored before the event, so a listener that looks at the record finds the
        // new value.
        mMap.NeedGhost((uint)msg.nPlayerObjId).mSittingState = msg.nStatus;
        dispatchMsg(InterProtocol.S_C_OnLineMeditationStatusChange, msg);
    }

    [Incoming]
    private void NameAdded(cNotifyNameAdd msg)
    {
        var ghost = mMap.NeedGhost(msg.id);
        // The mark has to be read before the next statement cuts it out. A prefix of
        // "##icon##Lord" sets mIconAdd to 1 and leaves "Lord" as the prefix.
        if (msg.mNamePre.Contains(IconMark)) ghost.mIconAdd = 1;
        (ghost.mNamePre, ghost.mNamePro) = (msg.mNamePre.Replace(IconMark, ""), msg.mNamePro);
        dispatchMsg(InterProtocol.cNotifyNameAdd, msg.id);
    }

    [Incoming]
    private void S_C_ChangeName(S_C_ChangeName msg)
    {
        Rename(mMap.NeedGhost(msg.id), msg.newName);
        // The player's own name is held in the map record and in mMainCharacter, so his rename has
        // to reach both.
        if (msg.id == mMainCharacter.mID) Rename(mMainCharacter, msg.newName);
        dispatchMsg(InterProtocol.S_C_ChangeName, msg.id);
        GameHttpReportedManager.instance.ReportedRoleDataUpdateLog(1);
    }

    [Incoming]
    private void netNotifyNPCNameChange(cNotifyNPCNameChange msg)
    {
        // An NPC without a record is ignored, and no event is sent.
        if (mMap.Ghost((uint)msg.id) is not { } ghost) return;
        ghost.mName = msg.name;
        dispatchMsg(InterProtocol.cNotifyNPCNameChange, msg.id);
    }

    [Incoming]
    private void netNotifyTitleUsed(cNotifyTitleUsed msg)
    {
        // The event below goes out even without a record. The titles replace the former array as a
        // whole, narrowed to short, so ids must stay within 32767.
        if (mMap.Ghost(msg.id) is { } ghost)
        {
            ghost.mUsedTitles = Array.ConvertAll(msg.titleId, title => (short)title);
            ghost.mCustomTitles = msg.customTitle;
        }
        dispatchMsg(InterProtocol.cNotifyTitleUsed, msg.id);
    }

    [Incoming]
    private void netNotifyPKStateChange(cNotifyPKStateChange msg)
    {
        if (mMap.Ghost(msg.id) is not { } ghost) return;
        (ghost.mPKValue, ghost.mPKState) = (msg.mPKValue, msg.mPKState);
        dispatchMsg(InterProtocol.cNotifyPKStateChange, msg.id);
    }

    [Incoming]
    private void netNotifyLimitBattleState(cNotifyLimitBattleState msg)
    {
        // The map record may be missing while the player's own state still has to change, so the
        // two are handled apart.
        if (mMap.Ghost(msg.id) is { } ghost) ghost.mBattleState = msg.mBattleState;
        // Else he would be asked to leave a battle that he has left.
        if (msg.id == mMainCharacter.mID) mMainCharacter.mBattleState = msg.mBattleState;
        dispatchMsg(InterProtocol.cNotifyLimitBattleState, null);
    }

    [Incoming]
    private void netNotifyEscortCarOwner(cNotifyEscortCarOwner msg)
    {
        if (mMap.Ghost((uint)msg.id) is { } ghost) ghost.escortCarOwnerId = msg.escortCarOwnerId;
        dispatchMsg(InterProtocol.cNotifyEscortCarOwner, null);
    }

    [Incoming]
    private void netNotifyDomainWarFlag(S_C_DomainWarFlag msg)
    {
        // The event carries the flag itself, so listeners get it even if its object has no record.
        if (mMap.Ghost((uint)msg.flag.mSrcId) is { } ghost) ghost.flagParam = msg.flag;
        dispatchMsg(InterProtocol.S_C_DomainWarFlag, msg.flag);
    }

    [Incoming]
    private void netNotifyBossDie(cNotifyBossDie msg)
    {
        if (mMap.Ghost(msg.srcID) is { } ghost) ghost.mBossDieCountDown = msg.countDown;
        dispatchMsg(InterProtocol.cNotifyBossDie, msg);
    }

    [Incoming]
    private void netNotifyDynamicOwnerInfoChange(S_C_DynamicOwnerInfoChange msg)
    {
        var ghost = mMap.NeedGhost((uint)msg.nSrcID);
        (ghost.mOwnerType, ghost.mOwnerName, ghost.mOwnerGroupFlag) = (msg.nType, msg.strOwnerName, msg.nOwnerGroupFlag);
        dispatchMsg(InterProtocol.S_C_DynamicOwnerInfoChange, msg);
    }

    [Incoming]
    private void ShowFlags(cNotifyNpcShowFlags msg)
    {
        if (mMap.Ghost(msg.id) is not { } ghost) return;
        ghost.mNpcShowFlags = msg.flags;
        // Listeners receive the record here, not its id as with most state changes that need a
        // lookup.
        dispatchMsg(InterProtocol.cNotifyNpcShowFlags, ghost);
    }

    [Incoming]
    private void Realm(S_C_Ntfy_Realm_Info msg)
    {
        mMap.NeedGhost((uint)msg.id).mRealm = msg.mRealm;
        dispatchMsg(InterProtocol.S_C_Ntfy_Realm_Info, msg.id);
    }

    [Incoming]
    private void RideTogether(S_C_DoubleMount_State_Ntfy msg)
    {
        mMap.NeedGhost((uint)msg.info.nSrcID).mDoubleMountFollowInfo = msg.info;
        // Goes out as text, as in Ship below; listeners must not expect a number.
        dispatchMsg(InterProtocol.S_C_DoubleMount_State_Ntfy, msg.info.nSrcID.ToString());
    }

    [Incoming]
    private void Ship(S_C_UpdateShipInfo_Ntfy msg)
    {
        mMap.NeedGhost((uint)msg.id).mShipID = msg.mShipID;
        dispatchMsg(InterProtocol.S_C_UpdateShipInfo_Ntfy, msg.id.ToString());
    }

    /// <summary>
    /// Turns a null result into empty text, so short names stored through here are not null.
    /// </summary>
    private static string ShortName(string name) => StringHelper.GetShortName(name) ?? "";

    /// <summary>
    /// Sets both names together, so that the short one cannot lag behind the full one.
    /// </summary>
    private static void Rename(InterGhost ghost, string name) => (ghost.mName, ghost.mShortName) = (name, ShortName(name));
}
