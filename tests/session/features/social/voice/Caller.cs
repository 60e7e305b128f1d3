using System.Text;
using System.Text.Json.Nodes;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>Another player's client on the line of voices.</summary>
internal sealed class Caller(AloneWorld world, Player player)
{
    private int number;

    public List<JsonObject> Heard { get; } = [];

    /// <summary>The one that he has chosen from the list.</summary>
    public int Server { get; init; } = 1;

    public string User => $"local_{Server}_{player.Role.Id}";

    public string Address => world.Settings.WebAddress + "/voice";

    public int Status { get; private set; }

    public string Account { get; init; } = player.Role.Account;

    public IEnumerable<JsonObject> All(string what) => Heard.Where(news => (string)news["is"]! == what);

    public WebAnswer Ask(string path, byte[] content) =>
        world.Web[world.Settings.WebAddress](new WebCall("POST", "/voice/" + path, $"user={User}&account={Account}&sign=", new Dictionary<string, string>(), content));

    /// <summary>Brings its orders, and listens.</summary>
    public void Call(params JsonObject[] orders)
    {
        var batch = new JsonObject { ["number"] = ++number, ["orders"] = new JsonArray([.. orders]) };
        var answer = Ask("line", Encoding.UTF8.GetBytes(batch.ToJsonString()));
        Status = answer.Status;
        if (Status == 200) Heard.AddRange(JsonNode.Parse(answer.Body)!.AsArray().Select(news => news!.AsObject()));
    }
}
