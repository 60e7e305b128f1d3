/*
 * Keeps health and life in step with what the server reports about fights. An injury gets a due
 * time and waits in mDelayMsg; a repeating timer, started by TimerBegin, takes out the blows that
 * are due and gives them to Land, which changes the ghost and tells listeners. Death lands the
 * waiting blows of its srcid first, and revival drops them. Handlers and timer here share the list
 * under a lock on the list itself.
 */
namespace Lantern;

/// <summary>
/// Blows land when their animation does: the server says how long that takes, and until then they wait here. A death does not wait, but
/// the blows before it come first.
/// </summary>
public sealed partial class InterClient
{
    private const float DelayedStep = 0.02f;

    /// <summary>Blows that have not landed yet, in the order in which they came.</summary>
    public List<cNotifyInjury> mDelayMsg = [];

    private DelayedCall? _delayed;

    public void OnConnectHandler(object? param) => TimerBegin();

    public void TimerBegin()
    {
        // Without this a second connect would leave two timers running over the same list.
        _delayed?.Cancel();
        _delayed = Every(DelayedStep, DelayedStep, processDelayTimerSafe);
    }

    public void processDelayTimerSafe()
    {
        lock (mDelayMsg) processDelayTimer();
    }

    /// <summary>
    /// The caller must hold the lock on mDelayMsg, as processDelayTimerSafe does. The index moves
    /// on only past a blow that stays, because RemoveAt shifts the next one into its place.
    /// </summary>
    public void processDelayTimer()
    {
        var now = getcurtime();
        for (var i = 0; i < mDelayMsg.Count;)
        {
            var blow = mDelayMsg[i];
            // A blow that came at 100 with a delay of 30 is due at 130 and lands on the first pass
            // whose clock is past 130.
            if (blow.tttime >= now)
            {
                i++;
                continue;
            }
            mDelayMsg.RemoveAt(i);
            Land(blow);
        }
    }

    [Incoming]
    private void Injured(cNotifyInjury msg)
    {
        msg.tttime = getcurtime() + msg.ttdelay;
        lock (mDelayMsg) mDelayMsg.Add(msg);
    }

    [Incoming]
    private void netNotifyPlayerDie(cNotifyDie msg)
    {
        LoggerHelper.Debug("死亡复活==收到数据==333==死亡通知");
        dispatchMsg(InterProtocol.cReqDebug, "ttdelay:" + msg.ttdelay);
        msg.tttime = getcurtime() + msg.ttdelay;
        lock (mDelayMsg)
        {
            // FindAll copies the matches, so the loop does not depend on the list staying
            // unchanged while listeners run.
            foreach (var blow in mDelayMsg.FindAll(blow => blow.srcid == msg.srcid)) Land(blow);
            mDelayMsg.RemoveAll(blow => blow.srcid == msg.srcid);
        }
        if (mMap.Ghost(msg.srcid) is { } ghost)
        {
            // Read before mHp becomes 0: with 120 left after those blows, the death reports a
            // change of -120.
            msg.change = -ghost.mHp;
            (ghost.mHp, ghost.mDead) = (0, 1);
        }
        dispatchMsg(InterProtocol.cNotifyDie, msg);
    }

    [Incoming]
    private void Relived(cNotifyRelive msg)
    {
        // Old blows would otherwise take health from the character that has just come back.
        lock (mDelayMsg) mDelayMsg.RemoveAll(blow => blow.srcid == msg.srcid);
        if (mMap.Ghost(msg.srcid) is { } ghost) ghost.mDead = 0;
        if (msg.srcid == mMainCharacter.mID) MsgDispatch.SendMsg("FuHuo_Close");
        dispatchMsg(InterProtocol.cNotifyRelive, msg);
    }

    [Incoming]
    private void HpMp(cNotifyHPMPChange msg)
    {
        (msg.hp, msg.mp) = (Math.Max(0, msg.hp), Math.Max(0, msg.mp));
        if (mMap.Ghost(msg.id) is { } ghost)
        {
            // The difference needs the health from before the update, so it comes first: from 80
            // to 95 gives 15. For ghosts that are neither the player nor owned by the player, the
            // server's hp_change stays.
            if (msg.id == mMainCharacter.mID) msg.hp_change = msg.hp - mMainCharacter.mHp;
            else if (ghost.mOwnerID != 0 && ghost.mOwnerID == (int)mMainCharacter.mID) msg.hp_change = msg.hp - ghost.mHp;
            (ghost.mHp, ghost.mMp) = (msg.hp, msg.mp);
        }
        dispatchMsg(InterProtocol.cNotifyHPMPChange, msg);
    }

    [Incoming]
    private void netNotifyActiveObjAttChange(cNotifyActiveObjAttChange msg)
    {
        if (mMap.Ghost(msg.id) is not { } ghost) return;
        (ghost.mMaxHp, ghost.mMaxMp, ghost.mHp, ghost.mMp) = (msg.mMaxHp, msg.mMaxMp, msg.mHp, msg.mMp);
        dispatchMsg(InterProtocol.cNotifyActiveObjAttChange, msg.id);
    }

    [Incoming]
    private void AttackMode(cResChangeAttackMode msg)
    {
        mMainCharacter.mAttackMode = msg.mAttackMode;
        dispatchMsg(InterProtocol.cResChangeAttackMode, null);
    }

    /// <summary>
    /// With mHp 50, a blow of -10 that reports 60 gets newhp 40 and leaves mHp at 50; one that
    /// reports 45 sets mHp to 45. A ghost marked dead is held at 0 in the second case.
    /// </summary>
    private void Land(cNotifyInjury blow)
    {
        if (mMap.Ghost(blow.srcid) is { } ghost)
        {
            // A report that came late knows less than we do: only its number is shown.
            if (blow.change < 0 && blow.newhp >= ghost.mHp) blow.newhp = ghost.mHp + blow.change;
            else ghost.mHp = ghost.mDead != 0 ? 0 : Math.Max(0, blow.newhp);
        }
        freshHPMP();
        dispatchMsg(InterProtocol.cNotifyInjury, blow);
    }
}
