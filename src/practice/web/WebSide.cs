using System.Text;
using System.Text.Json;
using static Lantern.Practice.WebPaths;

namespace Lantern.Practice;

/// <summary>
/// The web services that a client asks before and beside the game: the start-up answer, files of an update, the login's
/// verification, notices and reports. A function from call to answer, so a game that plays by itself needs no network.
/// </summary>
public sealed class WebSide(ServerSettings settings, Characters characters, Tickets tickets, WebPaths? paths = null)
{
    private const int Notices = 4;

    private readonly AssetFiles assets = new(settings.Assets);

    public WebAnswer Answer(WebCall call)
    {
        var answer = Serve(call);
        settings.Called?.Invoke(call, answer.Status);
        return answer;
    }

    private WebAnswer Serve(WebCall call)
    {
        var query = Queries.Read(call.Query);
        var (service, file) = Split(call.Path);
        return paths?.Answer(service, call) ?? service switch
        {
            "query" => Json(StartAnswer.Make(settings, assets, paths?.Told ?? [])),
            "assets" => assets.Answer(file, call.Headers),
            "verify" => Json(Verify(query)),
            "roles" => Json(Roles(query)),
            "notice" => Json(new { data = Enumerable.Range(1, Notices).Select(Notice) }),
            // Reports are taken and forgotten: this server counts nobody.
            "report" => new WebAnswer(200, []),
            _ => new WebAnswer(404, Encoding.UTF8.GetBytes($"There is no {call.Path} here.")),
        };
    }

    /// <summary>Where an account has characters is told only to who knows the channel's key.</summary>
    private object Roles(Queries query)
    {
        var account = query["uid"];
        var knowsKey = ChannelKeys.Signed("RoleQueryKey", query["spid"] + account, query["sign"], ChannelKeys.Digest);
        if (!knowsKey) return new { code = 1, data = Array.Empty<string>() };
        var servers = characters.Of(account).Select(role => role.Server > 0 ? role.Server : settings.ServerId).Distinct();
        return new { code = 0, data = servers.Select(server => server.ToString()) };
    }

    /// <summary>Signs for an account. Here everybody is who he says he is; the game side takes him only with this sign.</summary>
    private object Verify(Queries query)
    {
        var account = $"{query["plat_id"]}_{AccountIn(query["data"])}";
        return new
        {
            ret = 0,
            msg = "",
            data = new
            {
                user_id = account, plat_id = query["plat_id"], user_type = 0, login_time = Clock.Wall.GetUtcNow().ToUnixTimeSeconds(),
                login_sign = tickets.Issue(account), version = "", res_version = "",
            },
        };
    }

    /// <summary>The channel's login answer: JSON with the account's name, in Base64.</summary>
    private static string AccountIn(string data)
    {
        try
        {
            using var login = JsonDocument.Parse(Convert.FromBase64String(data));
            return login.RootElement.TryGetProperty("uid", out var uid) ? uid.ToString() : "player";
        }
        catch (Exception error) when (error is FormatException or JsonException or InvalidOperationException)
        {
            return "player";
        }
    }

    /// <summary>One of each kind.</summary>
    private static object Notice(int kind) => new
    {
        title = Starter.Say("WORLD_NOTICE_TITLE_" + kind), content = Starter.Say("WORLD_NOTICE_TEXT_" + kind),
        info_type = kind.ToString(), img_url = "",
    };

    private static (string Service, string File) Split(string path)
    {
        var parts = path.TrimStart('/').Split('/', 2);
        return (parts[0], parts.ElementAtOrDefault(1) ?? "");
    }
}
