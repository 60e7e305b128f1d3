using CareerFirstRecharge;
using PushPanelNamespace;

namespace Lantern.Practice;

/// <summary>Whoever buys something for the first time gets gifts on three days, and one more if he did it soon.</summary>
public sealed class FirstPurchases : Service
{
    private const int PushWindow = 67, Note = 3;
    private const int Closed = 0, Ready = 1, Claimed = 2;
    private const int Soon = 24 * 60 * 60;

    public override int Function => Functions.FirstBuy;

    private List<CsvRow> Rows => field ??= Starter.Rows("firstbuy.csv");

    protected internal override void Opened(Player player, int function)
    {
        if (function != Function) return;
        player.Keep<FirstPurchase>().Until = World.Seconds + Soon;
        Remind(player);
    }

    protected internal override void Greet(Player player) => OfferIcons.Show(player, Function, !IsOver(player));

    protected internal override void Paid(Player player, Payment payment)
    {
        var book = player.Keep<FirstPurchase>();
        if (book.Day > 0 || payment.Spent == 0) return;
        book.Day = World.Get<Days>().Today;
        book.More = book.Until == 0 || World.Seconds < book.Until ? Ready : Closed;
        if (player.HasOpen(Function)) Tell(player);
    }

    protected internal override void NewDay(Player player, int days)
    {
        if (player.Keep<FirstPurchase>().Day == 0) Remind(player);
        else if (!IsOver(player)) Tell(player);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = Rows.Count(row => StateOf(player, Day(row)) == Ready) + (player.Keep<FirstPurchase>().More == Ready ? 1 : 0);

    /// <summary>He bought something yesterday.</summary>
    protected internal override void Furnish(Player player)
    {
        var book = player.Keep<FirstPurchase>();
        book.Day = World.Get<Days>().Today - 1;
        book.Days.Add(1);
        book.More = Ready;
    }

    [Answer("CareerFirstRecharge", 100)]
    private void Tell(Player player)
    {
        var book = player.Keep<FirstPurchase>();
        var left = book.Day > 0 ? 0 : (int)Math.Max(0, book.Until - World.Seconds);
        player.Tell(new s_c_get_base_data
        {
            infos = [.. Rows.Select(row => Describe(player, row))], finishRecharge = book.Day > 0 ? 1 : 0,
            nShowLimitReward = left > 0 || book.More == Ready ? 1 : 0, nCountDown = left, nLimitRewardState = book.More,
        });
    }

    [Answer("CareerFirstRecharge", 200)]
    private void Claim(Player player, c_s_get_award ask)
    {
        if (Rows.Find(row => Day(row) == ask.id) is not { } row) return;
        var state = StateOf(player, ask.id);
        if (state == Ready)
        {
            player.Keep<FirstPurchase>().Days.Add(ask.id);
            player.Reward([.. Parse.Piles(row["featured"]), .. Parse.Piles(row["things"])]);
            player.Did(Deed.Played, Function);
        }
        else player.Refuse(state == Claimed ? "OFFER_CLAIMED" : player.Keep<FirstPurchase>().Day == 0 ? "OFFER_BUY_FIRST" : "OFFER_LATER");
        Refresh(player);
    }

    [Answer("CareerFirstRecharge", 400)]
    private void ClaimMore(Player player)
    {
        var book = player.Keep<FirstPurchase>();
        if (book.More == Ready)
        {
            book.More = Claimed;
            player.Reward(Parse.Piles(Starter.Setting("CAREE_FIRST_RECHARGE_LIMIT_TIME_REWARD")));
        }
        else player.Refuse(book.More == Claimed ? "OFFER_CLAIMED" : "OFFER_BUY_FIRST");
        Refresh(player);
    }

    private void Refresh(Player player)
    {
        Tell(player);
        if (IsOver(player)) OfferIcons.Show(player, Function, false);
    }

    /// <summary>
    /// A note below the icon, for a few seconds. It brings back all icons, so none comes where the way out has their place.
    /// </summary>
    private void Remind(Player player)
    {
        var hasIcons = player is { Client: not null, Place.Row._show_leave: 0 };
        if (hasIcons && player.Keep<FirstPurchase>().Day == 0) player.Tell(PushWindow, Note, new PushPanel { nId = Function });
    }

    private bool IsOver(Player player) =>
        player.Keep<FirstPurchase>().More != Ready && Rows.TrueForAll(row => StateOf(player, Day(row)) == Claimed);

    private dayAward Describe(Player player, CsvRow row)
    {
        var (day, state) = (Day(row), StateOf(player, Day(row)));
        var featured = Parse.Piles(row["featured"]).Select(pile => Entry(pile, JsonDB.Get_itemdefDB(pile.Item)?._name));
        var others = Parse.Piles(row["things"]).Select(pile => Entry(pile, null));
        return new()
        {
            id = day, dayBtnName = Starter.Say("FIRST_BUY_DAY", day),
            awardState = state, awardBtnName = Starter.Say(Caption(player, state)),
            itemList = [.. featured, .. others], ModelParam = $"1;{row["model"]};100;0;0;0;0;180;0",
        };

        static itemInfo Entry(Pile pile, string? label) =>
            new() { info = new() { nItemID = pile.Item, nCount = pile.Count }, label = label! };
    }

    private static string Caption(Player player, int state) => state switch
    {
        Ready => "B_P_Get",
        Claimed => "OFFER_HAS",
        _ => player.Keep<FirstPurchase>().Day == 0 ? "FIRST_BUY_GO" : "OFFER_NOT_YET",
    };

    private int StateOf(Player player, int day)
    {
        var book = player.Keep<FirstPurchase>();
        if (book.Day == 0 || World.Get<Days>().Today < book.Day + day - 1) return Closed;
        return book.Days.Contains(day) ? Claimed : Ready;
    }

    private static int Day(CsvRow row) => Parse.Number(row["day"]);

    public sealed class FirstPurchase
    {
        /// <summary>The day of the purchase; 0 before it.</summary>
        public int Day { get; set; }

        /// <summary>Until when it brings one gift more.</summary>
        public long Until { get; set; }

        /// <summary>The state of that gift.</summary>
        public int More { get; set; }

        /// <summary>Those that are claimed.</summary>
        public HashSet<int> Days { get; set; } = [];
    }
}
