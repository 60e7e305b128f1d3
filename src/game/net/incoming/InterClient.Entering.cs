/*
 * Carries a session from the character list through creating, deleting and entering to the loaded
 * character, and marks its end. The list handlers keep mCharList in step with the server, Entered
 * starts the session clocks and sends a ping, and Loaded fills mMainCharacter and puts it on the
 * map. Most results are passed on through dispatchMsg after the state is stored, so listeners find
 * the new values. A cross-server answer only leaves its target with LoginController.
 */
using DataLibrary;

namespace Lantern;

/// <summary>From the login to the character in the world, and the end of the session.</summary>
public sealed partial class InterClient
{
    /// <summary>
    /// Creating, deleting and entering count as done with this result alone; other codes change no
    /// list and start no clock, but still reach listeners.
    /// </summary>
    private const int Success = 100;

    [Incoming]
    private void Characters(cResListCharacter msg)
    {
        // The pattern skips a shell that is missing or already destroyed.
        if (UIMsgReceive.instance is { Destroyed: false } shell) shell.mCurServerId = msg.mCurServerId;
        mCharListChinaLimit = msg.mCharListChinaLimit;
        mCharListChinaLimitTick = getcurtime();
        mCharList = [.. msg.characters];
        // This list is built anew from the nations with state 1, while NationStateDic keeps
        // entries that the message does not name.
        Global.Type0CountryList.Clear();
        foreach (var nation in msg.nations)
        {
            Global.NationStateDic[nation.nation] = nation.state;
            if (nation.state == 1) Global.Type0CountryList.Add(nation.nation);
        }
        dispatchMsg(InterProtocol.cResListCharacter, mCharList.Count);
    }

    [Incoming]
    private void Created(cResCreateCharacter msg)
    {
        mMainCharacter.mCreatTime = msg.mCreatTime;
        if (msg.result == Success)
        {
            // The new character is added locally from the answer, so the list need not be asked
            // for again.
            mCharList.Add(new InterChar
            {
                roleId = msg.ullRoleID, mName = msg.resname, country = msg.country,
                mLevel = msg.level, mJob = msg.job, mGender = msg.gender,
            });
        }
        dispatchMsg(InterProtocol.cResCreateCharacter, msg);
    }

    [Incoming]
    private void Deleted(cResDeleteCharacter msg)
    {
        // Characters are matched by name, and the first match goes. A name that is not in the list
        // changes nothing.
        if (msg.result == Success && mCharList.Find(character => character.mName == msg.name) is { } gone) mCharList.Remove(gone);
        dispatchMsg(InterProtocol.cResDeleteCharacter, msg.result);
    }

    [Incoming]
    private void Entered(cResEnterGame msg)
    {
        GameTimeWatchLog.GameEnterMapWatchPrint("调用InterClient方法cResEnterGame 0开始");
        if (msg.result == Success)
        {
            // The start is kept twice, as local wall time and as a reading of the engine's
            // RealNow.
            startdt = Engine.Clock.Wall.GetLocalNow().DateTime;
            _started = Engine.Clock.RealNow;
            // The tick must be set before the ping leaves, because Pong subtracts it to get Delay.
            // Pong also sets the watchdog back to 0.
            mPingTick = getcurtime();
            mPingWatchDog++;
            Send(new cReqPing());
        }
        GameTimeWatchLog.GameEnterMapWatchPrint("调用InterClient方法cResEnterGame 1结束");
        dispatchMsg(InterProtocol.cResEnterGame, msg.result);
    }

    [Incoming]
    private void Loaded(cNotifyCharacterLoad msg)
    {
        GameTimeWatchLog.GameEnterMapWatchPrint("调用InterClient方法cNotifyCharacterLoad 0开始");
        // The existing object is filled rather than replaced, so references to mMainCharacter stay
        // good.
        var me = mMainCharacter;
        (me.roleID, me.mName, me.mShortName, me.mID) = (msg.roleID, msg.mName, ShortName(msg.mName), msg.mID);
        mTempSrcId = msg.mID;
        (me.mX, me.mY, me.mDir) = (msg.mX, msg.mY, msg.mDir);
        (me.mCloth, me.mWeapon, me.mHair) = (msg.mCloth, msg.mWeapon, msg.mHair);
        (me.mExperience, me.mLevel) = (msg.mExperience, msg.mLevel);
        (me.mHp, me.mMaxHp, me.mMp, me.mMaxMp) = (msg.mHp, msg.mMaxHp, msg.mMp, msg.mMaxMp);
        // Job and gender are each held in two fields; both must be set, since readers such as
        // OwnHorn take mGhostJob but mGender.
        me.mJob = me.mGhostJob = msg.mJob;
        me.mGender = me.mGhostGender = msg.mGender;
        (me.mTeXiao, me.mEquipEffect, me.mDiamondAccu, me.mVipLevel) = (msg.mTeXiao, msg.mEquipEffect, msg.mDiamondAccu, msg.mVipLevel);
        me.mType = InterGhost.GHOST_TYPE_THIS;
        (me.mLoadtime, me.mCreatTime, me.mFromServerID) = (msg.mLoadtime, msg.mCreatTime, msg.mFromServerID);
        (me.mNation, me.officeId, me.mAllyNation) = (msg.mNation, msg.officeId, msg.mAllyNation);
        NationSystemPanelViewData.officeDB = JsonDB.Get_country_officeDB(msg.officeId);
        // Because the object is reused, looks and items from an earlier load have to be emptied
        // here.
        me.mPlayerSystem.Clear();
        ClearItems();
        // The player also stands among the ghosts, under the id as text, and is the same object
        // there. MapLeft spares it when it removes the others.
        mMap.mGhosts[me.mID.ToString()] = me;
        GameTimeWatchLog.GameEnterMapWatchPrint("调用InterClient方法cNotifyCharacterLoad 1结束");
        dispatchMsg(InterProtocol.cNotifyCharacterLoad, me);
    }

    [Incoming]
    private void netResCrossPlay(cResCrossPlay msg)
    {
        // Here 0 means refusal: the player sees a text, and the target in LoginController stays as
        // it was.
        if (msg.result == 0)
        {
            Global.Alert(Global.GetTip("I_C_10227"));
            return;
        }
        LoginController.crossPlayName = msg.crossPlayName;
        LoginController.crossPlayiMasterCrossServerID = msg.crossServerID;
        LoggerHelper.Debug($"请求跨服结果:{msg.result} 角色名:{msg.crossPlayName} 服务器ID:{msg.crossServerID}");
    }

    [Incoming]
    private void netNotifySessionClosed(cNotifySessionClosed msg)
    {
        // Set before the event goes out, so a listener already finds the end marked.
        _endTold = true;
        LoggerHelper.Debug("gamenet--->>inter netNotifySessionClosed");
        LoggerHelper.Debug("gamenet--->>netNotifySessionClosed---->>>>>" + msg.reason);
        dispatchMsg(InterProtocol.cNotifySessionClosed, msg.reason);
    }
}
