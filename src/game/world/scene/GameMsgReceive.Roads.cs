using System.Collections;

namespace Lantern;

/// <summary>The server, or a road over several maps, sends the player somewhere.</summary>
public partial class GameMsgReceive
{
    private Routine? findroadCoroutine;

    public void processFindRoadGoto(cNotifyFindRoadGotoNotify order)
    {
        if (Global.uiMsgReceive.OrNull()?._DisplayGround is not { Destroyed: false, initflag: > 0 })
        {
            // Nobody can walk yet; only the latest order counts.
            findroadCoroutine?.Stop();
            findroadCoroutine = StartRoutine(WaitFindRoadGoto(order));
            return;
        }
        if (Player is { } player)
        {
            player.StopAutoMove();
            player.AttackTarget = null;
        }
        DisplayMap.mStartFindTarget = false;
        DisplayMap.mWalk = order.walk;
        var treasure = DisplayMap.DigDic;
        DisplayMap.CrossAutoFindRoad(
            order.map.Split('#')[0], order.x, order.y, order.target, order.walk, FindCountryType.TargetCountry, DisplayMap.mFlyToFight, false);
        if (treasure is not null) DisplayMap.DigDic = treasure;
    }

    public IEnumerator WaitFindRoadGoto(cNotifyFindRoadGotoNotify order)
    {
        yield return DelayWaitCache.Delay_02;
        processFindRoadGoto(order);
    }

    /// <summary>The player has come through a way out: on to the next.</summary>
    public void ContinuFindRoad()
    {
        DisplayMap.ForgetRefusedFlight();
        // Or he has entered a dungeon instead: it is no question then whether he wants to leave it.
        if (Global.MapRow is { _autoRoadNeedLeave: 1, _scene_id: var here }
            && here != DisplayMap.mLastFindMap && here != DisplayMap.lastEnermyCountryLoadData.targetMapId)
        {
            DisplayMap.ResetLastFindData();
            XmlDataParse.mInstance.OrNull()?.GoOnOutside();
        }
        if (DisplayMap.mContinuFindRoud.Length > 0)
        {
            LoggerHelper.Debug("ContinuFindRoad > " + DisplayMap.mContinuFindRoud);
            var parts = DisplayMap.mContinuFindRoud.Split('_');
            // The name of a target may have the separator in it.
            var (target, nations) = parts.Length > 5 ? (string.Join('_', parts[4..^1]), parts[^1].QXToInt()) : (parts.ElementAtOrDefault(4) ?? "", 0);
            DisplayMap.CrossAutoFindRoad(
                parts[0], parts.ElementAtOrDefault(1).QXToFloat(), parts.ElementAtOrDefault(2).QXToFloat(), target, DisplayMap.mWalk,
                (FindCountryType)nations, DisplayMap.mFlyToFight, true);
        }
        else if (DisplayMap.lastEnermyCountryLoadData is { targetMapId.Length: > 0 } road)
        {
            DisplayMap.CrossAutoFindRoad(
                road.targetMapId, road.taregtPos.X, road.taregtPos.Y, road.targetId, DisplayMap.mWalk, road.countryType, DisplayMap.mFlyToFight, false);
        }
        // The way out itself was where he was going.
        else if (DisplayMap.mLastFindMap != Global.GetMapID()) DisplayMap.mIsCrossAuto = false;
    }

    public void StopMainPlayerAction()
    {
        if (Player is not { } player) return;
        player.StopAutoMove();
        player.AttackTarget = null;
        DisplayMap.mStartFindTarget = DisplayMap.mIsCrossAuto = DisplayMap.mIsDoTask = DisplayMap.mIsDoingTask = false;
        DisplayMap.mLastFindTargetName = "";
        DisplayMap.mLastFindTargetID = 0;
        DisplayMap.ResetLastFindData();
    }
}
