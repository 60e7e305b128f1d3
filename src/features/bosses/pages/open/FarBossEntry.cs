using ServerInfoProto;

namespace Lantern;

/// <summary>The way to a boss on the ground that all servers share. Its page and the notice of its return lead there alike.</summary>
public static class FarBossEntry
{
    /// <param name="servers">Those that have such ground; the first is taken.</param>
    /// <returns>False after saying that there is none.</returns>
    public static bool Go(bosswindowDB boss, IReadOnlyList<SC_ServerInfoNodeSimple> servers)
    {
        if (servers is not [var server, ..])
        {
            Global.Alert(Global.GetTip("TIP_BOSSWINDOW_SERVERTIP"));
            return false;
        }
        ToServer.ClientOperThroughServer.GoToWorldPosition(boss._pos);
        var hasCrossed = Global.GetMapID().Contains(Maps.FarSnows);
        if (!hasCrossed) My.Session.ReqCrossPlay(server.iMasterServerID, server.iServerID);
        return true;
    }
}
