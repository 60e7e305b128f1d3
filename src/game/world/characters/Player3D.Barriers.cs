/*
 * Tells whether a closed cell of the map bars the way, and holds back the notice that goes with it
 * while the last one is fresh.
 */
namespace Lantern;

public partial class Player3D
{
    private int m_blockAlertTime;

    /// <summary>A closed barrier; now and then the player is told why, or the server is asked.</summary>
    public bool CheckIfBlockArea(int x, int y)
    {
        if (Global.mInterClient is not { Destroyed: false } session) return false;
        // The key packs both numbers into one: x 12 and y 34 make 120034.
        if (!session.mMap.mMapStopBlockPos.TryGetValue(y + x * 10000, out var cell)) return false;
        if (DisplayGround.mBlockKeyList.Contains(cell.mKey)) return false;
        var now = TimerManager.GetUnixTimeStamp();
        // A difference of 0 or 1 still blocks, but silently.
        if (now - m_blockAlertTime <= 1) return true;
        m_blockAlertTime = now;
        var barrier = JsonDB.Get_dynamic_blocksDB(cell.mKey);
        if (barrier?._ask_server == 1) ToServer.misc.StepOntoDynamicBlock(new() { blockId = barrier._blks_id });
        else Global.Alert(barrier?._blks_text ?? Global.GetTip("P_D_10540"));
        return true;
    }
}
