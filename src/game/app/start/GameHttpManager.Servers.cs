namespace Lantern;

/// <summary>What the login asks about the server list.</summary>
public sealed partial class GameHttpManager
{
    private const string LastAddressKey = "savedip";
    private const string LastPlatformKey = "last_plat_id";

    /// <summary>Where the player was last on the first platform.</summary>
    public ServerItem? FindRecommendServer() =>
        ServerInfoList is [var first, ..] ? FindServer(first.last_server) : null;

    /// <summary>By its own number or that of the server it shares with others; first on the platform where one was found last.</summary>
    public ServerItem? FindServer(int serverid)
    {
        if (ServerInfoList is not { } platforms) return null;
        var address = Preferences.GetString(LastAddressKey);
        ServerItem? Search(ServerInfo platform) => Array.Find(platform.server_list, server =>
            (server.id == serverid || server.cross_id == serverid) && (address.Length == 0 || server.ip == address));

        var last = Preferences.GetString(LastPlatformKey);
        var ofLast = platforms.Where(platform => last.Length > 0 && platform.plat_id == last).Select(Search);
        if (ofLast.FirstOrDefault(found => found is not null) is { } known) return known;
        foreach (var platform in platforms)
        {
            if (Search(platform) is not { } found) continue;
            Preferences.SetString(LastPlatformKey, platform.plat_id);
            return found;
        }
        return null;
    }

    public bool CheckShowServerItem(ServerItem? item) =>
        item is not null && (GameSdkManager.instance.GetUserType() == 1 || item.flag != 4);

    /// <summary>Whether one may enter; says why not when asked to.</summary>
    public bool CheckNeedOpen(ServerItem? item, bool showLog)
    {
        if (item is null) return false;
        if (GameSdkManager.instance.GetUserType() == 1) return true;
        if (TimerManager.GetCurrentTime() < item.open_time)
        {
            var opening = TimeFormatHelper.GetDateTimeFrom1970Ticks(item.open_time);
            if (showLog) Global.Alert(Global.GetTip("G_H_M_10373", $"{opening:yyyy-MM-dd HH:mm:ss}"));
            return false;
        }
        if (item.flag is not (4 or 5)) return true;
        if (!showLog) return false;
        Global.Alert(Global.GetTip(item.flag == 5 ? "G_H_M_10375" : "G_H_M_10374"));
        Get_Http_InitInfoAgain();
        return false;
    }
}
