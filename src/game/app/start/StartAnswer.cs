using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>What the start-up service says: addresses, switches, servers, newest versions. Read whole or not at all.</summary>
public sealed class StartAnswer
{
    public JsonObject serverAllJson = [];
    public JsonNode? param_listJson;
    public JsonNode? switch_listJson;
    public JsonNode? server_infoJson;
    public JsonNode? version_infoJson;
    public JsonNode? package_infoJson;
    public JsonNode? assets_infoJson;
    public JsonNode? pay_infoJson;
    public JsonNode? page_server_infoJson;
    public List<ServerInfo>? Servers;
    public Dictionary<string, ServerPageData> Pages = [];
    public GamePackageInfo? Package;

    /// <summary>Throws when the text is no such answer.</summary>
    public static StartAnswer Parse(string text)
    {
        var all = JsonNode.Parse(text)?.AsObject() ?? throw new FormatException("serverAllJson is null! " + text);
        var answer = new StartAnswer
        {
            serverAllJson = all,
            param_listJson = all["param_list"],
            page_server_infoJson = all["page_server_info"],
        };
        answer.switch_listJson = answer.param_listJson?["switch_list"];
        answer.pay_infoJson = answer.param_listJson?["pay_info"];
        answer.ReadServerList(all);
        if (all["version_info"] is { } versions)
        {
            answer.version_infoJson = versions;
            answer.assets_infoJson = versions["assets_info"];
            if (versions.AsObject().ContainsKey("package_info"))
            {
                answer.package_infoJson = versions["package_info"] ?? throw new FormatException("package_info is null");
                answer.Package = PackageOf(answer.package_infoJson);
            }
        }
        return answer;
    }

    /// <summary>Off also where the answer holds anything else: nothing of the start may end here.</summary>
    public bool Switch(string key) => (switch_listJson as JsonObject)?[key] is JsonValue value && value.TryGetValue(out bool on) && on;

    private static GamePackageInfo PackageOf(JsonNode json) => new()
    {
        version = QXJsonUtil.GetString(json, "version"),
        name = QXJsonUtil.GetString(json, "name"),
        desc = QXJsonUtil.GetString(json, "desc"),
        url = QXJsonUtil.GetString(json, "url"),
        size = QXJsonUtil.GetLong(json, "size"),
        md5 = QXJsonUtil.GetString(json, "md5"),
        msg = QXJsonUtil.GetString(json, "msg"),
    };

    private static ServerItem ServerOf(JsonNode? json) => new()
    {
        id = QXJsonUtil.GetInt(json, "id"),
        show_id = QXJsonUtil.GetInt(json, "show_id"),
        name = QXJsonUtil.GetString(json, "name"),
        open_time = QXJsonUtil.GetLong(json, "open_time"),
        flag = QXJsonUtil.GetInt(json, "flag"),
        role_limit = QXJsonUtil.GetInt(json, "role_limit"),
        ip = QXJsonUtil.GetString(json, "ip"),
        port = QXJsonUtil.GetInt(json, "port"),
        cross_id = QXJsonUtil.GetInt(json, "cross_id"),
        cross_ip = QXJsonUtil.GetString(json, "cross_ip"),
        cross_port = QXJsonUtil.GetInt(json, "cross_port"),
        serverIssGuanMing = QXJsonUtil.GetInt(json, "change_name"),
    };

    private void ReadServerList(JsonObject all)
    {
        try
        {
            ReadPages();
            if (!all.ContainsKey("server_info")) return;
            server_infoJson = all["server_info"] ?? throw new FormatException("server_info is null");
            ReadServers(server_infoJson.AsArray());
        }
        catch (Exception error)
        {
            throw new FormatException($"parse server list failed:{error.Message}  StackTrace:{error.StackTrace}", error);
        }
    }

    private void ReadPages()
    {
        foreach (var page in page_server_infoJson?.AsArray() ?? [])
        {
            var made = new ServerPageData
            {
                pageName = QXJsonUtil.GetString(page, "page_name"),
                startId = QXJsonUtil.GetInt(page, "start_id"),
                endId = QXJsonUtil.GetInt(page, "end_id"),
            };
            Pages.TryAdd(made.pageName, made);
        }
    }

    private void ReadServers(JsonArray platforms)
    {
        Servers = [];
        foreach (var platform in platforms)
        {
            var servers = platform?["server_list"]?.AsArray().Select(ServerOf).ToArray() ?? [];
            Servers.Add(new ServerInfo
            {
                last_server = QXJsonUtil.GetInt(platform, "last_server"),
                plat_id = QXJsonUtil.GetString(platform, "plat_id"),
                plat_name = QXJsonUtil.GetString(platform, "plat_name"),
                server_time = QXJsonUtil.GetLong(platform, "server_time"),
                server_list = servers,
            });
            foreach (var server in servers)
            {
                Pages.Values.FirstOrDefault(page => page.startId <= server.id && server.id <= page.endId)?.serverList.Add(server);
            }
        }
    }
}
