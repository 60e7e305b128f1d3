namespace Lantern;

/// <summary>Everybody moves.</summary>
public sealed partial class InterClient
{
    /// <summary>The answer to an own step. Only that to the latest one reaches the scene, which has gone on meanwhile.</summary>
    [Incoming]
    private void Walked(cResWalk msg)
    {
        if (msg.step >= 0) mMoveStepRes = msg.step;
        (mMainCharacter.mDir, mMainCharacter.mX, mMainCharacter.mY) = (msg.dir, msg.newx, msg.newy);
        if (mMoveStep != mMoveStepRes) return;
        if (msg.step < 0) msg.srcid = mMainCharacter.mID;
        dispatchMsg(InterProtocol.cResRun, msg);
    }

    [Incoming]
    private void OthersWalk(cNotifyWalk msg)
    {
        if (mMap.Ghost(msg.srcid) is { } ghost) (ghost.mDir, ghost.mX, ghost.mY) = (msg.dir, msg.newx, msg.newy);
        dispatchMsg(InterProtocol.cNotifyWalk, msg);
    }

    [Incoming]
    private void OthersTurn(cNotifyTurn msg)
    {
        if (mMap.Ghost(msg.srcid) is { } ghost) ghost.mDir = msg.dir;
        dispatchMsg(InterProtocol.cNotifyTurn, msg);
    }

    [Incoming]
    private void Moved(cNotifyForceMove msg)
    {
        if (mMap.Ghost(msg.srcid) is { } ghost) (ghost.mDir, ghost.mX, ghost.mY) = (msg.dir, msg.newx, msg.newy);
        dispatchMsg(InterProtocol.cNotifyForceMove, msg);
    }

    /// <summary>Nothing has any use for it.</summary>
    [Incoming]
    private void TriggerItem(cNotifyTriggerGhostItem msg)
    {
    }
}
