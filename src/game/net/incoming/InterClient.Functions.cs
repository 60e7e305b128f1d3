/*
 * Takes in the settings, window switches, function states and countdowns that the server sends,
 * and stores them for the rest of the client. Handlers write the state first and then dispatch,
 * often with null, so listeners read the fields themselves. Pong closes the ping that Entered
 * opens. Two lookups at the end serve callers that need an upgrade share or a single bit.
 */
namespace Lantern;

/// <summary>The server's parameters and switches, and the clocks that it starts.</summary>
public sealed partial class InterClient
{
    /// <summary>No function, but a way to show one certain text.</summary>
    private const int NoticeFunction = 139;

    [Incoming]
    private void Pong(cResPing msg)
    {
        // An answer clears the count that grows with a ping. Delay is the time since mPingTick:
        // sent at 5000 and answered at 5080 gives 80.
        mPingWatchDog = 0;
        Delay = (int)(getcurtime() - mPingTick);
    }

    /// <summary>
    /// These values are stored without an event, so readers see them only when they next look.
    /// </summary>
    [Incoming]
    private void netNotifyGameParam(cNotifyGameParam msg)
    {
        (mServerPayType, mMaxMagicAnti, mStandRelivePrice) = (msg.mServerPayType, msg.mMaxMagicAnti, msg.mStandRelivePrice);
        (mChartOpenLimitLevel, mAddDepotPrice, mDieDropBagProb) = (msg.mChartOpenLimitLevel, msg.mAddDepotPrice, msg.mDieDropBagProb);
        (mIfSceenModelBlock, mDirectFlyPrice) = (msg.mIfSceenModelBlock, msg.mDirectFlyPrice);
        (mPlayerNameHeight, mNpcNameHeight, mMaxWarEmailNum) = (msg.mPlayerNameHeight, msg.mNpcNameHeight, msg.mMaxWarEmailNum);
    }

    [Incoming]
    private void netNotifySlotAdd(cNotifySlotAdd msg)
    {
        (mMainCharacter.mDepotSlotAdd, mMainCharacter.mBagSlotAdd) = (msg.mDepotSlotAdd, msg.mBagSlotAdd);
        (mMainCharacter.mDepotBasicSize, mMainCharacter.mBagBasicSize) = (msg.mDepotBasicSize, msg.mBagBasicSize);
        dispatchMsg(InterProtocol.cNotifySlotAdd, null);
    }

    [Incoming]
    private void netNotifyInpositionReliveLevel(cNotifyInPositionReliveLevel msg) => mInpositionReliveLevel = msg.level;

    [Incoming]
    private void netNotifyWarInfo(cNotifyWarInfo msg)
    {
        (mWarState, mKingGuild) = (msg.mWarState, msg.mKingGuild);
        dispatchMsg(InterProtocol.cNotifyWarInfo, null);
    }

    /// <summary>Flag 1 names all windows that are on; flag 0 switches those that it names.</summary>
    [Incoming]
    private void netNotifyEnableWindow(cNotifyEnableWindown msg)
    {
        // The object is changed in place because it is also the lock; putting a new one in its
        // place would let two threads hold different locks.
        lock (mEnable_Window)
        {
            (mEnable_Window.flag, mEnable_Window.num, mEnable_Window.texiao) = (msg.flag, msg.num, msg.texiao);
            if (msg.flag != 0) mEnable_Window.windownid = [.. msg.windowId];
            else
            {
                foreach (var window in msg.windowId)
                {
                    // Remove returns false for a window that was off, which is then added. With 3
                    // and 5 on, a message naming 5 and 8 leaves 3 and 8; a window named twice ends
                    // as it began.
                    if (!mEnable_Window.windownid.Remove(window)) mEnable_Window.windownid.Add(window);
                }
            }
        }
        dispatchMsg(InterProtocol.cNotifyEnableWindown, null);
    }

    [Incoming]
    private void netNotifyWindowIcon(cNotifyWindowIcon msg)
    {
        foreach (var icon in msg.icons)
        {
            // The notice is shown and skipped, so 139 never enters serverSystemOpenDic here.
            if (icon.functionId == NoticeFunction)
            {
                Global.Alert(Global.GetTip("I_C_10228"));
                continue;
            }
            serverSystemOpenDic[icon.functionId] = icon.state;
            // State 0 is stored like the others, but it also takes away the opening effect and has
            // the icons told at once.
            if (icon.state != 0) continue;
            serverOpenEffectDic.Remove(icon.functionId);
            MsgDispatch.SendMsg(LocalMsgType.ICON_OPEN_EFFECT, null, true);
        }
        dispatchMsg(InterProtocol.cNotifyWindowIcon, null);
    }

    [Incoming]
    private void netNotifyCountDown(cNotifyCountDown msg)
    {
        // Arrival in whole seconds, counted as Ticks are from the year 1 in UTC, not from 1970.
        msg.NowTime = Engine.Clock.Wall.GetUtcNow().Ticks / TimeSpan.TicksPerSecond;
        // A countdown with the same id replaces the one before.
        lock (mCountDownTime) mCountDownTime[msg.id] = msg;
        dispatchMsg(InterProtocol.cNotifyCountDown, msg);
    }

    /// <summary>The share that strengthened equipment adds at a level.</summary>
    public float GetCompleteUpgradePercent(int upgradeCount)
    {
        // The table starts at the lowest level that counts. With a minimum of 5, level 7 reads
        // entry 2, and 250 there gives 0.025. Levels below the minimum or past the end give 0.
        var at = upgradeCount - mUpstoneSuitSetMinLevel;
        return at >= 0 && at < mStrongData.Count ? mStrongData[at] / 10000f : 0;
    }

    /// <summary>Whether a bit is set; the lowest is number 1.</summary>
    public bool CheckBinary(int intFlag, int rightPosition) => CheckFuncHelper.CheckBinary(intFlag, rightPosition);
}
