namespace Lantern.Practice;

/// <summary>The ways back to life, free at first and dearer each time, as the table <c>death_relive</c> has them.</summary>
public sealed class Revivals : Service
{
    public const int City = 100, Here = 101, Stronger = 102, Free = 103;

    private const int KillerWindow = 2000, RevivalWindow = 2040;

    /// <summary>The panel reads all this when it opens, so it must be there before the fall.</summary>
    public void Offer(Player player, Fighter by)
    {
        TellWays(player, by.Name);
        player.Tell(new cResNPCTalkWindow { srcid = by.Id, windowid = KillerWindow, msg = by.Name });
    }

    private void TellWays(Player player, string killer = "")
    {
        var used = Today(player);
        var ways = JsonDB.death_reliveDBDict.Values.Select(row => new DeathRelive.DeathLifeInfo
        {
            nDeathTypeId = row._id,
            nRemainFreeNum = Math.Max(0, row._free_num - used.GetValueOrDefault(row._id)),
            nUsedNum = Math.Max(0, used.GetValueOrDefault(row._id) - row._free_num),
        });
        player.Tell(RevivalWindow, 1, new DeathRelive.S_C_DeathLifeInfo
        {
            bFreeRelife = player.Level <= Rules.FreeRiseLevel, nKilledName = killer, DeathLifgeList = [.. ways],
        });
    }

    protected internal override void Greet(Player player) => player.Tell(new cNotifyInPositionReliveLevel { level = 1 });

    /// <summary>His team can lift him past the newcomers' way while he lies there.</summary>
    protected internal override void Levelled(Player player)
    {
        if (player is { Dead: true, Place.RaisesItsDead: false }) TellWays(player);
    }

    /// <summary>Who left the world dead finds himself alive at home.</summary>
    protected internal override void Arrived(Player player)
    {
        if (player.Dead) Rise(player, City);
    }

    [Answer]
    private void Ask(Player player, cReqRelive ask)
    {
        if (!player.Dead)
        {
            // Who rose on the way from one map to another has not seen it.
            player.Tell(new cNotifyRelive { srcid = player.Id, type = City });
            player.Tell(player.Health());
            return;
        }
        if (player.Place is { RaisesItsDead: true }) return;
        var allowed = ask.type switch
        {
            City => true,
            Free => player.Level <= Rules.FreeRiseLevel,
            _ => Pay(player, ask.type),
        };
        if (allowed) Rise(player, ask.type);
    }

    public void Rise(Player player, int way)
    {
        player.Life = player.MostLife;
        player.Mana = player.MostMana;
        // The first message ends death, the second gives life; the other way round it stays at 0.
        player.Place?.Tell(new cNotifyRelive { srcid = player.Id, type = way });
        player.Place?.Tell(player.Health());
        if (way == Stronger) World.Get<Blessings>().Give(player, Rules.RiseBlessing, 0, Rules.RiseTime);
        if (way != City) return;
        var home = Starter.Starts[player.Role.Job];
        if (World.Get<Crossing>().TakeHome(player, home.Map, home.X, home.Y)) return;
        World.Get<Travel>().Go(player, home.Map, home.X, home.Y);
    }

    private bool Pay(Player player, int way)
    {
        if (JsonDB.Get_death_reliveDB(way) is not { } row) return false;
        var used = Today(player);
        var times = used.GetValueOrDefault(way);
        if (times >= row._free_num)
        {
            var prices = Parse.Piles(row._price).ToArray();
            var price = prices[Math.Min(times - row._free_num, prices.Length - 1)];
            if (!World.Get<Bags>().Take(player, price)) return false;
        }
        used[way] = times + 1;
        return true;
    }

    private Dictionary<int, int> Today(Player player) => player.Keep<Risen>().On(World.Time);

    /// <summary>How many times a character has risen today, by way.</summary>
    public sealed class Risen : Daily;
}
