using DigSystem;
using Lantern;

namespace LogicLibrary;

/// <summary>Leads the player to where his treasure map has its cross.</summary>
public sealed class TreasureMapPanelLogic : ModelBase
{
    public const string TreasureMapPanelData_UpdateAwardInfo = "TreasureMapPanelData_UpdateAwardInfo";
    public const int TreasureMapId = 1456;

    public void StartGoToTreasureMap(DigInfo? place)
    {
        if (place is null || DisplayMap.mTarget is not { Destroyed: false } player) return;
        DisplayMap.SetmAutoFightState(0);
        DisplayMap.mStartAutoFight = false;
        player.StopMove();
        if (DisplayMap.mIsSitting) SittingData.Instance.OrNull()?.CanelSitting();
        QxWindowMgrView.Instance.OrNull()?.Close();
        (DisplayMap.mLastFindMap, DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY) = (place.strMap, place.nPosX, place.nPosY);
        (DisplayMap.mLastFindTargetName, DisplayMap.mLastFindTargetID) = ("", 0);
        DisplayMap.ResetLastFindData();
        DisplayMap.mWalk = 1;
        DisplayMap.CrossAutoFindRoad(place.strMap, place.nPosX, place.nPosY, "", 1, FindCountryType.None, false, false);
        // Any new walk gives up the last dig, so this one comes after it.
        DisplayMap.DigDic = new Dictionary<string, object>
        {
            ["map"] = place.strMap, ["x"] = (float)place.nPosX, ["y"] = (float)place.nPosY, ["id"] = place.nTargetid,
        };
    }

    public void UpdateAwardInfo(Msg_S2C_DigSystem_Notify_Lottery result) =>
        MsgDispatch.SendMsg(TreasureMapPanelData_UpdateAwardInfo, result);

    /// <param name="needTip">Whoever has no map sees where to get one.</param>
    public void DigNextTreasureMap(bool needTip)
    {
        if (needTip && !CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(TreasureMapId, 1, false, true)) return;
        ToServer.DigSystem.NextTreasureMap();
    }
}
