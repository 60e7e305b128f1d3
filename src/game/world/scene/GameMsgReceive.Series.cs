namespace Lantern;

/// <summary>Whoever slays one player after the other is called out.</summary>
public partial class GameMsgReceive
{
    private const int SeriesPause = 5000;
    private const int LongestSeries = 5;

    public string GetContinuousKillSound(int count) =>
        count is >= 1 and <= LongestSeries ? Global.GetTip("G_M_R_" + (10382 + count)) : "";

    private void CountKill(Player3DMain player, Player3D dead)
    {
        if (dead.mObjectType is not (InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_MONSTER)) return;
        if ((dead.mTeXiao & CountsForNoSeries) == 0) MsgDispatch.SendMsg(LocalMsgType.ADD_CONTINUOUS_KILL);
        if (dead.mObjectType != InterGhost.GHOST_TYPE_PLAYER) return;
        if (JsonDB.Get_client_configDB(1)?._continuous_kill_map.Contains(Global.GetMapID()) != true) return;
        var now = TimerManager.getTime();
        var ended = now - player.continuousKillTime >= SeriesPause || player.continuousKillCount >= LongestSeries;
        player.continuousKillCount = ended ? 1 : player.continuousKillCount + 1;
        player.continuousKillTime = now;
        // One alone is only worth a word the first time on a map.
        if (player.continuousKillCount == 1 && player.hasFirstKillInThisMap) return;
        player.hasFirstKillInThisMap |= player.continuousKillCount == 1;
        MsgDispatch.SendMsg(LocalMsgType.KILLING_SOUND, GetContinuousKillSound(player.continuousKillCount));
    }
}
