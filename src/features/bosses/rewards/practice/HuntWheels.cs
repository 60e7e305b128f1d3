using BossTarget;

namespace Lantern.Practice;

/// <summary>The wheels of the boss hunters, turned for lots. Each turn also brings boss points, which are kept here.</summary>
public sealed class HuntWheels : Service
{
    private const int Points = 19032, PointsEach = 10;
    private const int Ten = 10, LinesKept = 30;

    public override int Function => HuntTrack.Hunt;

    /// <summary>Clients keep the balance twice, and hear of each apart.</summary>
    protected internal override void Start() => World.Get<Purse>().KeepElsewhere(Points, (player, amount) =>
    {
        var balance = (int)Math.Clamp((long)player.Count(Points) + amount, 0, int.MaxValue);
        player.Role.Money[Points] = balance;
        player.Tell(new cNotifyGameMoneyChange { currencies = [new() { currencyId = Points, balance = balance, change = amount }] });
        TellPoints(player);
    });

    protected internal override void Greet(Player player) => TellPoints(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) => HuntTrack.Light(
        points, HuntTrack.WheelBit, JsonDB.BossTargetTreasureDBDict.Values.Any(wheel => PriceOf(wheel, 1) is { } price && player.Has(price)));

    /// <summary>Somebody has been here before: each of the company who is old enough has had a turn.</summary>
    protected internal override void CompanyArrived()
    {
        if (World.Keep<WheelLog>().Lines.Count > 0 || JsonDB.BossTargetTreasureDBDict.Values.FirstOrDefault() is not { } wheel) return;
        var level = World.Get<Openings>().LevelOf(Function);
        foreach (var member in Starter.Company.Where(member => member.Level >= level)) Note(member.Name, Prizes(wheel)[Turn(wheel)]);
    }

    private static Pile? PriceOf(BossTargetTreasureDB wheel, int turns) =>
        Parse.Groups(wheel._consume).Where(price => price[0] == turns).Select(price => (Pile?)new Pile(price[1], price[2])).FirstOrDefault();

    private static Pile[] Prizes(BossTargetTreasureDB wheel) => [.. Parse.Piles(wheel._pond).Select(prize => prize with { Bound = true })];

    private static void TellPoints(Player player) => player.Tell(new S_C_BossTargetPoint { nPoint = player.Count(Points) });

    /// <summary>Where it stops, from 0. The third number of a prize is its weight.</summary>
    private int Turn(BossTargetTreasureDB wheel)
    {
        var weights = Array.ConvertAll(Parse.Groups(wheel._pond), prize => prize[2]);
        var (place, rest) = (0, World.Chance.Next(weights.Sum()));
        while (rest >= weights[place]) rest -= weights[place++];
        return place;
    }

    private void Note(string name, Pile prize)
    {
        var lines = World.Keep<WheelLog>().Lines;
        lines.Insert(0, new WheelLog.Line { Name = name, Item = prize.Item, Count = prize.Count });
        if (lines.Count > LinesKept) lines.RemoveAt(LinesKept);
    }

    [Answer("BossTarget", 104)]
    private void Draw(Player player, C_S_Lottery ask)
    {
        if (ask.nCount is not (1 or Ten) || JsonDB.Get_BossTargetTreasureDB(ask.nType) is not { } wheel) return;
        if (PriceOf(wheel, ask.nCount) is not { } price || !player.Pay(price)) return;
        var (prizes, result) = (Prizes(wheel), new S_C_LotteryResult());
        for (var i = 0; i < ask.nCount; i++)
        {
            var place = Turn(wheel);
            result.nPos.Add(place + 1);
            Note(player.Name, prizes[place]);
        }
        player.Reward([.. result.nPos.Select(place => prizes[place - 1]), new Pile(Points, PointsEach * ask.nCount)]);
        player.Did(Deed.Played, Function, ask.nCount);
        player.Tell(result);
    }

    [Answer("BossTarget", 105)]
    private void ShowLog(Player player)
    {
        var log = new C_S_GetLotteryRecord();
        log.list.AddRange(World.Keep<WheelLog>().Lines.Select(line =>
            new LotteryRecordNode { sName = line.Name, nItemId = line.Item, nCount = line.Count }));
        player.Tell(log);
    }
}

/// <summary>Who won what, the latest first.</summary>
public sealed class WheelLog
{
    public List<Line> Lines { get; set; } = [];

    public sealed class Line
    {
        public string Name { get; set; } = "";

        public int Item { get; set; }

        public int Count { get; set; }
    }
}
