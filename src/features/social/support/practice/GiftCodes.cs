using System.Globalization;
using static Lantern.Practice.WebPaths;

namespace Lantern.Practice;

/// <summary>Codes for a gift: the rows of <c>codes.csv</c>, each once for a character. The gift comes by mail.</summary>
public sealed class GiftCodes : Service
{
    private const int Sent = 0, Unknown = 1, Expired = 4, Used = 5, LevelTooLow = 6, NotSigned = -1;

    private static readonly string[] Signed = ["spid", "server", "user", "role", "level", "card", "time", "role_name"];

    [Web("gift", Told = "gift_fetch_url")]
    private WebAnswer Redeem(WebCall call)
    {
        var query = Queries.Read(call.Query);
        var whole = ChannelKeys.Signed("GiftKey", string.Concat(Signed.Select(name => query[name])), query["sign"], ChannelKeys.Digest);
        return Json(new { ret = whole ? Redeem(query["user"], query["role"], query["card"].Trim().ToUpperInvariant()) : NotSigned, msg = "" });
    }

    private int Redeem(string account, string role, string card)
    {
        if (!long.TryParse(role, out var id) || World.Reach(id) is not { IsCompany: false } player || player.Role.Account != account) return NotSigned;
        if (Starter.Rows("codes.csv").Find(row => row["code"] == card) is not { } code) return Unknown;
        if (code["until"] is { Length: > 0 } until && World.Time > DateTimeOffset.Parse(until, CultureInfo.InvariantCulture)) return Expired;
        if (player.Keep<UsedCodes>().Codes.Contains(card)) return Used;
        if (player.Level < Parse.Number(code["level"])) return LevelTooLow;
        player.Keep<UsedCodes>().Codes.Add(card);
        World.Get<Letters>().Send(player.Role, Starter.Say("GIFT_CODE_TITLE"), Starter.Say("GIFT_CODE_TEXT", card), Parse.Piles(code["things"]));
        return Sent;
    }

    public sealed class UsedCodes
    {
        public HashSet<string> Codes { get; set; } = [];
    }
}
