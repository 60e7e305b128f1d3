/*
 * Registers handlers for server messages about other players, calls for help and bosses, and
 * stores what they bring in the session's tables. ListPlayers ties a pair of message numbers to
 * each handler; short ones stand inline, the rest are methods here. A call for help is added to
 * DeadHelpPanel and lights an icon, and EndHelp takes it away again. LeaveForCity needs
 * mNpcMapFlyName to be set before the server's answer comes, as that answer brings no destination.
 */
namespace Lantern;

/// <summary>Calls for help, requests of other players, and what the map is told about its objects.</summary>
public sealed partial class UIMsgReceive
{
    /// <summary>Where the button that leaves for the main city leads.</summary>
    public string mNpcMapFlyName = "";

    private static void SetSystem(PlayerSystemIDSpace.PlayerSystemInfo info)
    {
        // Both tables are written before the message goes out, so whoever hears it can read the
        // new values.
        Session.mMainCharacter.mPlayerSystemDic[info.nSystemID] = info.nAttriID;
        Session.mMainCharacter.mPlayerSystemLevelDic[info.nSystemID] = info.nSystemLevel;
        MsgDispatch.SendMsg(LocalMsgType.PLAYERSYSTEM_CHANGE, info.nSystemID, true);
    }

    private static void SetBossLevel(BossMeet.S_C_BossInfo boss)
    {
        var (ghosts, key) = (Session.mMap.mGhosts, boss.id.ToString());
        // News of a boss can come before the map knows it; an entry with only its id is made to
        // hold the level.
        if (!ghosts.TryGetValue(key, out var ghost)) ghosts[key] = ghost = new InterGhost { mID = (uint)boss.id };
        ghost.mBossEnhancementLevel = boss.nBossLevel;
    }

    private static void AnswerFlight(int question, string answer)
    {
        // "0" sends true and "-1" sends false; any other answer sends nothing.
        if (answer is "-1" or "0") MsgDispatch.SendMsg(question, answer == "0");
    }

    private static void JumpToLink()
    {
        if (XmlDataParse.mInstance is not { Destroyed: false } links) return;
        // The link needs five fields parted by '_', and the first two are not used here:
        // "a_b_city_120_80" leads to map "city" at 120, 80. A map name must therefore hold no
        // underscore, or the coordinates shift.
        var parts = links.mGPSPosMsg.Split('_');
        if (parts.Length < 5)
        {
            LoggerHelper.Warning($"No place to jump to: '{links.mGPSPosMsg}'");
            return;
        }
        links.mMapName = parts[2];
        links.mX = parts[3].QXToInt();
        links.mY = parts[4].QXToInt();
        links.mFlyLevel = 1;
        MsgDispatch.SendMsg(LocalMsgType.FLYSHOESTATE, 0);
        links.GotoGPSPos();
    }

    private void ListPlayers()
    {
        On<CommonSpace.ChatItemInfo>(69, 1, thing => Session.ChatShowDic[thing.nID] = thing);
        On<SendVersion.S2C_SendVersion>(78, 1, server =>
        {
            Session.nVersion = server.nVersion;
            MsgDispatch.SendMsg(LocalMsgType.NOTIFY_SYSTEM_VERSION, null, true);
        });
        // The full list and the single change below share SetSystem, so each system in the list
        // sends its own change message.
        On<PlayerSystemIDSpace.PlayerSystemVec>(79, 1, all => all.InfoList.ForEach(SetSystem));
        On<PlayerSystemIDSpace.PlayerSystemInfo>(79, 2, SetSystem);
        On<DeadHelpSysSpace.DeadHelpResult>(81, 1, call =>
        {
            if (call.nSucess == 1 && littleMap) littleMap.NeedHelpButtonCountDown();
        });
        On<DeadHelpSysSpace.DeadHelpData>(81, 2, call =>
        {
            if (call.playerInfo is not { } fallen) return;
            // The end is counted from the moment of arrival, with the duration from row 1 of the
            // table; that row must exist.
            fallen.nOsEndTime = TimerManager.GetUnixTimeStamp() + JsonDB.Get_DeadHelpSysDB(1)!._counttimes;
            DeadHelpPanel.AddParam(call);
            if (mainPanelIconNotify) mainPanelIconNotify.ShowHelpOther();
        });
        On<DeadHelpSysSpace.ToHelpResult>(81, 3, EndHelp);
        On<FriendProto.S_C_SendAllRequestInfo>(106, 1, requests =>
        {
            // The message carries the full list, so what was known before is dropped, not merged.
            mAllReqFriendInfoDic.Clear();
            // OfType also leaves out requests that carry no player. Of two with the same role id
            // the later one stays.
            foreach (var who in requests.listInfo.Select(request => request.PlayerInfo).OfType<CommonSpace.PlayerFacadeInfo>())
            {
                mAllReqFriendInfoDic[who.strRoleID ?? ""] = who;
            }
            if (mAllReqFriendInfoDic.Count > 0 && mainPanelIconNotify) mainPanelIconNotify.ShowFriendIcon(true);
        });
        On<ServerOperBackClientSpace.ServerOperBack>(998, 1, LeaveForCity);
        On<BossTarget.S_C_BossTargetPoint>(1009, 6, points =>
        {
            Session.mMainCharacter.mBossTreasureScore = points.nPoint;
            Session.CurrencyNumDic[Money.BossPoints] = points.nPoint;
        });
        On<BossMeet.S_C_BossInfo>(2013, 1, SetBossLevel);
    }

    private void EndHelp(DeadHelpSysSpace.ToHelpResult result)
    {
        LoggerHelper.Debug(result.nSucess == 1 ? "救人成功" : "救人失败");
        // After a failed rescue the call stays listed and the panel stays open.
        if (result.nSucess != 1) return;
        DeadHelpPanel.DeleteParam(result.nIndex);
        UIManager.GetInstance().Close("deadhelppanel");
        // The icon stands for all open calls, so it goes only with the last one.
        if (DeadHelpPanel.msgDic.Count > 0) LoggerHelper.Debug("剩余数量:" + DeadHelpPanel.msgDic.Count);
        else if (mainPanelIconNotify) mainPanelIconNotify.CloseHelpOtherIcon();
    }

    /// <summary>The server agrees that the player leaves; whatever he was after on this map is over.</summary>
    private void LeaveForCity(ServerOperBackClientSpace.ServerOperBack answer)
    {
        if (answer.nFunc != 1 || answer.nSure != 1) return;
        // The running errand is stopped before the flight, so that it does not go on steering the
        // player.
        if (DisplayMap.mTarget)
        {
            DisplayMap.mTarget.StopAutoMove();
            DisplayMap.ForgetErrand();
        }
        LoggerHelper.Debug("传送地图名称==222==" + mNpcMapFlyName);
        Session.Fly(mNpcMapFlyName, 0, 0, 0, "", 1);
    }
}
