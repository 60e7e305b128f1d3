using System.Text;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

/// <summary>Every request of the catalogue, filled at random, from somebody who owns nothing and from a veteran. See <see cref="Hostile"/>.</summary>
public sealed class EveryRequestTests : IDisposable
{
    /// <summary>What is free has an end: so often nobody gets it.</summary>
    private const int Endless = 40;

    /// <summary>A record whose only field is an empty text.</summary>
    private static readonly byte[] Blank = [0x0A, 0];

    /// <summary>What somebody may claim who has done nothing but grow. Each comes to an end.</summary>
    private static readonly string[] FreeGifts =
    [
        "achieve 700", "achieveAmulet 300", "AnswerQuestion 400", "arena 107", "BlueDiamond 101", "crossfightwar 700", "djlb 101", "Hero 106",
        "kingkneel 200", "misc 106", "misc 128", "misc 129", "qrhl 101", "QiTianLe 103", "red_packet 103", "UpLevelTurntable 101", "WeekSignIn 200",
    ];

    private readonly PracticeServer server = Practising.Server();
    private readonly SortedSet<string> faults = [];
    private readonly Dictionary<(int, int), Type?> answers = Hostile.Catalogue("routes.csv").DistinctBy(AddressOf).ToDictionary(AddressOf, row => AnyRecord.TypeOf(row["record"]));
    private string doing = "";

    public EveryRequestTests() => Log.Written += Note;

    public static TheoryData<int> Seeds => [.. Hostile.Seeds];

    public void Dispose()
    {
        Hostile.Rest();
        Log.Written -= Note;
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void None_breaks_anything_or_gives_what_nobody_has_earned(int seed)
    {
        var any = new AnyRecord(seed);
        var neighbour = new Visitor(server).Enter("Neighbour");
        server.World.Get<Veterans>().Make(neighbour.Player);
        var (victim, id) = (neighbour.Player.Role, neighbour.Player.Id);
        var owned = Own(victim);
        var systems = Hostile.Catalogue("requests.csv").GroupBy(row => row["system"]).ToArray();
        any.Chance.Shuffle(systems);
        foreach (var (number, system) in systems.Index())
        {
            foreach (var isPoor in (bool[])[true, false])
            {
                var visitor = new Visitor(server).Enter($"{(isPoor ? "Poor" : "Rich")}{number}");
                var player = visitor.Player;
                if (isPoor) Impoverish(player);
                else server.World.Get<Veterans>().Make(player);
                any.Known.Clear();
                any.Known.AddRange([victim.Id, id, player.Id, .. player.Role.Items.Keys.Take(30).Select(place => (long)place)]);
                // The second time he has heard what there is to ask for.
                foreach (var row in system.Concat(system))
                {
                    Hostile.Watch(doing = $"{visitor.Name}: {row["system"]} {row["id"]}");
                    if (Ask(any, visitor, player, row) && isPoor && !FreeGifts.Contains($"{row["system"]} {row["id"]}")) Fault("gives what nobody has earned");
                    neighbour.Heard.Clear();
                    if (Shrinks(owned, Own(victim))) Fault("takes from another");
                    if (!server.World.Players.Contains(player)) break;
                }
            }
        }
        Assert.True(faults.Count == 0, $"Seed {seed}:\n{string.Join("\n", faults)}");
    }

    private static (int Window, int Talk) AddressOf(CsvRow row) => (row.Whole("window"), row.Whole("talk"));

    /// <summary>Twice, and on as long as it costs nothing and brings something. True when it did.</summary>
    private bool Ask(AnyRecord any, Visitor visitor, Player player, CsvRow row)
    {
        var carried = row["record"].Split(" or ");
        var payload = carried[any.Chance.Next(carried.Length)] switch
        {
            "none" => [],
            "blank" => Blank,
            "text" => Encoding.UTF8.GetBytes(any.Text()),
            var record => ModelSerializer.ToBytes(any.Fill(AnyRecord.TypeOf(record)!)),
        };
        var request = new cReqCommonLuaMsg { sysname = row["system"], msgid = row.Whole("id"), payload = payload, end = payload.Length > 0 };
        var gifts = 0;
        for (var times = 0; times < Endless; times++)
        {
            var before = Wealth(player.Role);
            visitor.Heard.Clear();
            visitor.Ask(request);
            Learn(any, visitor);
            if (server.World.Players.Exists(Owes)) Fault("leaves less than nothing");
            var after = Wealth(player.Role);
            var isGift = Shrinks(after, before) && !Shrinks(before, after);
            if (isGift) gifts++;
            else if (times > 0) return gifts > 0;
        }
        Fault("gives for ever");
        return true;
    }

    private static bool Owes(Player player) => player.Role.Items.Values.Any(item => item.Count <= 0) || player.Role.Money.Values.Any(money => money < 0);

    /// <summary>What the server speaks of can be asked for.</summary>
    private void Learn(AnyRecord any, Visitor visitor)
    {
        foreach (var message in visitor.Heard.OfType<cResCommonLuaMsg>())
        {
            if (answers.GetValueOrDefault((message.windowid, message.talkid)) is { } type) any.Learn(type, message.record);
        }
    }

    /// <summary>Grown, with everything open, but without a thing or a coin.</summary>
    private void Impoverish(Player player)
    {
        server.World.Get<Growth>().Raise(player, Veterans.Level);
        player.Role.Items.Clear();
        player.Role.Money.Clear();
        player.Renew();
    }

    private static Dictionary<int, long> Wealth(Role role)
    {
        var wealth = role.Money.ToDictionary(money => money.Key, money => (long)money.Value);
        foreach (var item in role.Items.Values) wealth[item.Type] = wealth.GetValueOrDefault(item.Type) + item.Count;
        return wealth;
    }

    /// <summary>Without the guild's funds, which its other officers may spend too.</summary>
    private static Dictionary<int, long> Own(Role role)
    {
        var wealth = Wealth(role);
        wealth.Remove(UtilCurrencyItemID.UnionMoney);
        return wealth;
    }

    private static bool Shrinks(Dictionary<int, long> before, Dictionary<int, long> after) =>
        before.Any(thing => after.GetValueOrDefault(thing.Key) < thing.Value);

    private void Fault(string what) => faults.Add($"{doing} {what}");

    private void Note(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error) Fault(Hostile.Brief(text));
    }
}
