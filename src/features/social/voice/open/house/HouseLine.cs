using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>
/// The way to the game's own voice server, for texts, clips and rooms alike: what is to be done goes out in batches, and each answer
/// tells what has happened meanwhile.
/// </summary>
/// <param name="address">Such as <c>http://localhost:8090/voice</c>.</param>
public sealed class HouseLine(string address)
{
    private const float Resting = 1, Talking = 0.1f, Failing = 3;
    private const string ClipFolder = "/voice/clip/";

    private readonly List<JsonObject> orders = [];
    private Pulse? pulse;
    private WebRequest? call;
    private byte[] batch = [];
    private int number;
    private double next;
    private long caller;

    /// <summary>What has happened, by its kind.</summary>
    public event Action<string, JsonObject>? Heard;

    /// <summary>Every frame, as long as the line is open.</summary>
    public event Action? Passed;

    /// <summary>Somebody may be speaking, so it asks more often.</summary>
    public bool IsLively { get; set; }

    /// <summary>Runs what takes longer than a frame.</summary>
    public Component Frames => Open();

    public void Order(string what, JsonObject? details = null)
    {
        Open();
        details ??= [];
        details["do"] = what;
        orders.Add(details);
        if (what != "speech") next = 0;
    }

    public WebRequest Upload(byte[] clip) => Post("upload", clip, "application/octet-stream");

    /// <summary>
    /// None for an address of somebody else. Players may reach the same server by different names, so only the file counts.
    /// </summary>
    public string? Own(string clip)
    {
        if (!Uri.TryCreate(clip, UriKind.Absolute, out var place)) return null;
        if (!place.AbsolutePath.StartsWith(ClipFolder, StringComparison.Ordinal)) return null;
        var file = place.AbsolutePath[ClipFolder.Length..];
        return file.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '.') ? $"{address}/clip/{file}" : null;
    }

    public void Close()
    {
        if (pulse) pulse!.Node.Destroy();
        (pulse, call, number) = (null, null, 0);
        orders.Clear();
    }

    private static string Who()
    {
        var account = GameSdkManager.instance.login_user;
        var user = Uri.EscapeDataString(GameParlasdkConfig.GetUserID());
        return $"user={user}&account={Uri.EscapeDataString(account.user_id)}&sign={Uri.EscapeDataString(account.login_sign)}";
    }

    private WebRequest Post(string what, byte[] content, string type) =>
        new WebRequest($"{address}/{what}?{Who()}", "POST") { Content = content, ContentType = type }.Send();

    private Pulse Open()
    {
        if (pulse) return pulse!;
        pulse = new Node(nameof(HouseLine)).Add<Pulse>();
        pulse.Passed = Pass;
        return pulse;
    }

    private void Pass()
    {
        Passed?.Invoke();
        if (call is { Done: true }) Read();
        if (call is not null || Clock.RealNow < next || GameSdkManager.GetRoleID() is not (not 0 and var role)) return;
        // What another character wanted is forgotten.
        if (role != caller) (caller, batch) = (role, []);
        if (batch.Length == 0)
        {
            var all = new JsonObject { ["number"] = ++number, ["orders"] = new JsonArray([.. orders]) };
            batch = Encoding.UTF8.GetBytes(all.ToJsonString(JsonParse.ByName));
            orders.Clear();
        }
        call = Post("line", batch, "application/json");
        next = Clock.RealNow + (IsLively ? Talking : Resting);
    }

    private void Read()
    {
        var answer = call!;
        call = null;
        if (answer.Error is { } error)
        {
            // The same batch again: the server knows by its number whether it has it already.
            LoggerHelper.Debug("HouseLine: " + error);
            next = Clock.RealNow + Failing;
            return;
        }
        batch = [];
        try
        {
            foreach (var news in JsonNode.Parse(answer.Body)!.AsArray()) Tell(news!.AsObject());
        }
        catch (Exception damaged) when (damaged is JsonException or InvalidOperationException or NullReferenceException)
        {
            LoggerHelper.Error("HouseLine: " + damaged.Message);
        }
    }

    /// <summary>Much of it was said by other players: what is damaged costs only itself.</summary>
    private void Tell(JsonObject news)
    {
        try
        {
            Heard?.Invoke((string)news["is"]!, news);
        }
        catch (Exception damaged) when (damaged is JsonException or InvalidOperationException or NullReferenceException or FormatException)
        {
            LoggerHelper.Error("HouseLine: " + damaged.Message);
        }
    }

    private sealed class Pulse : Component
    {
        public Action? Passed;

        protected override void OnUpdate() => Passed?.Invoke();
    }
}
