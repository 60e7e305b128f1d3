/*
 * Moves the client from one map to the next and keeps what belongs to the present map in mMap.
 * MapLeft remembers the old map and removes the other ghosts; MapEntered then fills in the new map
 * and compares its file with the remembered one. Later messages add options, small-map characters
 * and barriers, and those that name a map are dropped if it is not the present one. MapKey splits
 * the server's map names for all of them.
 */
namespace Lantern;

/// <summary>Entering and leaving maps.</summary>
public sealed partial class InterClient
{
    /// <summary>
    /// runFlags packs two switches: bit 1 lets mRunMonster be true and bit 2 mRunPlayer, so 3 sets
    /// both and 2 only the second.
    /// </summary>
    [Incoming]
    private void MapEntered(cNotifyMapEnter msg)
    {
        GameTimeWatchLog.GameEnterMapWatchPrint("调用InterClient方法cNotifyMapEnter 0开始");
        // Blows from the map before must not land on this one.
        mDelayMsg.Clear();
        var (id, line) = MapKey(msg.mapKey);
        mMap.mMap_ID = id;
        // A key without a line leaves mLine as it was.
        if (line is not null) mMap.mLine = QXUtil.ParseInt(line);
        (mMainCharacter.mX, mMainCharacter.mY, mMainCharacter.mDir) = (msg.mX, msg.mY, msg.mDir);
        (DisplayMap.mEnterMapX, DisplayMap.mEnterMapY) = (msg.mX, msg.mY);
        LoggerHelper.Debug("NPC==对话==解析字段==地图通知==进入==" + id);
        (mMap.mMiniMapID, mMap.mMapFile, mMap.mName) = (msg.mMiniMapID, msg.mMapFile, msg.mName);
        mMap.pkMode.Clear();
        mMap.pkMode.AddRange(msg.pkMode);
        (mMap.mRunMonster, mMap.mRunPlayer) = ((msg.runFlags & 1) != 0, (msg.runFlags & 2) != 0);
        // Safe area and blocked positions belong to the map file, so they are kept when the new
        // map uses the same file as the last.
        if (mMap.mMapFile != mMap.mLastMapFile) (mMap.mSafeArea, mMap.mMapStopBlockPos) = ([], []);
        (mMap.mMiniNpc, mMap.mMiniGhosts) = ([], []);
        DisplayGround.mBlockKeyList.Clear();
        DisplayMap.mGround.OrNull()?.ResetMapState();
        GameTimeWatchLog.GameEnterMapWatchPrint("调用InterClient方法cNotifyMapEnter 1结束");
        dispatchMsg(InterProtocol.cNotifyMapEnter, mMap);
    }

    /// <summary>
    /// The right-hand values are read before any are assigned, so the last id gets the old mMap_ID
    /// before that becomes empty. mLastMapFile must be set here for the comparison in MapEntered.
    /// </summary>
    [Incoming]
    private void MapLeft(cNotifyMapLeave msg)
    {
        (mMap.mLastMap_ID, mMap.mLastMapFile, mMap.mMap_ID) = (mMap.mMap_ID, mMap.mMapFile, "");
        LoggerHelper.Debug("NPC==对话==解析字段==地图通知==离开==" + mMap.mLastMap_ID);
        (mMainCharacter.mX, mMainCharacter.mY) = (0, 0);
        // Nobody else comes along, also those whose leaving was never told.
        foreach (var (key, ghost) in mMap.mGhosts)
        {
            if (ghost != mMainCharacter) mMap.mGhosts.Remove(key);
        }
        dispatchMsg(InterProtocol.cNotifyMapLeave, null);
        MsgDispatch.SendMsg(LocalMsgType.OPEN_FAILED_UI);
    }

    [Incoming]
    private void netNotifyMapOption(cNotifyMapOption msg)
    {
        // Lines do not matter for options: "0100#2" matches "0100".
        if (MapKey(msg.mapId).Id != MapKey(mMap.mMap_ID).Id) return;
        (mMap.mOptionPKProhibit, mMap.mOptionPKAllow) = (msg.mOptionPKProhibit, msg.mOptionPKAllow);
        (mMap.mOptionAutoAlive, mMap.mNotmount) = (msg.mOptionAutoAlive, msg.mNotmount);
        dispatchMsg(InterProtocol.cNotifyMapOption, null);
    }

    [Incoming]
    private void LittleMapNpc(cNotifyMapMiniNpc msg)
    {
        // Only the message's id needs splitting, since mMap_ID is stored without its line.
        if (MapKey(msg.mMapID).Id != mMap.mMap_ID) return;
        mMap.mMiniNpc.Add(new InterMapMiniNpc
        {
            mMapID = msg.mMapID, mNpcName = msg.mNpcName, mAliasName = msg.mAliasName, mX = msg.mX, mY = msg.mY, mNpcDefId = msg.mNpcDefId,
        });
    }

    [Incoming]
    private void S_C_Map_DBlock_Key_Change(S_C_Map_DBlock_Key_Change msg)
    {
        foreach (var key in msg.key)
        {
            // 0 removes a key and 1 adds it unless it is there, so repeated messages do no harm.
            // Other operations change nothing, and listeners are told once after the loop.
            if (msg.operation == 0) DisplayGround.mBlockKeyList.Remove(key);
            else if (msg.operation == 1 && !DisplayGround.mBlockKeyList.Contains(key)) DisplayGround.mBlockKeyList.Add(key);
        }
        MsgDispatch.SendMsg(SessionEvents.BarriersChanged, null, true);
    }

    /// <summary>A map as the server names it: its id, and behind "#" the line.</summary>
    private static (string Id, string? Line) MapKey(string text)
    {
        // "0100#2" gives "0100" and "2". Without "#" the line is null, and anything behind a
        // second "#" is dropped.
        var parts = text.Split('#');
        return (parts[0], parts.Length > 1 ? parts[1] : null);
    }
}
