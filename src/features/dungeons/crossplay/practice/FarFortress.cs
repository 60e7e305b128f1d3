using ServerInfoProto;

namespace Lantern.Practice;

/// <summary>The fortress of this server beyond the border: six guards, whom everybody together raises with his prestige.</summary>
public sealed class FarFortress : Service
{
    /// <summary>What one step takes, and what it adds to the guard's experience.</summary>
    private const int Price = 50;

    private const int Guards = 6;

    public override int Function => 1191;

    private Walls Kept => World.Keep<Walls>();

    protected internal override void Furnish(Player player)
    {
        World.Get<Purse>().Give(player, Money.Prestige, 2000);
        if (Kept.Prestige > 0) return;
        Kept.Prestige = 1250;
        (Kept.Levels[0], Kept.Levels[1], Kept.Levels[2], Kept.Experience[1]) = (3, 2, 1, 100);
    }

    [Answer("cross_play", 200)]
    private void Show(Player player)
    {
        var guards = Kept.Levels.Zip(Kept.Experience, (level, experience) => new SC_GuardInfo { iLevel = level, iExp = experience });
        player.Tell(new SC_GuardLevelUpInfo
        {
            iPrestige = Kept.Prestige, iMyPrestige = player.Count(Money.Prestige), aGuardInfos = [.. guards],
        });
    }

    [Answer("cross_play", 300)]
    private void Raise(Player player, CS_GuardLevelUp ask)
    {
        var guard = ask.iIndex - 1;
        if (guard is < 0 or >= Guards || RowOf(guard) is not { } row) return;
        if (row._exp == 0)
        {
            player.Refuse("FORTRESS_HIGHEST", row._name);
            return;
        }
        if (!player.Pay(new Pile(Money.Prestige, Price))) return;
        Kept.Prestige += Price;
        Kept.Experience[guard] += Price;
        if (Kept.Experience[guard] >= row._exp) (Kept.Levels[guard], Kept.Experience[guard]) = (Kept.Levels[guard] + 1, 0);
        player.Did(Deed.Played, Function);
        var change = new SC_GuardLevelChange
        {
            iGuardIndex = ask.iIndex, iGuardLevel = Kept.Levels[guard], iGuardExp = Kept.Experience[guard],
        };
        var prestige = new SC_FortressPrestigeChage { iPrestige = Kept.Prestige };
        // Others may have the same page open.
        foreach (var other in World.Players.Where(Serves))
        {
            other.Tell(change);
            other.Tell(prestige);
        }
    }

    private cross_play_guardDB? RowOf(int guard) => JsonDB.cross_play_guardDBDict.Values
        .FirstOrDefault(row => row._index == guard + 1 && row._lv == Kept.Levels[guard]);

    public sealed class Walls
    {
        public int Prestige { get; set; }

        public int[] Levels { get; set; } = new int[Guards];

        public int[] Experience { get; set; } = new int[Guards];
    }
}
