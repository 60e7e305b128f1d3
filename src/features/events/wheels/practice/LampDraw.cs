using System.Globalization;
using System.Text;
using static Lantern.Practice.WebPaths;

namespace Lantern.Practice;

/// <summary>
/// A board of twelve prizes. The web draws, and the game hands out what was drawn when the pointer stands, or at the next login.
/// The lucky wheel can be turned by the web, too.
/// </summary>
public sealed class LampDraw : EarnedDraws
{
    private const string Talk = "luckwheel", Board = "lamp-board";
    private const int Window = 60, BoardTalk = 1, CountTalk = 2, PrizeTalk = 10;
    private const int Failed = 0, Refused = 1, Done = 2;
    private const int WheelOnce = 1, WheelOften = 2;

    /// <summary>The clocks of devices differ by so many seconds, and a request is as old at the most.</summary>
    private const int Patience = 5 * 60;

    public override int Function => 10021;

    protected override int Price => 30;

    protected internal override void CompanyArrived() => World.Get<Winners>().Begin(Function, Pond);

    protected internal override void Greet(Player player) => HandOut(player);

    protected override void Show(Player player) => Say(player, CountTalk, CountText(player));

    private static void Say(Player player, int talk, string text) =>
        player.Tell(new cResNPCTalkWindow { windowid = Window, talkid = talk, msg = text });

    private string CountText(Player player) => Starter.Say("LAMPS_LEFT", DrawsLeft(player), Price);

    [IconTalk(Talk)]
    private void Hear(Player player, string what)
    {
        switch (what)
        {
            case "100": Say(player, BoardTalk, $"{Board}_{CountText(player)}"); break;
            case "101": player.Alert(Starter.Say("LAMPS_HELP", Price)); break;
            case "102" when HandOut(player) is { } prize:
                Show(player);
                Say(player, PrizeTalk, $"{prize.Item}_{prize.Count}");
                break;
        }
    }

    private Pile? HandOut(Player player)
    {
        var drawn = player.Keep<LampPrize>();
        if (drawn.Place is 0 || drawn.Place > Pond.Count) return null;
        Tell(player);
        var prize = Pond[drawn.Place - 1];
        (drawn.Place, drawn.IsTold) = (0, false);
        player.Reward(prize);
        return prize;
    }

    /// <summary>Whoever asks for his prizes has seen where the pointer stands. Before that no list may tell it.</summary>
    private void Tell(Player player)
    {
        var drawn = player.Keep<LampPrize>();
        if (drawn.IsTold || drawn.Place is 0 || drawn.Place > Pond.Count) return;
        drawn.IsTold = true;
        World.Get<Winners>().Note(player, Function, Pond[drawn.Place - 1]);
    }

    [Web("choujiang")]
    private WebAnswer Serve(WebCall call)
    {
        var query = Queries.Read(call.Query);
        return call.Path switch
        {
            "/choujiang/new.txt" => new WebAnswer(200, Encoding.UTF8.GetBytes(News()), "text/plain; charset=utf-8"),
            "/choujiang/my.php" => Json(new { record = Find(query["account"], query["playername"]) is { } player ? Own(player) : [] }),
            "/choujiang/cj.php" => Json(Draw(query)),
            _ => new WebAnswer(404, []),
        };
    }

    [Web("client")]
    private WebAnswer TurnWheel(WebCall call)
    {
        if (call.Path != "/client/choujiang/cj") return new WebAnswer(404, []);
        var form = Queries.Read(Encoding.UTF8.GetString(call.Content).Replace('+', ' '));
        var player = Signer(form, "chrname", "account", "roleid", "chrname", "serverid", "multi", "tstamp");
        if (player is null || form["roleid"] != $"{player.Role.Id}")
        {
            return Json(new { code = $"{Failed}", description = Starter.Say("LAMPS_UNKNOWN") });
        }
        var wheel = World.Get<LuckyWheel>();
        var places = player.HasOpen(wheel.Function) ? wheel.Turn(player, form["multi"] == "1" ? WheelOften : WheelOnce) : [];
        if (places.Count == 0) return Json(new { code = $"{Refused}", description = Starter.Say("LAMPS_REFUSED") });
        player.Keep<LastWebDraw>().Second = SecondOf(form);
        return Json(new { code = $"{Done}", description = "", id = string.Join('|', places.Select(place => place + 1)) });
    }

    private object Draw(Queries query)
    {
        if (Signer(query, "playername", "account", "playername", "zoneid", "tstamp") is not { } player) return new { code = $"{Failed}" };
        if (!player.HasOpen(Function)) return new { code = $"{Refused}" };
        // Whoever never saw the end of the last draw has its prize first.
        HandOut(player);
        if (!Take(player)) return new { code = $"{Refused}" };
        player.Keep<LastWebDraw>().Second = SecondOf(query);
        player.Did(Deed.Played, Function);
        var place = player.Keep<LampPrize>().Place = Pond.Draw(World.Chance) + 1;
        return new { code = $"{Done}", id = $"{place}" };
    }

    /// <summary>Who draws. None unless his client signed the request a moment ago, and after the last one that drew.</summary>
    private Player? Signer(Queries ask, string name, params IEnumerable<string> signed)
    {
        if (Find(ask["account"], ask[name]) is not { } player || !IsNew(player, SecondOf(ask))) return null;
        var text = string.Concat(signed.Select(field => ask[field]));
        var isSigned = ChannelKeys.Signed(
            "DrawKey", text, ask["sign"], (plain, key) => ChannelKeys.Digest(plain, key).ToUpperInvariant());
        return isSigned ? player : null;
    }

    private static bool IsNew(Player player, long second) =>
        second > player.Keep<LastWebDraw>().Second && Math.Abs(Clock.Wall.GetUtcNow().ToUnixTimeSeconds() - second) <= Patience;

    /// <summary>When his device signed it; 0 when it does not say.</summary>
    private static long SecondOf(Queries ask) =>
        long.TryParse(ask["tstamp"], NumberStyles.None, CultureInfo.InvariantCulture, out var second) ? second : 0;

    private Player? Find(string account, string name) =>
        World.Players.Find(player => player.Role.Account == account && player.Name == name);

    private string News() => string.Join('\n', World.Get<Winners>().Latest(Function).Select(won =>
        Starter.Say("LAMPS_NEWS", won.Name, NameOf(won), won.Count)));

    private object[] Own(Player player)
    {
        Tell(player);
        return [.. Winners.Own(player, Function).Select(won => new
        {
            time = DateTimeOffset.FromUnixTimeSeconds(won.Seconds).ToString("d MMM HH:mm  ", CultureInfo.InvariantCulture),
            msg = Starter.Say("LAMPS_OWN", NameOf(won), won.Count),
        })];
    }

    private static string NameOf(WonPrize won) => JsonDB.Get_itemdefDB(won.Item)?._name ?? "";

    /// <summary>A copy of the request would draw again. One that was refused has spent nothing, and may come once more.</summary>
    public sealed class LastWebDraw
    {
        /// <summary>Since 1970, by his device.</summary>
        public long Second { get; set; }
    }

    /// <summary>Drawn and not handed out yet: its place from 1, or 0.</summary>
    public sealed class LampPrize
    {
        public int Place { get; set; }

        /// <summary>It stands among the winners.</summary>
        public bool IsTold { get; set; }
    }
}
