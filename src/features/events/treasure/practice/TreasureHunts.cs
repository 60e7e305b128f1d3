using TreasureHunt;

namespace Lantern.Practice;

/// <summary>Two draws for keys. What they find lies in the treasure depot, and full luck brings a great prize.</summary>
public sealed class TreasureHunts : Service
{
    private const int Ten = 10, PointsEach = 10, PointsForTen = 20;

    private static readonly Hunt Gear = new(1, 222401, Money.GearHuntPoints), Jade = new(2, 222402, Money.JadeHuntPoints);

    public override int Function => 2224;

    private static TreasureHuntPublicDB Settings => JsonDB.Get_TreasureHuntPublicDB(1)!;

    protected internal override void CompanyArrived()
    {
        foreach (var (hunt, pool) in new[] { (Gear, JsonDB.EquipTreasureHuntDBDict.Keys.First()), (Jade, JadePool.Key) })
        {
            World.Get<Winners>().Begin(hunt.Function, new HuntPool(hunt == Gear, pool).Prizes);
        }
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        foreach (var hunt in new[] { Gear, Jade }) points[hunt.Function] = player.Has(PriceOf(hunt, 1)!.Value) ? 1 : 0;
    }

    /// <summary>The jade hunt may have other treasures now.</summary>
    protected internal override void DayTurned(int days)
    {
        foreach (var player in World.Players.Where(player => !player.IsCompany && player.HasOpen(Function))) Show(player, Jade);
    }

    /// <summary>Whoever has not chosen a pool may now draw from a better one.</summary>
    protected internal override void Levelled(Player player)
    {
        if (!player.IsCompany && player.HasOpen(Function)) Show(player, Gear);
    }

    protected internal override void Furnish(Player player)
    {
        var state = player.Keep<HuntState>();
        (state.Luck[Gear.Type], state.Luck[Jade.Type]) = (Settings._eqpHuntMaxLuck * 3 / 4, Settings._diaHuntMaxLuck / 2);
        var prizes = PoolOf(player, Gear).Prizes;
        World.Get<Bags>().Give(player, Enumerable.Range(0, prizes.Count).Select(place => prizes[place]), TreasureDepot.Store);
    }

    /// <summary>The pool of the jade hunt in force, and the days until the next.</summary>
    private (int Key, int Days) JadePool
    {
        get
        {
            var (turns, day) = Math.DivRem(World.Get<Days>().OfServer - 1, Settings._diaHuntRefreshGap);
            var pools = JsonDB.DiamondTreasureHuntDBDict;
            var key = pools.Keys.First();
            for (var i = turns % pools.Count; i > 0; i--) key = pools[key]._next_key;
            return (key, Settings._diaHuntRefreshGap - day);
        }
    }

    private static Hunt? Find(int type) => type == Gear.Type ? Gear : type == Jade.Type ? Jade : null;

    private static Pile? PriceOf(Hunt hunt, int times) => Parse.Groups(hunt == Gear ? Settings._eqpHuntConsume : Settings._diaHuntConsume)
        .Where(price => price[0] == times).Select(price => (Pile?)new Pile(price[1], price[2])).FirstOrDefault();

    private HuntPool PoolOf(Player player, Hunt hunt)
    {
        if (hunt == Jade) return new HuntPool(false, JadePool.Key);
        // Without a choice, the best that he has the level for.
        var open = JsonDB.EquipTreasureHuntDBDict.Where(pool => pool.Value._needLevel <= player.Level).Select(pool => pool.Key).ToList();
        var chosen = player.Keep<HuntState>().GearPool;
        return new HuntPool(true, open.Contains(chosen) ? chosen : open.LastOrDefault(JsonDB.EquipTreasureHuntDBDict.Keys.First()));
    }

    private void Show(Player player, Hunt hunt)
    {
        // The page adds new lines at the end.
        var finds = World.Get<Winners>().Latest(hunt.Function).Reverse();
        var state = new S_C_SendPanelData
        {
            nType = hunt.Type, nKey = PoolOf(player, hunt).Key, nLuckVal = player.Keep<HuntState>().Luck.GetValueOrDefault(hunt.Type),
            recordList = [.. finds.Select(won => new ServerRecord { sName = won.Name, nItemID = won.Item })],
        };
        if (hunt == Jade) state.nRefreshDay = JadePool.Days;
        player.Tell(state);
    }

    [Answer("TreasureHunt", 100)]
    private void Show(Player player, C_S_ReqPanelData ask)
    {
        if (Find(ask.nType) is { } hunt) Show(player, hunt);
    }

    [Answer("TreasureHunt", 102)]
    private void Choose(Player player, C_S_ChangePond ask)
    {
        if (ask.nType != Gear.Type || JsonDB.Get_EquipTreasureHuntDB(ask.nKey) is not { } pool) return;
        if (!player.NeedsLevel(pool._needLevel)) return;
        player.Keep<HuntState>().GearPool = ask.nKey;
        player.Tell(new S_C_ChangePondSucc { nType = ask.nType, nKey = ask.nKey });
    }

    [Answer("TreasureHunt", 101)]
    private void Draw(Player player, C_S_Lottery ask)
    {
        if (ask.nCount is not (1 or Ten) || Find(ask.nType) is not { } hunt || PriceOf(hunt, ask.nCount) is not { } price) return;
        if (TreasureDepot.Store.Room(player) < ask.nCount)
        {
            player.Refuse("HUNTS_DEPOT_FULL");
            return;
        }
        if (!player.Pay([price], ask.nAutoBuy == 1)) return;
        var (pool, luck) = (PoolOf(player, hunt), player.Keep<HuntState>().Luck);
        var (most, from) = hunt == Gear
            ? (Settings._eqpHuntMaxLuck, Settings._eqpHuntBestPrizeNeedLuck)
            : (Settings._diaHuntMaxLuck, Settings._diaHuntBestPrizeNeedLuck);
        var result = new S_C_LotteryResult { nType = hunt.Type };
        for (var i = 0; i < ask.nCount; i++)
        {
            var (place, now) = pool.Draw(World.Chance, luck.GetValueOrDefault(hunt.Type), most, from);
            luck[hunt.Type] = now;
            var prize = pool.Prizes[place];
            World.Get<Bags>().Give(player, [prize], TreasureDepot.Store);
            World.Get<Winners>().Note(player, hunt.Function, prize);
            result.nNumber.Add(pool.NumberOf(place));
            result.recordList.Add(new ServerRecord { sName = player.Name, nItemID = prize.Item });
        }
        player.Reward(new Pile(hunt.Points, ask.nCount * PointsEach + (ask.nCount == Ten ? PointsForTen : 0)));
        player.Did(Deed.Played, hunt.Function, ask.nCount);
        result.nLuckVal = luck[hunt.Type];
        player.Tell(result);
    }

    private sealed record Hunt(int Type, int Function, int Points);

    public sealed class HuntState
    {
        /// <summary>By hunt.</summary>
        public Dictionary<int, int> Luck { get; set; } = [];

        public int GearPool { get; set; }
    }
}
