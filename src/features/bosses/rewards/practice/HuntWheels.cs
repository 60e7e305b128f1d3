/*
 * Handles turns of the prize wheels and the log of what was won. A draw finds the wheel's row,
 * pays its price, lets the Winners service pick places among the weighted prizes, then gives boss
 * points and reports the places. The points are kept in the player's role by the handler that
 * Start gives to Purse, and their prices come from the same table rows that light the red point.
 */
using BossTarget;

namespace Lantern.Practice;

/// <summary>The wheels of the boss hunters, turned for lots. Each turn also brings boss points, which are kept here.</summary>
public sealed class HuntWheels : Service
{
    private const int PointsEach = 10;
    private const int Ten = 10;

    public override int Function => Functions.BossHunt;

    /// <summary>Clients keep the balance twice, and hear of each apart.</summary>
    protected internal override void Start() => World.Get<Purse>().KeepElsewhere(Money.BossPoints, (player, amount) =>
    {
        // The sum is made in long, so that a gain near int.MaxValue cannot wrap round before it is
        // clamped: with 30 held, a change of -50 ends at 0.
        var balance = (int)Math.Clamp((long)player.Count(Money.BossPoints) + amount, 0, int.MaxValue);
        player.Role.Money[Money.BossPoints] = balance;
        player.Tell(new cNotifyGameMoneyChange
        {
            currencies = [new() { currencyId = Money.BossPoints, balance = balance, change = amount }],
        });
        TellPoints(player);
    });

    protected internal override void Greet(Player player) => TellPoints(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        // One wheel whose single turn can be paid is enough; a wheel without a price for one turn
        // is passed over.
        var canDraw = JsonDB.BossTargetTreasureDBDict.Values.Any(wheel => PriceOf(wheel, 1) is { } price && player.Has(price));
        HuntTrack.Light(points, HuntTrack.WheelBit, canDraw);
    }

    protected internal override void CompanyArrived()
    {
        if (JsonDB.BossTargetTreasureDBDict.Values.FirstOrDefault() is { } wheel) World.Get<Winners>().Begin(Function, Prizes(wheel));
    }

    /// <summary>
    /// A price group is turns, then the two numbers of the Pile: for ten turns the group 10, 7, 90
    /// gives Pile(7, 90). Without a group for that count the result is null, and Draw refuses.
    /// </summary>
    private static Pile? PriceOf(BossTargetTreasureDB wheel, int turns) =>
        Array.Find(Parse.Groups(wheel._consume), price => price[0] == turns) is { } price ? new Pile(price[1], price[2]) : null;

    /// <summary>The third number of a prize is its weight.</summary>
    private static Pond Prizes(BossTargetTreasureDB wheel) =>
        new(Parse.Groups(wheel._pond).Select(prize => (new Pile(prize[0], prize[1]) { Bound = true }, prize[2])));

    private static void TellPoints(Player player) => player.Tell(new S_C_BossTargetPoint { nPoint = player.Count(Money.BossPoints) });

    [Answer("BossTarget", 104)]
    private void Draw(Player player, C_S_Lottery ask)
    {
        if (ask.nCount is not (1 or Ten) || JsonDB.Get_BossTargetTreasureDB(ask.nType) is not { } wheel) return;
        // Pay stands last, so a wrong count, an unknown wheel or a missing price costs nothing.
        if (PriceOf(wheel, ask.nCount) is not { } price || !player.Pay(price)) return;
        var won = World.Get<Winners>().Draw(player, Function, Prizes(wheel), ask.nCount, untold: true);
        player.Reward(new Pile(Money.BossPoints, PointsEach * ask.nCount));
        // The message counts places from 1, so place 0 goes out as 1.
        player.Tell(new S_C_LotteryResult { nPos = [.. won.Select(place => place + 1)] });
    }

    [Answer("BossTarget", 105)]
    private void ShowLog(Player player)
    {
        var latest = World.Get<Winners>().Latest(Function)
            .Select(line => new LotteryRecordNode { sName = line.Name, nItemId = line.Item, nCount = line.Count });
        player.Tell(new C_S_GetLotteryRecord { list = [.. latest] });
    }
}
