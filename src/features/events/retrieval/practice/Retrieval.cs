using Activitywindow;
using ResourceRecover;

namespace Lantern.Practice;

/// <summary>
/// Gives back what somebody missed on the day before. Two pages lead here, each with its own prices, and what one has given is gone
/// from the other.
/// </summary>
public sealed class Retrieval : Service, IRetrieval
{
    private const int Page = 5, List = 2, Preview = 3;
    private const int Open = 0, Claimed = 1;
    private const int Confirmed = 10;

    // Of the welfare page.
    private static readonly Way ForNothing = new(40, Money.Gold, _ => 0);
    private static readonly Way ForGold = new(70, Money.Gold, id => JsonDB.Get_ActivitywindowDB(id)?._need_gold ?? 0);
    private static readonly Way ForJade = new(100, Money.Jade, id => JsonDB.Get_ActivitywindowDB(id)?._need_diamond ?? 0);

    // Of the window behind the notice. The row names icon and price.
    private static readonly Way ForSilver = new(80, Money.Silver, id => Price(JsonDB.Get_resource_recoverDB(id)?._perc_80_consume));
    private static readonly Way ForBoundJade = new(100, Money.BoundJade, id => Price(JsonDB.Get_resource_recoverDB(id)?._perc_100_consume));

    /// <summary>As clients count them, from 1 on.</summary>
    private static readonly Way[] OfPage = [ForNothing, ForGold, ForJade], OfWindow = [ForSilver, ForBoundJade];

    public override int Function => 1120;

    private IEnumerable<Calendar.Activity> Activities => World.Get<Calendar>().Activities.Where(activity => activity.Back > 0);

    public bool HasMissed(Player player) => player.HasOpen(Function) && Missing(player).Length > 0;

    /// <summary>What one time of an activity is worth.</summary>
    internal static IEnumerable<Pile> RewardOf(Player player, int id, int percent = 100) =>
        Parse.Piles(LevelBands.Find(JsonDB.Get_resource_recoverDB(id)?._perc_100_reward ?? "", player.Level) ?? "")
            .Select(pile => pile with { Count = (int)((long)pile.Count * percent / 100) }).Where(pile => pile.Count > 0);

    internal void ShowPage(Player player)
    {
        var left = Missing(player);
        player.Tell(Page, List, new FindBack_panel
        {
            nNeedMoney = PriceOf(left, ForGold).Count,
            nDiamond = PriceOf(left, ForJade).Count,
            listFindBack = [.. left.Select(missed => OnPage(player, missed))],
        });
    }

    protected internal override void Greet(Player player) => ShowIcon(player);

    /// <summary>Open pages go on with what is missing now, and with its price.</summary>
    protected internal override void NewDay(Player player, int days)
    {
        ShowIcon(player);
        ShowPage(player);
        ShowWindow(player);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) => points[Function] = Missing(player).Length;

    protected internal override void Furnish(Player player)
    {
        var book = Book(player);
        foreach (var activity in Activities.Take(5)) book.Times[activity.Back] = Math.Max(1, activity.Times / 2);
    }

    private static int Price(string? consume) => Parse.Piles(consume ?? "").FirstOrDefault().Count;

    private static Pile PriceOf(Missed[] missed, Way way) =>
        new(way.Money, (int)Math.Min(int.MaxValue, missed.Sum(entry => (long)way.Price(entry.Id) * entry.Times)));

    private static Pile[] GiftsOf(Player player, Missed[] missed, Way way) =>
        [.. Pile.Sum(missed.SelectMany(entry => RewardOf(player, entry.Id, way.Percent).Select(pile => pile * entry.Times)))];

    private static FindBackData OnPage(Player player, Missed missed)
    {
        var (inPart, inFull) = (GiftsOf(player, [missed], ForGold), GiftsOf(player, [missed], ForJade));
        return new()
        {
            nId = missed.Id,
            nUnDoneNum = missed.Times,
            nFlag = 1,
            nItemId_seven = [.. inPart.Select(pile => pile.Item)],
            nCount_seven = [.. inPart.Select(pile => (double)pile.Count)],
            nItemId_ten = [.. inFull.Select(pile => pile.Item)],
            nCount_ten = [.. inFull.Select(pile => (double)pile.Count)],
        };
    }

    private Missed[] Missing(Player player)
    {
        var book = Book(player);
        return [.. book.Times.Where(entry => !book.Returned.Contains(entry.Key)).Select(entry => new Missed(entry.Key, entry.Value))];
    }

    /// <summary>What a day left undone is reckoned at the first look after it. Before his first day nobody missed anything.</summary>
    private MissedActivities Book(Player player)
    {
        var (book, today) = (player.Keep<MissedActivities>(), World.Get<Days>().Today);
        book.Day = Days.Believable(book.Day, today);
        if (today <= book.Day) return book;
        book.Times = book.Day == 0 ? [] : Activities.Select(activity => (activity.Back, Times: Calendar.Undone(player, activity)))
            .Where(entry => entry.Times > 0).ToDictionary(entry => entry.Back, entry => entry.Times);
        (book.Day, book.Returned) = (today, []);
        return book;
    }

    private void ShowIcon(Player player) => player.Tell(new S_C_ShowIcon { bShow = Missing(player).Length > 0 });

    /// <summary>False when there is nothing left or he cannot pay, and then nothing was taken.</summary>
    private bool GiveBack(Player player, Missed[] missed, Way? way)
    {
        if (way is null) return false;
        if (missed.Length == 0) return player.Refuse("WinLooking_Tip_10");
        if (PriceOf(missed, way) is { Count: > 0 } price && !player.Pay(price)) return false;
        player.Keep<MissedActivities>().Returned.UnionWith(missed.Select(entry => entry.Id));
        player.Reward(GiftsOf(player, missed, way));
        player.Did(Deed.Played, Function);
        ShowIcon(player);
        return true;
    }

    [Answer("activitywindow", 200)]
    private void TakeOne(Player player, string choice)
    {
        var (id, way) = Math.DivRem(Parse.Number(choice), 10);
        if (GiveBack(player, Array.FindAll(Missing(player), entry => entry.Id == id), OfPage.ElementAtOrDefault(way - 1))) ShowPage(player);
    }

    /// <summary>The number of a way asks what it would bring; ten times that takes it.</summary>
    [Answer("activitywindow", 400)]
    private void TakeAll(Player player, string choice)
    {
        var (number, left) = (Parse.Number(choice), Missing(player));
        var isConfirmed = number >= Confirmed && number % Confirmed == 0;
        if (OfPage.ElementAtOrDefault((isConfirmed ? number / Confirmed : number) - 1) is not { } way) return;
        if (isConfirmed)
        {
            if (GiveBack(player, left, way)) ShowPage(player);
            return;
        }
        var gifts = GiftsOf(player, left, way);
        player.Tell(Page, Preview, new FindBackAward
        {
            nFbId = new() { nId = [.. left.Select(entry => entry.Id)] },
            nNeedMoney = PriceOf(left, way).Count,
            nItemId = [.. gifts.Select(pile => pile.Item)],
            nCount = [.. gifts.Select(pile => (double)pile.Count)],
        });
    }

    [Answer("ResourceRecover", 100)]
    private void ShowWindow(Player player)
    {
        var left = Missing(player);
        player.Tell(new S_C_ResourcePanel
        {
            nTotalSilverPrice = PriceOf(left, ForSilver).Count,
            nTotalGoldPrice = PriceOf(left, ForBoundJade).Count,
            resourceList = [.. Book(player).Times.Select(entry => Describe(player, new Missed(entry.Key, entry.Value)))],
        });
    }

    [Answer("ResourceRecover", 200)]
    private void Buy(Player player, C_S_ClickGetSingleReward ask)
    {
        var missed = Array.FindAll(Missing(player), entry => entry.Id == ask.nId);
        if (!GiveBack(player, missed, OfWindow.ElementAtOrDefault(ask.nClickType - 1))) return;
        var (entry, left) = (Describe(player, missed[0]), Missing(player));
        (entry.nTotalSilverPrice, entry.nTotalGoldPrice) = (PriceOf(left, ForSilver).Count, PriceOf(left, ForBoundJade).Count);
        player.Tell(entry);
    }

    [Answer("ResourceRecover", 300)]
    private void BuyAll(Player player, C_S_ClickGetAllReward ask)
    {
        if (GiveBack(player, Missing(player), OfWindow.ElementAtOrDefault(ask.nClickType - 1))) ShowWindow(player);
    }

    private static ResourceInfo Describe(Player player, Missed missed) => new()
    {
        nId = missed.Id,
        nState = player.Keep<MissedActivities>().Returned.Contains(missed.Id) ? Claimed : Open,
        nSilverPrice = PriceOf([missed], ForSilver).Count,
        nGoldPrice = PriceOf([missed], ForBoundJade).Count,
    };

    /// <param name="Id">The row that gives it back.</param>
    private sealed record Missed(int Id, int Times);

    /// <param name="Percent">How much comes back.</param>
    /// <param name="Price">For one time of an activity.</param>
    private sealed record Way(int Percent, int Money, Func<int, int> Price);

    public sealed class MissedActivities
    {
        public int Day { get; set; }

        /// <summary>How often each was left undone.</summary>
        public Dictionary<int, int> Times { get; set; } = [];

        public HashSet<int> Returned { get; set; } = [];
    }
}
