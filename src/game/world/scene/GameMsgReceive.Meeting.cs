using System.Collections;

namespace Lantern;

/// <summary>Whoever comes into view waits for his turn: one figure a frame, in the order of their coming.</summary>
public partial class GameMsgReceive
{
    private const float Watch = 3;

    public int MapMeetPing;
    public float MapMeetPingTime;

    private Routine? meeting;

    public void processMapMeetAddQueue(InterGhost ghost)
    {
        if (!MeetList.Contains(ghost.mID)) MeetList.Add(ghost.mID);
    }

    public IEnumerator MapMeet()
    {
        while (true)
        {
            MapMeetPing++;
            if (MeetList.Count > 0 && Map is { } map)
            {
                var id = MeetList[0];
                MeetList.RemoveAt(0);
                try
                {
                    // By now the record may know more, or be gone.
                    if (map.Ghost(id) is { } ghost) processMapMeet(ghost);
                }
                catch (Exception error)
                {
                    LoggerHelper.Warning($"MapMeet 异常:{error.Message}    StackTrace:{error.StackTrace}");
                }
            }
            yield return null;
        }
    }

    public void processMapDequeue(uint id)
    {
        if (!MeetList.Remove(id)) processMapBye(id);
        Session.OrNull()?.mMapItemOwnerIdDic.Remove(id);
    }

    public void processMapBye(uint id)
    {
        if (DisplayMap.mLayerMid is not { } layer) return;
        var left = layer.find_object(id);
        if (Player is { } player && player.AttackTarget && player.AttackTarget == left) player.AttackTarget = null;
        if (id == LastFindNpcID) NpcTalkOver();
        if (left)
        {
            if (left.isDie) SetLocalGhostData(left);
            // One still sees how he lies there.
            left.Node.Destroy(left.isDie ? 1 : 0);
        }
        layer.remove_object(left, id);
        CheckTargetMove(id);
    }

    /// <summary>For scripts: called before somebody dead goes.</summary>
    public void SetLocalGhostData(DisplayPixesObject dead) { }

    private void WatchMeeting()
    {
        MapMeetPingTime += Clock.Delta;
        if (MapMeetPingTime < Watch) return;
        MapMeetPingTime = 0;
        if (MapMeetPing < 1)
        {
            meeting?.Stop();
            meeting = StartRoutine(MapMeet());
        }
        else MapMeetPing = 0;
    }
}
