using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lantern.Practice;

/// <summary>Who speaks in the anchor's room, and who gave what. Two of the company share the day: one until noon, one from then on.</summary>
public sealed class Anchors : Service
{
    private const int HostPoints = 19040;
    private const int MostRanked = 100;
    private const int AnchorLine = 3;

    private static readonly TimeSpan Noon = TimeSpan.FromHours(12);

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

    protected internal override void DayTurned(int days) => GiveInCompany();

    protected internal override void Ordered(VoiceMember member, string what, JsonObject order)
    {
        if (what != "ask") return;
        var command = (string)order["command"]!;
        var body = JsonNode.Parse((string)order["body"]!)!.AsObject();
        if (Answer(command, body) is not { } result) return;
        result["ErrorCode"] = 0;
        body["command"] = command;
        member.Tell("answer", new() { ["text"] = new JsonObject { ["requestid"] = 0, ["query"] = body.ToJsonString(), ["result"] = result.ToJsonString() }.ToJsonString() });
    }

    private JsonObject? Answer(string command, JsonObject body)
    {
        string start = Text("StartDate"), end = Text("EndDate"), anchor = Text("AnchorID");
        switch (command)
        {
            case "query_anchor_channel":
                return new() { ["Channel"] = new JsonArray(new JsonObject { ["Areaid"] = "1", ["CID"] = ChannelKeys.Get("im_anchor_channel"), ["CName"] = "Anchor", ["Imid"] = ChannelKeys.Get("im_anchor_room") }) };
            case "query_anchor_sche": return new() { ["Sche"] = new JsonArray([.. Schedule()]) };
            case "query_anchor_info" when All.Find(one => one.Role.Id.ToString() == anchor) is { } found:
                return new() { ["AnchorID"] = anchor, ["Nickname"] = found.Name, ["ProfilePhoto"] = "", ["UserID"] = UserOf(found.Role, 1), ["Signature"] = Starter.Say(World.Get<Company>().PartOf(found.Role)!.Greeting) };
            case "query_im_gift_score":
                var got = Gifts(start, end).SelectMany(one => one.Gifts).Where(gift => gift.Anchor.ToString() == anchor).ToList();
                return new() { ["ActionStatus"] = "OK", ["GiftCount"] = got.Sum(gift => (long)gift.Count), ["GiftScore"] = got.Sum(gift => gift.Score) };
            case "query_im_gift_score_rank": return new() { ["RankList"] = new JsonArray([.. Rank(start, end)]) };
            default: return null;
        }

        string Text(string name) => body[name]?.ToString() ?? "";
    }

    private IEnumerable<JsonNode> Schedule()
    {
        var day = Now.Date;
        foreach (var (anchor, from) in All.Zip([day, day + Noon]))
        {
            yield return new JsonObject
            {
                ["AnchorID"] = anchor.Role.Id.ToString(), ["GameID"] = UserOf(anchor.Role, 1), ["ChannelID"] = ChannelKeys.Get("im_anchor_channel"),
                ["Date"] = Parse.Number(Key(day)), ["BeginTime"] = Clock(from), ["EndTime"] = Clock(from + Noon),
            };
        }

        static string Clock(DateTime time) => time.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
    }

    private IEnumerable<JsonNode> Rank(string start, string end) =>
        from giver in Gifts(start, end)
        let score = giver.Gifts.Sum(gift => gift.Score)
        orderby score descending, giver.Role.Id
        select (JsonNode)new JsonObject
        {
            ["UserID"] = UserOf(giver.Role, giver.Server), ["NickName"] = giver.Role.Name, ["SvrArea"] = giver.Server.ToString(), ["Location"] = giver.Role.Nation.ToString(),
            ["GiftScore"] = score, ["GiftCount"] = giver.Gifts.Sum(gift => (long)gift.Count),
            ["FavoriteAnchor"] = new JsonArray([.. giver.Gifts.GroupBy(gift => gift.Anchor).Select(anchor => new JsonObject
            {
                ["AnchorID"] = anchor.Key.ToString(), ["GiftScore"] = anchor.Sum(gift => gift.Score), ["GiftCount"] = anchor.Sum(gift => (long)gift.Count),
            })]),
        };

    /// <summary>Days are inclusive; without any it is all of them.</summary>
    private List<(Role Role, int Server, List<AnchorGifts.Gift> Gifts)> Gifts(string start, string end) =>
        [.. from role in World.Characters.All()
            where role.Kept.Has<AnchorGifts>()
            let book = role.Keep<AnchorGifts>()
            let gifts = book.All.Where(gift => start.Length == 0 || (string.CompareOrdinal(gift.Day, start) >= 0 && string.CompareOrdinal(gift.Day, end) <= 0)).ToList()
            where gifts.Count > 0
            orderby gifts.Sum(gift => gift.Score) descending
            select (role, book.Server, gifts)];

    [Answer("misc", 120)]
    private void Give(Player player, Misc.C_S_SendGift ask)
    {
        var gift = JsonDB.AnchorGiftDBDict.Values.FirstOrDefault(row => row._nGiftId == ask.nItemId);
        var given = gift is not null && ask.nNum > 0 && (OnDuty is not null || player.Refuse("VOICE_NO_ANCHOR")) && Pay(player, gift, ask.nNum);
        if (given) Note(player.Role, OnDuty!, gift!, ask.nNum);
        player.Tell(new Misc.S_C_SendGift { bSuccess = given });
        if (!given) return;
        player.Reward(new Pile(HostPoints, 1) * gift!._anchorGetGiftValue * ask.nNum);
        World.After(2000, () => Thank(player, JsonDB.Get_itemdefDB(ask.nItemId)?._name ?? ""));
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
        if (book.All.Find(old => old.Day == day && old.Anchor == anchor.Role.Id) is not { } entry) book.All.Add(entry = new() { Day = day, Anchor = anchor.Role.Id });
        entry.Count += count;
        entry.Score += (long)gift._anchorGetGiftValue * count;
    }

    private void Thank(Player player, string gift)
    {
        if (OnDuty is not { } anchor) return;
        var role = anchor.Role;
        var sender = string.Join('|', AnchorLine, role.Id, role.Name, role.Gender, role.Job, 0, 0, 0, $"{StartAnswer.Channel}_{World.Settings?.ServerId}", 0);
        World.Get<VoiceLine>().Write(ChannelKeys.Get("im_anchor_room"), UserOf(role, 1), Starter.Say("VOICE_THANKS", player.Name, gift), sender);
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
                Note(givers[i].Role, All[(i + ago) % All.Count], gifts[(i + ago) % Math.Min(3, gifts.Count)], 1 + (i * 5 + ago * 3) % 7, ago);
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
            answer[user] = new { lv = role.Level.ToString(), guild = GuildOf(role), gender = role.Gender.ToString(), job = role.Job.ToString(), country = role.Nation.ToString() };
        }
        return WebPaths.Json(answer);
    }

    private string GuildOf(Role role) => World.Get<Charts>().GuildName(role);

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
