using Mount;

namespace Lantern.Practice;

// How much of its strength it shares.
public sealed partial class Mounts
{
    private const int Washing = 123504, MostLocks = 4, SpringWater = 6602;

    private static MountWashingMarrowCfgDB WashRow => JsonDB.Get_MountWashingMarrowCfgDB(1) ?? new();

    /// <summary>The n-th entry is the price of n locks, whose first number counts them.</summary>
    private static Pile[] LockPrice(int locks)
    {
        var prices = Parse.Groups(WashRow._lockConsume);
        var entry = prices.ElementAtOrDefault(Math.Min(locks, prices.Length) - 1);
        return entry is [_, var money, var price] ? [new(money, price)] : [];
    }

    private static IEnumerable<WashingMarrowNode> Rates(IEnumerable<int> rates) =>
        rates.Select((rate, i) => new WashingMarrowNode { nAttrType = i + 1, nMax = OwnMount.BestRate, nExp = rate });

    [Answer("mount", 308)]
    private void TellWashing(Player player)
    {
        var mount = player.Keep<OwnMount>();
        var page = new S_C_WashingMarrowPanel { list = [.. Rates(mount.Rates)] };
        if (mount.Roll.Count > 0)
        {
            page.lastWashResult.AddRange(Rates(mount.Roll));
            page.nCE = Share(player, mount.Roll).Power;
        }
        player.Tell(page);
    }

    /// <summary>A roll waits until it is kept or discarded, and no other is paid for meanwhile.</summary>
    [Answer("mount", 309)]
    private void Wash(Player player, C_S_WashingMarrow ask)
    {
        var mount = player.Keep<OwnMount>();
        if (mount.Roll.Count > 0) return;
        var locks = ask.nLockId.Where(one => one is > 0 and <= OwnMount.Attributes).ToHashSet();
        var water = Parse.Piles(WashRow._consume).FirstOrDefault(pile => pile.Item == ask.nItemId);
        if (!player.Needs(Washing) || water.Item == 0) return;
        if (locks.Count > MostLocks) player.Refuse("MAX_LOCK");
        else if (!mount.Rates.Where((rate, i) => rate < OwnMount.BestRate && !locks.Contains(i + 1)).Any()) player.Refuse("MOUNTS_WASHED");
        else if (player.Pay([water, .. LockPrice(locks.Count)], ask.nAutoBuy == 1))
        {
            mount.Roll = [.. mount.Rates.Select((rate, i) => locks.Contains(i + 1) ? rate : Roll(rate, water.Item))];
            player.Did(Deed.Played, Washing);
            player.Tell(new S_C_WashingMarrow { nCE = Share(player, mount.Roll).Power, list = [.. Rates(mount.Roll)] });
        }
    }

    /// <summary>More often up than down; spring water is gentler and goes deeper.</summary>
    private int Roll(int rate, int water)
    {
        var change = water == SpringWater ? World.Chance.Next(-100, 801) : World.Chance.Next(-300, 501);
        return Math.Clamp(rate + change, OwnMount.FirstRate, OwnMount.BestRate);
    }

    [Answer("mount", 310)]
    private void KeepRoll(Player player)
    {
        var mount = player.Keep<OwnMount>();
        if (mount.Roll.Count == 0)
        {
            player.Refuse("MOUNTS_NOTHING_WASHED");
            return;
        }
        (mount.Rates, mount.Roll) = (mount.Roll, []);
        player.Renew();
        player.Tell(new S_C_SaveWashingMarrowResult
        {
            nCE = PowerOf(player), list = [.. Rates(mount.Rates)], attrList = [.. Values(Strength(mount))],
        });
    }

    [Answer("mount", 312)]
    private void DropRoll(Player player)
    {
        player.Keep<OwnMount>().Roll = [];
        player.Tell(new S_C_CancelWashingMarrowResult { nSucc = 1 });
    }
}
