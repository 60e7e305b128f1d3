namespace Lantern.Practice;

/// <summary>What a client must know before it shows a login: addresses, switches, servers and versions.</summary>
internal static class StartAnswer
{
    /// <summary>What all players of this server have before their numbers, wherever they came from.</summary>
    public const string Channel = "local";

    /// <summary>A server that several share is numbered from here on, by the one that somebody came from.</summary>
    public const int SharedFrom = 90000;

    private const int Quiet = 0, Lively = 1, New = 2, Recommended = 3, Closed = 5;

    /// <summary>The first of May 2040.</summary>
    private const long FarOff = 2219443200;

    /// <summary>
    /// All that are open are doors into the same world. The others are there to be refused by: one under repair, one that takes
    /// no newcomers, one that has not opened.
    /// </summary>
    private static readonly (string Name, int Flag, long Opens, int Limit)[] Servers =
    [
        ("Lanternford", Recommended, 0, 0), ("Mistfall", Closed, 0, 0), ("Heron Water", Lively, 0, 1), ("Mirror Lake", Recommended, 0, 0),
        ("Stone Bridge", Quiet, 0, 0), ("Spirit Gate", Recommended, 0, 0), ("Two Lanterns", New, 0, 0), ("High Pass", New, FarOff, 0),
    ];

    /// <summary>By its place in the list.</summary>
    public static string NameOf(int door) => Servers[door].Name;

    public static object Make(ServerSettings settings, AssetFiles assets, Dictionary<string, string> paths)
    {
        var web = settings.WebAddress;
        var version = assets.Version;
        var addresses = new Dictionary<string, object>
        {
            ["update_url"] = $"{web}/assets/", ["update_url2"] = $"{web}/assets/", ["verify_url"] = $"{web}/verify",
            ["notice_query_url"] = $"{web}/notice", ["server_record_url"] = $"{web}/roles", ["report_url"] = $"{web}/report",
            ["event_url"] = "", ["gift_fetch_url"] = "", ["webpay_url"] = "", ["gm_report_url"] = "", ["gm_issue_url"] = "",
            ["upload_url"] = "", ["rank_info_url"] = "",
            ["switch_list"] = new
            {
                update_assets = version is not null, update_package = false, hide_loading = false, gamewp = settings.WebPay is not null,
            },
        };
        foreach (var (name, path) in paths) addresses[name] = $"{web}/{path}";
        return new
        {
            param_list = addresses,
            page_server_info = new[] { new { page_name = "Servers 1-10", start_id = 1, end_id = 10 } },
            server_info = new[]
            {
                new
                {
                    plat_id = "local", plat_name = "Lantern", server_time = 0, last_server = settings.ServerId,
                    server_list = Servers.Select((server, index) => Server(settings, settings.ServerId + index, server)),
                },
            },
            version_info = version is null ? [] : new Dictionary<string, object> { ["assets_info"] = new { version } },
            merge_spid = Channel,
        };
    }

    private static object Server(ServerSettings settings, int id, (string Name, int Flag, long Opens, int Limit) server) => new
    {
        id, show_id = id, name = server.Name, flag = server.Flag, open_time = server.Opens, role_limit = server.Limit,
        ip = settings.Host, port = settings.GamePort, change_name = id == settings.ServerId ? 1 : 0,
        // Neither 0 nor the server's own id: both would mean that it is one for several nations.
        cross_id = SharedFrom + id, cross_ip = settings.Host, cross_port = settings.GamePort,
    };
}
