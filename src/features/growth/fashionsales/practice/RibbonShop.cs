using FashionTreasure;

namespace Lantern.Practice;

/// <summary>
/// Great events pay ribbon points, and those buy looks. Each period shows another suit and sells its pieces; the last one is followed
/// by the first again.
/// </summary>
public sealed class RibbonShop : Service
{
    private const int Window = 1033, Ask = 3;
    private const int CoinsOfTask = 20;

    private Task[] tasks = [];

    public override int Function => 1353;

    protected internal override void Start()
    {
        var timed = Starter.Rows("calendar.csv").Where(row => row["page"] == "timed").ToDictionary(row => row.Whole("row"));
        tasks =
        [
            .. from task in JsonDB.FashionTreasureTaskPondDBDict
               let held = timed.GetValueOrDefault(task.Value._bigEventId)
               where held is not null
               select new Task(task.Key, task.Value, Goal.Read(held["goal"]), held.Whole("times")),
        ];
    }

    /// <summary>An event pays as often as the calendar counts it.</summary>
    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (player.IsCompany) return;
        foreach (var task in tasks.Where(task => task.Goal.Counts(deed, of) && IsOn(task)))
        {
            var before = Deeds.Today(player, task.Goal) - count;
            var paid = task.Times == 0 ? count : Math.Clamp(task.Times - before, 0, count);
            if (paid < 1) continue;
            player.Reward(new Pile(Money.RibbonPoints, task.Row._point) * (int)paid, new Pile(Money.FashionCoins, CoinsOfTask) * (int)paid);
            player.Alert(Starter.Say("RIBBON_EVENT_PAID", task.Row._name, task.Row._point * paid, CoinsOfTask * paid));
            player.Tell(Window, Ask);
        }
    }

    protected internal override void NewDay(Player player, int days) => player.Tell(Window, Ask);

    [Answer("FashionTreasure", 100)]
    private void Show(Player player)
    {
        var (period, ends) = Now;
        player.Tell(new S_C_PanelData
        {
            key = period.ToString(),
            nRemainTime = (int)(ends - World.Time).TotalSeconds,
            taskList = [.. tasks.Where(IsOn).Select(task => new TaskStu { nId = task.Id, nState = StillPays(player, task) ? 1 : 0 })],
            goodsList = [.. Goods(period).Select(goods => new GoodsStu { nGoodsId = goods.Id, nCanBuyNum = Left(player, goods) })],
        });
    }

    [Answer("FashionTreasure", 101)]
    private void Buy(Player player, C_S_BuyGoods ask)
    {
        if (Array.Find(Goods(Now.Key), goods => goods.Id == ask.nGoodsId) is not { } goods || ask.nBuyTimes < 1) return;
        if (Left(player, goods) < ask.nBuyTimes)
        {
            player.Refuse("RIBBON_GONE");
            return;
        }
        if (!World.Get<Costs>().Trade(player, [goods.Price * ask.nBuyTimes], new Pile(goods.Item, ask.nBuyTimes))) return;
        var bought = Bought(player);
        bought[goods.Id] = bought.GetValueOrDefault(goods.Id) + ask.nBuyTimes;
        player.Did(Deed.Played, Function);
        player.Tell(new S_C_BuyGoodsSucc { goods = new() { nGoodsId = goods.Id, nCanBuyNum = Left(player, goods) } });
    }

    /// <summary>The period that runs, and when it ends.</summary>
    private (int Key, DateTimeOffset Ends) Now
    {
        get
        {
            var days = World.Get<Days>();
            var periods = JsonDB.FashionTreasureTaskDBDict;
            var into = days.Today % periods.Values.Sum(row => row._days);
            var key = periods.Keys.First();
            while (into >= periods[key]._days) (into, key) = (into - periods[key]._days, periods[key]._nextId);
            return (key, days.NextTurn.AddDays(periods[key]._days - into - 1));
        }
    }

    private static bool StillPays(Player player, Task task) => task.Times == 0 || Deeds.Today(player, task.Goal) < task.Times;

    private bool IsOn(Task task) => Parse.Numbers(JsonDB.Get_FashionTreasureTaskDB(Now.Key)!._taskId, '|').Contains(task.Id);

    private static ForSale[] Goods(int period) =>
    [
        .. Parse.Groups(JsonDB.Get_FashionTreasureTaskDB(period)!._goods).Where(goods => goods.Length > 6)
            .Select(goods => new ForSale(goods[0], goods[1], goods[4], new Pile(goods[5], goods[6]))),
    ];

    private int Left(Player player, ForSale goods) => Math.Max(0, goods.Limit - Bought(player).GetValueOrDefault(goods.Id));

    private Dictionary<int, int> Bought(Player player)
    {
        var kept = player.Keep<RibbonPurchases>();
        var ends = Now.Ends.ToUnixTimeSeconds();
        if (kept.Ends != ends) (kept.Ends, kept.Bought) = (ends, []);
        return kept.Bought;
    }

    public sealed class RibbonPurchases
    {
        /// <summary>Of the period that they belong to.</summary>
        public long Ends { get; set; }

        public Dictionary<int, int> Bought { get; set; } = [];
    }

    private sealed record Task(int Id, FashionTreasureTaskPondDB Row, Goal Goal, int Times);

    private sealed record ForSale(int Id, int Item, int Limit, Pile Price);
}
