using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lantern.Practice;

/// <summary>
/// Where the clients' voices come together: each asks again and again, brings what it wants done, and is told what has happened since.
/// Chat rooms are kept here; other services take the orders that are theirs.
/// </summary>
public sealed class VoiceLine : Service
{
    private const int Patience = 20_000;

    private readonly Dictionary<long, VoiceMember> members = [];

    public IEnumerable<VoiceMember> Members => members.Values;

    public VoiceMember? Find(Player player) => members.GetValueOrDefault(player.Role.Id);

    /// <summary>Who writes there hears nothing back: his client shows his own line.</summary>
    public void Write(string room, string from, string text, string attach, VoiceMember? writer = null)
    {
        foreach (var member in Members.Where(member => member != writer && member.Rooms.Contains(room)))
        {
            member.Tell("text", new() { ["room"] = room, ["from"] = from, ["text"] = text, ["attach"] = attach });
        }
    }

    protected internal override void Left(Player player)
    {
        if (members.Remove(player.Role.Id, out var member)) World.Each(service => service.Silenced(member));
    }

    protected internal override void EverySecond()
    {
        foreach (var member in members.Values) member.IsAway = World.Now - member.SeenAt > Patience;
    }

    [Web("voice")]
    private WebAnswer Serve(WebCall call)
    {
        var parts = call.Path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        if (parts is [_, "clip", var file]) return World.Get<VoiceClips>().Hand(file);
        var query = Queries.Read(call.Query);
        if (Caller(query) is not { } player) return new WebAnswer(403, []);
        return parts switch
        {
            [_, "upload"] => World.Get<VoiceClips>().Take(call.Content),
            [_, "line"] => Answer(MemberFor(player, query["user"]), call.Content),
            _ => new WebAnswer(404, []),
        };
    }

    /// <summary>The character belongs to the account, and the account has logged in.</summary>
    private Player? Caller(Queries query)
    {
        if (!long.TryParse(query["user"].Split('_')[^1], out var id)) return null;
        if (World.Players.Find(player => player.Role.Id == id) is not { IsCompany: false } player) return null;
        var known = !World.Tickets.Needed || World.Tickets.Holds(player.Role.Account, query["sign"]);
        return known && player.Role.Account == query["account"] ? player : null;
    }

    /// <summary>Whoever has logged in again begins anew.</summary>
    private VoiceMember MemberFor(Player player, string user) =>
        Find(player) is { } known && known.Player == player ? known : members[player.Role.Id] = new VoiceMember(player, user);

    private WebAnswer Answer(VoiceMember member, byte[] content)
    {
        (member.SeenAt, member.IsAway) = (World.Now, false);
        try
        {
            var batch = JsonNode.Parse(content);
            // An answer that was lost on its way is given again.
            if ((int)batch!["number"]! is var number && number == member.Number) return member.LastAnswer;
            member.Number = number;
            foreach (var order in batch["orders"]!.AsArray()) Obey(member, order!.AsObject());
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or NullReferenceException or FormatException)
        {
            return new WebAnswer(400, Encoding.UTF8.GetBytes(error.Message));
        }
        World.Each(service => service.Hearing(member));
        return member.LastAnswer = new WebAnswer(200, Encoding.UTF8.GetBytes(member.TakeNews()), "application/json; charset=utf-8");
    }

    private void Obey(VoiceMember member, JsonObject order)
    {
        string what = Text("do"), room = Text("room"), to = Text("to");
        switch (what)
        {
            case "login":
                var right = ChannelKeys.Is("im_password", Text("password"));
                member.Tell("login", new() { ["code"] = right ? 0 : 1, ["user"] = member.User });
                break;
            case "logout":
                member.Rooms.Clear();
                member.Tell("logout");
                break;
            case "enter":
                // There is one; nations and guilds write in the game's own chat.
                if (ChannelKeys.Is("im_anchor_room", room)) member.Rooms.Add(room);
                member.Tell("entered", new() { ["room"] = room });
                break;
            case "exit":
                member.Rooms.Remove(room);
                member.Tell("exited", new() { ["room"] = room });
                break;
            case "exitall":
                member.Rooms.Clear();
                member.Tell("exitedall");
                break;
            case "text":
                var passed = Pass(member, to, order);
                member.Tell("sent", new() { ["request"] = (ulong)order["request"]!, ["code"] = passed ? 0 : 1 });
                break;
            case "gift" or "clip" when member.Rooms.Contains(to):
                foreach (var other in Members.Where(other => other != member && other.Rooms.Contains(to)))
                {
                    other.Tell(what, Copy(order, member, to));
                }
                break;
            case "clip" when Members.FirstOrDefault(other => other.User == to) is { } friend:
                if (!Relations.Blocks(friend.Player, member.Player.Role)) friend.Tell(what, Copy(order, member, to));
                break;
            default: World.Each(service => service.Ordered(member, what, order)); break;
        }

        string Text(string name) => order[name] is JsonValue value ? value.ToString() : "";
    }

    /// <summary>
    /// A line comes with all that the anchor's own program shows of its writer; the others read its text alone. Who he is, the server
    /// knows.
    /// </summary>
    private bool Pass(VoiceMember member, string room, JsonObject order)
    {
        const int longest = 2047;
        if (!member.Rooms.Contains(room)) return false;
        if ((string?)JsonNode.Parse((string)order["text"]!)?["text"] is not { Length: > 0 and <= longest } text) return false;
        var attach = ((string?)order["attach"] ?? "").Split('|');
        if (attach.Length < 9) return false;
        (attach[1], attach[2]) = (member.Player.Role.Id.ToString(), member.Player.Name);
        Write(room, member.User, text, string.Join('|', attach), member);
        return true;
    }

    private static JsonObject Copy(JsonObject order, VoiceMember from, string to)
    {
        var copy = (JsonObject)order.DeepClone();
        (copy["room"], copy["from"]) = (to, from.User);
        return copy;
    }
}

/// <summary>A client on the line.</summary>
public sealed class VoiceMember(Player player, string user)
{
    private JsonArray news = [];
    private bool isAway;

    public Player Player { get; } = player;

    /// <summary>As the others know him: channel, server and role.</summary>
    public string User { get; } = user;

    /// <summary>Chat rooms.</summary>
    public HashSet<string> Rooms { get; } = [];

    public long SeenAt { get; set; }

    /// <summary>His client has not asked for long. He stays where he is, but what is said meanwhile he never hears.</summary>
    public bool IsAway
    {
        get => isAway;
        set
        {
            if (value) news = [];
            isAway = value;
        }
    }

    public int Number { get; set; }

    public WebAnswer LastAnswer { get; set; } = new(200, "[]"u8.ToArray());

    public void Tell(string what, JsonObject? details = null)
    {
        if (IsAway) return;
        details ??= [];
        details["is"] = what;
        news.Add(details);
    }

    public string TakeNews()
    {
        var text = news.ToJsonString();
        news = [];
        return text;
    }
}

public abstract partial class Service
{
    /// <summary>A client on the line of voices wants something.</summary>
    protected internal virtual void Ordered(VoiceMember member, string what, JsonObject order)
    {
    }

    /// <summary>He is about to be answered: the last chance to tell him something.</summary>
    protected internal virtual void Hearing(VoiceMember member)
    {
    }

    protected internal virtual void Silenced(VoiceMember member)
    {
    }
}
