namespace Lantern.Practice;

/// <summary>What a client must know before it shows a login: addresses, switches, servers and versions.</summary>
internal static class StartAnswer
{
    private const int Recommended = 3, Closed = 5;

    public static object Make(ServerSettings settings, AssetFiles assets)
    {
        var web = settings.WebAddress;
        var version = assets.Version;
        return new
        {
            param_list = new
            {
                update_url = $"{web}/assets/", update_url2 = $"{web}/assets/", verify_url = $"{web}/verify", notice_query_url = $"{web}/notice",
                server_record_url = $"{web}/roles", report_url = $"{web}/report", event_url = "", gift_fetch_url = "", webpay_url = "",
                gm_report_url = "", gm_issue_url = "", upload_url = "", rank_info_url = "",
                switch_list = new { update_assets = version is not null, update_package = false, hide_loading = false },
            },
            page_server_info = new[] { new { page_name = "1-10", start_id = 1, end_id = 10 } },
            server_info = new[]
            {
                new
                {
                    plat_id = "local", plat_name = "Lantern", server_time = 0, last_server = settings.ServerId,
                    server_list = new[]
                    {
                        Server(settings, settings.ServerId, "Lanternford", Recommended), Server(settings, settings.ServerId + 1, "Mistfall", Closed),
                    },
                },
            },
            version_info = version is null ? [] : new Dictionary<string, object> { ["assets_info"] = new { version } },
            merge_spid = "local",
        };
    }

    private static object Server(ServerSettings settings, int id, string name, int flag) => new
    {
        id, show_id = id, name, flag, open_time = 0, role_limit = 0, ip = settings.Host, port = settings.GamePort, change_name = 0,
        // Neither 0 nor the server's own id: both would mean that it is one for several nations.
        cross_id = 90000 + id, cross_ip = settings.Host, cross_port = settings.GamePort,
    };
}
