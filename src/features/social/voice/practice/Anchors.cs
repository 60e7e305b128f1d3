using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lantern.Practice;

/// <summary>
/// Who speaks in the anchor's room, and who gave what. Two of the company share the day: one until noon, one from then on.
/// </summary>
public sealed class Anchors : Service
{
    private const int MostRanked = 100;
    private const int AnchorLine = 3;

    /// <summary>Stands for the server that somebody has chosen, whichever it is: all of them lead into this world.</summary>
    private const int Here = 1;

    private static readonly TimeSpan Noon = TimeSpan.FromHours(12);

    /// <summary>The date on which the company gave last.</summary>
    private DateTime given;

    /// <summary>The clients ask by the date of their machines, which commands do not move.</summary>
    private DateTime Now => (World.Time - World.Keep<Days.Skipped>().Time).DateTime;

    private List<Player> All => World.Get<Company>().With("anchor");

    /// <summary>None where the company has no anchors.</summary>
    public Player? OnDuty => All is { Count: > 0 } all ? all[Now.TimeOfDay < Noon ? 0 : ^1] : null;

    /// <summary>He has given before, so he finds himself in the ranking.</summary>
    protected internal override void Furnish(Player player)
    {
        if (OnDuty is { } anchor && JsonDB.Get_AnchorGiftDB(2) is { } gift) Note(player.Role, anchor, gift, 3);
    }

    protected internal override void CompanyArrived() => GiveInCompany();

    /// <summary>Rankings begin anew at midnight, when the day of the game still has hours to go.</summary>
    protected internal override void EverySecond()
    {
        if (Now.Date == given) return;
        given = Now.Date;
        GiveInCompany();
    }

    protected internal override void Ordered(VoiceMember member, string what, JsonObject order)
    {
        if (what != "ask") return;
        var command = (string)order["command"]!;
        var body = JsonNode.Parse((string)order["body"]!)!.AsObject();
        // His id names the server that he has chosen.
        var chosen = member.User.Split('_') is [.., var server, _] ? Parse.Number(server) : Here;
        if (Answer(command, body, chosen) is not { } result) return;
        result["ErrorCode"] = 0;
        body["command"] = command;
        var answer = new JsonObject { ["requestid"] = 0, ["query"] = body.ToJsonString(), ["result"] = result.ToJsonString() };
        member.Tell("answer", new() { ["text"] = answer.ToJsonString() });
    }

    private JsonObject? Answer(string command, JsonObject body, int chosen)
    {
        string start = Text("StartDate"), end = Text("EndDate"), anchor = Text("AnchorID");
        switch (command)
        {
            case "query_anchor_channel": return new() { ["Channel"] = new JsonArray(Channel()) };
            case "query_anchor_sche": return new() { ["Sche"] = new JsonArray([.. Schedule()]) };
            case "query_anchor_info": return All.Find(one => one.Role.Id.ToString() == anchor) is { } found ? Introduce(found) : null;
            case "query_im_gift_score":
                var got = Gifts(start, end).SelectMany(one => one.Gifts).Where(gift => gift.Anchor.ToString() == anchor);
                return new(SumOf(got)) { ["ActionStatus"] = "OK" };
            case "query_im_gift_score_rank": return new() { ["RankList"] = new JsonArray([.. Rank(start, end, chosen)]) };
            default: return null;
        }

        string Text(string name) => body[name]?.ToString() ?? "";
    }

    private static JsonObject Channel() => new()
    {
        ["Areaid"] = "1", ["CName"] = "Anchor",
        ["CID"] = ChannelKeys.Get("im_anchor_channel"), ["Imid"] = ChannelKeys.Get("im_anchor_room"),
    };

    private JsonObject Introduce(Player anchor) => new()
    {
        ["AnchorID"] = anchor.Role.Id.ToString(), ["Nickname"] = anchor.Name, ["ProfilePhoto"] = "", ["UserID"] = UserOf(anchor.Role, 1),
        ["Signature"] = Starter.Say(World.Get<Company>().PartOf(anchor.Role)!.Greeting),
    };

    private IEnumerable<JsonNode> Schedule()
    {
        var day = Now.Date;
        foreach (var (anchor, from) in All.Zip([day, day + Noon]))
        {
            yield return new JsonObject
            {
                ["AnchorID"] = anchor.Role.Id.ToString(), ["GameID"] = UserOf(anchor.Role, 1),
                ["ChannelID"] = ChannelKeys.Get("im_anchor_channel"),
                ["Date"] = Parse.Number(Key(day)), ["BeginTime"] = Clock(from), ["EndTime"] = Clock(from + Noon),
            };
        }

        static string Clock(DateTime time) => time.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
    }

    private IEnumerable<JsonNode> Rank(string start, string end, int chosen) =>
        from giver in Gifts(start, end)
        orderby giver.Gifts.Sum(gift => gift.Score) descending, giver.Role.Id
        let server = giver.Server == Here ? chosen : giver.Server
        select (JsonNode)new JsonObject(SumOf(giver.Gifts))
        {
            ["UserID"] = UserOf(giver.Role, server), ["NickName"] = giver.Role.Name,
            ["SvrArea"] = server.ToString(), ["Location"] = giver.Role.Nation.ToString(),
            ["FavoriteAnchor"] = new JsonArray([.. giver.Gifts.GroupBy(gift => gift.Anchor)
                .Select(anchor => new JsonObject(SumOf(anchor)) { ["AnchorID"] = anchor.Key.ToString() })]),
        };

    private static IEnumerable<KeyValuePair<string, JsonNode?>> SumOf(IEnumerable<AnchorGifts.Gift> gifts) =>
        [new("GiftScore", gifts.Sum(gift => gift.Score)), new("GiftCount", gifts.Sum(gift => (long)gift.Count))];

    /// <summary>Days are inclusive; without any it is all of them.</summary>
    private IEnumerable<(Role Role, int Server, List<AnchorGifts.Gift> Gifts)> Gifts(string start, string end)
    {
        foreach (var role in World.Characters.All().Where(role => role.Kept.Has<AnchorGifts>()))
        {
            var book = role.Keep<AnchorGifts>();
            var gifts = start.Length == 0 ? book.All : book.All.FindAll(IsBetween);
            if (gifts.Count > 0) yield return (role, book.Server, gifts);
        }

        bool IsBetween(AnchorGifts.Gift gift) =>
            string.CompareOrdinal(gift.Day, start) >= 0 && string.CompareOrdinal(gift.Day, end) <= 0;
    }

    [Answer("misc", 120)]
    private void Give(Player player, Misc.C_S_SendGift ask)
    {
        var gift = JsonDB.AnchorGiftDBDict.Values.FirstOrDefault(row => row._nGiftId == ask.nItemId);
        var given = gift is not null && TryGive(player, gift, ask.nNum);
        player.Tell(new Misc.S_C_SendGift { bSuccess = given });
        if (given) World.After(2000, () => Thank(player, JsonDB.Get_itemdefDB(ask.nItemId)?._name ?? ""));
    }

    private bool TryGive(Player player, AnchorGiftDB gift, int count)
    {
        if (count < 1) return false;
        if (OnDuty is not { } anchor) return player.Refuse("VOICE_NO_ANCHOR");
        if (!Pay(player, gift, count)) return false;
        Note(player.Role, anchor, gift, count);
        player.Reward(new Pile(Money.HostPoints, 1) * gift._anchorGetGiftValue * count);
        return true;
    }

    /// <summary>The gift from his bag, or else its price.</summary>
    private static bool Pay(Player player, AnchorGiftDB gift, int count)
    {
        var things = new Pile(gift._nGiftId, 1) * count;
        return player.Has(things) ? player.Pay(things) : player.Pay(Parse.Piles(gift._consume).Select(price => price * count));
    }

    private void Note(Role giver, Player anchor, AnchorGiftDB gift, int count, int daysAgo = 0)
    {
        var (day, book) = (Key(Now.AddDays(-daysAgo)), giver.Keep<AnchorGifts>());
        var entry = book.All.Find(old => old.Day == day && old.Anchor == anchor.Role.Id);
        if (entry is null) book.All.Add(entry = new() { Day = day, Anchor = anchor.Role.Id });
        entry.Count += count;
        entry.Score += (long)gift._anchorGetGiftValue * count;
    }

    private void Thank(Player player, string gift)
    {
        if (OnDuty is not { } anchor) return;
        var role = anchor.Role;
        var server = $"{StartAnswer.Channel}_{World.Settings?.ServerId}";
        var sender = string.Join('|', AnchorLine, role.Id, role.Name, role.Gender, role.Job, 0, 0, 0, server, 0);
        var thanks = Starter.Say("VOICE_THANKS", player.Name, gift);
        World.Get<VoiceLine>().Write(ChannelKeys.Get("im_anchor_room"), UserOf(role, 1), thanks, sender);
    }

    /// <summary>Nobody begins an empty list: some of the company give every day, a few of them from the second server.</summary>
    private void GiveInCompany()
    {
        var gifts = JsonDB.AnchorGiftDBDict.Values.ToList();
        var company = World.Get<Company>();
        var givers = company.With("giver").Concat(company.With("king")).ToList();
        if (gifts.Count == 0 || All.Count == 0) return;
        for (var i = 0; i < givers.Count; i++)
        {
            var book = givers[i].Role.Keep<AnchorGifts>();
            book.Server = i % 4 == 3 ? 2 : 1;
            for (var ago = 0; ago < 2; ago++)
            {
                if (book.All.Exists(old => old.Day == Key(Now.AddDays(-ago)))) continue;
                var (anchor, gift) = (All[(i + ago) % All.Count], gifts[(i + ago) % Math.Min(3, gifts.Count)]);
                Note(givers[i].Role, anchor, gift, 1 + (i * 5 + ago * 3) % 7, ago);
            }
        }
    }

    /// <summary>What the ranking shows of each beside his score.</summary>
    [Web("rankinfo", Told = "rank_info_url")]
    private WebAnswer Describe(WebCall call)
    {
        var answer = new Dictionary<string, object>();
        foreach (var user in Queries.Read(call.Query)["param"].Split('|').Take(MostRanked))
        {
            if (!long.TryParse(user.Split('_')[^1], out var id) || World.Characters.Find(id) is not { } role) continue;
            answer[user] = new
            {
                lv = role.Level.ToString(), guild = World.Get<Charts>().GuildName(role),
                gender = role.Gender.ToString(), job = role.Job.ToString(), country = role.Nation.ToString(),
            };
        }
        return WebPaths.Json(answer);
    }

    private static string UserOf(Role role, int server) => $"{StartAnswer.Channel}_{server}_{role.Id}";

    private static string Key(DateTime day) => day.ToString("yyyyMMdd", CultureInfo.InvariantCulture);

    public sealed class AnchorGifts
    {
        /// <summary>Where he is counted.</summary>
        public int Server { get; set; } = 1;

        public List<Gift> All { get; set; } = [];

        /// <summary>All that one anchor got from him in a day.</summary>
        public sealed class Gift
        {
            public string Day { get; set; } = "";

            public long Anchor { get; set; }

            public int Count { get; set; }

            public long Score { get; set; }
        }
    }
}
