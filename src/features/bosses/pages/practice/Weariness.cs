using Bosswindow;

namespace Lantern.Practice;

/// <summary>Who has had the spoils of so many bosses in a day is weary: he is let in to no more, until he drinks something.</summary>
public sealed class Weariness : Service
{
    public const int StrongTea = 1014, StirrupCup = 1016;

    private const int PerDay = 20;

    public override int Function => 1236;

    /// <summary>How many bosses he can still face today, and of how many; parted as the panels want it.</summary>
    public string Tell(Player player, int cure, char between) => $"{Left(player, cure)}{between}{PerDay}";

    /// <param name="cure">0: these bosses tire nobody.</param>
    public bool IsFresh(Player player, int cure) =>
        cure == 0 || Left(player, cure) > 0 || player.Refuse("BOSS_WEARY", JsonDB.Get_itemdefDB(cure)?._name ?? "");

    public void Show(Player player) => player.Tell(new Msg_S2C_WorldBoss_PanelListInfo { nWearyValue = Tell(player, StrongTea, '/') });

    /// <summary>The spoils of a boss cost him strength; false when he has none left.</summary>
    internal bool Tire(Player player, int cure)
    {
        if (cure == 0 || player.IsCompany) return true;
        if (!IsFresh(player, cure)) return false;
        var fought = player.Today<BossesFought>();
        fought[cure] = fought.GetValueOrDefault(cure) + 1;
        if (cure == StrongTea) Show(player);
        return true;
    }

    /// <summary>On the Wild Isles the list of bosses would show it as the strength for them, which is another.</summary>
    protected internal override void NewDay(Player player, int days)
    {
        if (World.Get<MountBosses>().Bosses.All(boss => boss.Home != player.Place)) Show(player);
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        var cure = thing.Piece.Type;
        if (cure is not (StrongTea or StirrupCup)) return false;
        var fought = player.Today<BossesFought>();
        var sips = Math.Min(thing.Count, fought.GetValueOrDefault(cure));
        if (sips == 0)
        {
            player.Refuse("BOSS_RESTED");
            return true;
        }
        fought[cure] -= sips;
        thing.Spend(sips);
        if (cure == StrongTea) Show(player);
        return true;
    }

    private static int Left(Player player, int cure) => Math.Max(0, PerDay - player.Today<BossesFought>().GetValueOrDefault(cure));

    /// <summary>Bosses of today, by what cures the weariness after them.</summary>
    public sealed class BossesFought : Daily;
}
