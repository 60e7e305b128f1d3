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
            order.map, order.x, order.y, order.target, order.walk, FindCountryType.TargetCountry, DisplayMap.mFlyToFight, false);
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
        if (DisplayMap.mContinuFindRoud.Length > 0) GoOnAlong(DisplayMap.mContinuFindRoud);
        else if (DisplayMap.lastEnermyCountryLoadData is { targetMapId.Length: > 0, taregtPos: var goal } road)
        {
            DisplayMap.CrossAutoFindRoad(
                road.targetMapId, goal.X, goal.Y, road.targetId, DisplayMap.mWalk, road.countryType, DisplayMap.mFlyToFight, false);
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

    /// <param name="road">As <see cref="DisplayMap.mContinuFindRoud"/> has it.</param>
    private static void GoOnAlong(string road)
    {
        LoggerHelper.Debug("ContinuFindRoad > " + road);
        var parts = road.Split('_');
        var (x, y) = (parts.ElementAtOrDefault(1).QXToFloat(), parts.ElementAtOrDefault(2).QXToFloat());
        var (target, nations) = (parts.ElementAtOrDefault(4) ?? "", 0);
        // The name of a target may have the separator in it.
        if (parts.Length > 5) (target, nations) = (string.Join('_', parts[4..^1]), parts[^1].QXToInt());
        DisplayMap.CrossAutoFindRoad(parts[0], x, y, target, DisplayMap.mWalk, (FindCountryType)nations, DisplayMap.mFlyToFight, true);
    }
}
