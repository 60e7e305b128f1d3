namespace Lantern;

/// <summary>Addresses and versions. Defaults until the start-up answer replaces most of them.</summary>
public static class config
{
    public const string domainName = "";

    public static string configDomainName = "";
    public static bool SongShen;
    public static string serverIP = "127.0.0.1";
    public static string defaultIP = "127.0.0.1";
    public static string defaultPort = "80";

    /// <summary>Checks a channel login; also means "a server is chosen" to the login.</summary>
    public static string serverVerify = "";

    /// <summary>Id of the chosen game server.</summary>
    public static int serverThisID = 1001;
    public static string assetsVersion = "0";
    public static string baseAssetsVersion = "0";
    public static string assetsURL = "";
    public static string assetsURL2 = "";
    public static string giftFetchUrl = "";

    /// <summary>Signs gift-code requests; comes with the packaged channel settings, never with the code.</summary>
    public static string giftFetchKey = "";

    /// <summary>Proves to the game server that the channel has taken the money.</summary>
    public static string payKey = "";
    public static string logReportUrl = "";
    public static string logReportDataUrl = "";
    public static string noticeQueryUrl = "";
    public static string gmReportUrl = "";
    public static string gmActUrl = "";
    public static string gmActIssueUrl = "";
    public static string gmActIssueDelUrl = "";
    public static string gmActIssueLinkUrl = "";
    public static string uploadUrl = "";
    public static string rank_info_url = "";
    public static string event_url = "";
    public static string webPay_Url = "";
    public static string webPayUrl = "";
    public static string rebateUrl = "";
    public static bool useHttps;

    public static string GetHttpsUrlTitle() => useHttps ? "https://" : "http://";

    /// <summary>Where events are reported to; stays what it was when first asked for.</summary>
    public static string GetLogReportDataUrl()
    {
        if (GameSdkManager.gamereporturl.Length > 0) return GameSdkManager.gamereporturl;
        var own = GameSdkManager.GetGameReportUrl();
        if (own.Length == 0 && GameHttpManager.GetDomainName() is { Length: > 0 } domain)
        {
            own = logReportDataUrl = $"{GetHttpsUrlTitle()}report.{domain}/report.php";
        }
        return GameSdkManager.gamereporturl = own;
    }

    /// <summary>With places for the caller to fill, counted from 1.</summary>
    public static string GetWebPayUrl() => webPayUrl = webPay_Url + "?channelId={1}&agentId={2}&pkg={3}&data={4}&device={5}";

    public static string GetRebateUrl() =>
        rebateUrl = event_url + "?type={0}&spid={1}&user_id={2}&role_id={3}&server_id={4}&time={5}&sign={6}";
}
