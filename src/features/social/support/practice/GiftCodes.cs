/*
 * Redeems a gift code over the web and answers with a number in ret. The signature is checked
 * first, then the character and its account, then the code's own limits, and the first test that
 * fails decides the number. A success is noted in the character's UsedCodes before the mail goes
 * out.
 */
using System.Globalization;
using static Lantern.Practice.WebPaths;

namespace Lantern.Practice;

/// <summary>Codes for a gift: the rows of <c>codes.csv</c>, each once for a character. The gift comes by mail.</summary>
public sealed class GiftCodes : Service
{
    private const int Sent = 0, Unknown = 1, Expired = 4, Used = 5, LevelTooLow = 6, NotSigned = -1;

    /// <summary>
    /// The values are joined in this order with nothing between them and then digested with the
    /// key, so whoever signs must use the same sequence.
    /// </summary>
    private static readonly string[] Signed = ["spid", "server", "user", "role", "level", "card", "time", "role_name"];

    [Web("gift", Told = "gift_fetch_url")]
    private WebAnswer Redeem(WebCall call)
    {
        var query = Queries.Read(call.Query);
        var isWhole = ChannelKeys.Signed("GiftKey", string.Concat(Signed.Select(name => query[name])), query["sign"], ChannelKeys.Digest);
        return Json(new { ret = isWhole ? Redeem(query) : NotSigned, msg = "" });
    }

    private int Redeem(Queries query)
    {
        if (!long.TryParse(query["role"], out var id) || World.Reach(id) is not { IsCompany: false } player) return NotSigned;
        if (player.Role.Account != query["user"]) return NotSigned;
        // " abc1 " becomes "ABC1", so codes.csv has to hold its codes in capitals, and UsedCodes
        // knows a code by this one spelling.
        var card = query["card"].Trim().ToUpperInvariant();
        if (Starter.Rows("codes.csv").Find(row => row["code"] == card) is not { } code) return Unknown;
        if (IsOver(code["until"])) return Expired;
        var used = player.Keep<UsedCodes>().Codes;
        if (used.Contains(card)) return Used;
        // Tested before the code is noted as used, so the character may try again at a higher
        // level.
        if (player.Level < Parse.Number(code["level"])) return LevelTooLow;
        used.Add(card);
        var text = Starter.Say("GIFT_CODE_TEXT", card);
        World.Get<Letters>().Send(player.Role, Starter.Say("GIFT_CODE_TITLE"), text, Parse.Piles(code["things"]));
        return Sent;
    }

    /// <param name="until">Nothing is for ever.</param>
    private bool IsOver(string until) => until.Length > 0 && World.Time > DateTimeOffset.Parse(until, CultureInfo.InvariantCulture);

    public sealed class UsedCodes
    {
        public HashSet<string> Codes { get; set; } = [];
    }
}
