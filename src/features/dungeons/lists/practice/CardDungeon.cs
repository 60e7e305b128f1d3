namespace Lantern.Practice;

/// <summary>The Painted Garden: a boss is drawn by chance, and the more stars it has the more it carries.</summary>
public sealed class CardDungeon : DailyDungeon
{
    private const int RefreshPrice = 20, PaidRefreshes = 10;

    /// <summary>Counted under these beside the entries.</summary>
    private const int Refreshes = 359;

    /// <summary>Of a hundred, those with one star, two, and so on.</summary>
    private static readonly int[] Odds = [30, 28, 20, 14, 8];

    public override int Function => 113106;

    /// <summary>All share their entries, which are counted for the first.</summary>
    protected override IEnumerable<Row> Rows => [new(Bosses.First()._id, "", Function, NeedLevel, "", 0)];

    private static IEnumerable<card_configDB> Bosses => JsonDB.card_configDBDict.Values;

    private static int NeedLevel => JsonDB.Get_mapinfoDB("painted")!._need_level;

    protected override Instance Make(Player player, Row row, List<Pile> rewards, Action<Player> won)
    {
        var boss = Drawn(player);
        return new Instance
        {
            Map = "painted", Type = 359, Id = boss._id, Name = boss._name, Function = Function, OnWin = won,
            Rewards = Previews.For(player, boss._front_awards),
            Waves = World.Get<Instances>().Waves("card" + boss._star_num, player.Level),
        };
    }

    /// <summary>The boss that waits for him, drawn at the first look.</summary>
    private card_configDB Drawn(Player player) => JsonDB.Get_card_configDB(player.Keep<CardDrawn>().Boss) ?? Draw(player);

    private card_configDB Draw(Player player)
    {
        var (chance, stars) = (World.Chance.Next(Odds.Sum()), 1);
        foreach (var share in Odds.TakeWhile(share => chance >= share))
        {
            chance -= share;
            stars++;
        }
        return Set(player, stars);
    }

    private card_configDB Set(Player player, int stars)
    {
        var boss = Bosses.First(row => row._star_num == stars);
        player.Keep<CardDrawn>().Boss = boss._id;
        return boss;
    }

    /// <summary>Free ones first, by VIP level.</summary>
    private static (int Free, int Price) RefreshesLeft(Player player, card_configDB boss)
    {
        var free = Parse.Piles(boss._vip_flash_num).LastOrDefault(step => step.Item <= player.Role.VipLevel).Count;
        var used = player.Today<CardRefreshes>().GetValueOrDefault(Refreshes);
        return (Math.Max(0, free - used), used < free + PaidRefreshes ? RefreshPrice : 0);
    }

    [Answer("cardCopy", 100)]
    protected override void Show(Player player)
    {
        var boss = Drawn(player);
        var (free, price) = RefreshesLeft(player, boss);
        player.Tell(new cardCopy.Msg_S2C_OpenPanel
        {
            copyId = boss._id, enterNum = EntriesLeft(player, First.Id), freeFlashNum = free, price = price,
        });
    }

    [Answer("cardCopy", 101)]
    private void Challenge(Player player, cardCopy.Msg_C2S_EnterCopy ask)
    {
        if (ask.copyId != Drawn(player)._id) Show(player);
        else if (Enter(player, First)) Draw(player);
    }

    [Answer("cardCopy", 102)]
    private void Refresh(Player player)
    {
        var (free, price) = RefreshesLeft(player, Drawn(player));
        if (EntriesLeft(player, First.Id) < 1) player.Refuse("DUNGEON_NO_ENTRIES");
        else if (free == 0 && price == 0) player.Refuse("DUNGEON_NO_REFRESHES");
        else if (free > 0 || player.Pay(Costs.InJade(player, price)))
        {
            var refreshes = player.Today<CardRefreshes>();
            refreshes[Refreshes] = refreshes.GetValueOrDefault(Refreshes) + 1;
            Draw(player);
            Show(player);
        }
    }

    /// <summary>Chance does not have to be waited for: the boss with so many stars.</summary>
    [Command("card")]
    private string Take(Player player, int stars)
    {
        Set(player, Math.Clamp(stars, 1, Odds.Length));
        Show(player);
        return Drawn(player)._name;
    }

    public sealed class CardRefreshes : Daily;

    public sealed class CardDrawn
    {
        public int Boss { get; set; }
    }
}
