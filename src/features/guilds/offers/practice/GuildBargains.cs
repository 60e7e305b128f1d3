using GameActivity2;

namespace Lantern.Practice;

/// <summary>Goods that become cheaper with every member who helps to bargain. All begins anew on Monday.</summary>
public sealed class GuildBargains : Service
{
    private const int HelpsPerDay = 5;
    private const int InvitesEvery = 30;
    private const int HelpersAtOnce = 2, HelpsAfter = 2000;
    private const int CompanyAsks = 3;
    private const int LongestLog = 20;

    /// <summary>The goods as each player's page shows them.</summary>
    private readonly Dictionary<Player, List<GuildAssistShopItem>> shown = [];

    public override int Function => GuildOffers.Bargain;

    private Guilds Guilds => World.Get<Guilds>();

    protected internal override void Left(Player player) => shown.Remove(player);

    /// <summary>Not the prices: he may just be asked whether he pays those of last week.</summary>
    protected internal override void NewDay(Player player, int days)
    {
        if (Guilds.Of(player) is { } guild) TellWishes(player, guild);
    }

    [Answer("GameActivity", 980)]
    private void ShowShop(Player player)
    {
        if (Guilds.With(player) is not { } guild) return;
        var board = BoardOf(guild);
        AskForTheCompany(guild, board);
        shown[player] = [.. JsonDB.guild_assistDBDict.Select(row => Describe(row.Key, row.Value))];
        player.Tell(new s_c_guildAssist_shop_data { remainTime = World.Get<EventHub>().SecondsOfWeek, itemList = shown[player] });

        GuildAssistShopItem Describe(int number, guild_assistDB goods)
        {
            var helpers = board.Find(player.Role.Id, number)?.Helpers.Count ?? 0;
            return new()
            {
                itemNo = number, sName = goods._name, bargainNum = helpers, totalBargainNum = goods._bargain_num,
                remainBuyNum = goods._buy_num - BoughtOf(player, number), totalBuyNum = goods._buy_num,
                nOriPrice = goods._old_price, nPrice = BargainRules.PriceAfter(goods, helpers),
            };
        }
    }

    [Answer("GameActivity", 981)]
    private void Invite(Player player, c_s_guildAssist_invite ask)
    {
        if (Guilds.With(player) is not { } guild || JsonDB.Get_guild_assistDB(ask.itemNo) is not { } goods) return;
        var wish = BoardOf(guild).Make(player.Role.Id, ask.itemNo);
        if (wish.Helpers.Count >= goods._bargain_num || World.Seconds - wish.Asked < InvitesEvery)
        {
            player.Refuse("HelpBtnTip");
            return;
        }
        wish.Asked = World.Seconds;
        Call(player, goods);
        player.Tell(new s_c_guildAssist_invite { itemNo = ask.itemNo });
        // Friends of the company do not keep anybody waiting for long.
        var friends = Guilds.MembersOf(guild).Where(one => one.IsCompany && !wish.Helpers.Contains(one.Role.Id));
        foreach (var (i, friend) in friends.Take(HelpersAtOnce).Index())
        {
            World.After(HelpsAfter * (i + 1), () =>
            {
                if (Guilds.Of(friend) == guild && Guilds.Of(player) == guild) Help(guild, friend, wish);
            });
        }
    }

    [Answer("GameActivity", 982)]
    private void ShowWishes(Player player)
    {
        if (Guilds.With(player) is not { } guild) return;
        AskForTheCompany(guild, BoardOf(guild));
        TellWishes(player, guild);
    }

    private void TellWishes(Player player, Guild guild)
    {
        var board = BoardOf(guild);
        var open = board.Wishes.Where(wish => wish.Asked > 0 && guild.Members.ContainsKey(wish.Role) && MayHelp(player, wish));
        player.Tell(new s_c_guildAssist_bargain_list
        {
            remainBargainNum = HelpsLeft(player), bargainList = [.. open.Select(Describe)], records = [.. board.Log],
        });

        AssistData Describe(BargainWish wish)
        {
            var (goods, helpers) = (JsonDB.Get_guild_assistDB(wish.Goods)!, wish.Helpers.Count);
            return new()
            {
                id = wish.Id, roleName = World.Characters.Find(wish.Role)?.Name, itemNo = wish.Goods, bargainNum = helpers,
                totalBargainNum = goods._bargain_num, nOriPrice = goods._old_price, nPrice = BargainRules.PriceAfter(goods, helpers),
            };
        }
    }

    [Answer("GameActivity", 983)]
    private void Help(Player player, c_s_guildAssist_bargain ask)
    {
        if (Guilds.With(player) is not { } guild) return;
        if (HelpsLeft(player) < 1) player.Refuse("ON_HELPNUM");
        else if (BoardOf(guild).Wishes.Find(wish => wish.Id == ask.id) is { } wish && Help(guild, player, wish))
        {
            player.Today<BargainHelps>()[0] = player.Today<BargainHelps>().GetValueOrDefault(0) + 1;
            player.Did(Deed.Played, GuildOffers.Bargain);
        }
        ShowWishes(player);
    }

    [Answer("GameActivity", 984)]
    private void Buy(Player player, c_s_guildAssist_buy ask)
    {
        if (Guilds.With(player) is not { } guild || JsonDB.Get_guild_assistDB(ask.itemNo) is not { } goods) return;
        var price = PriceOf(goods, BoardOf(guild).Make(player.Role.Id, ask.itemNo));
        var seen = shown.GetValueOrDefault(player)?.Find(item => item.itemNo == ask.itemNo);
        if (BoughtOf(player, ask.itemNo) >= goods._buy_num) player.Refuse("GUILDHELP_NOBUYNUM");
        // A new week has begun since he looked.
        else if (seen?.nPrice < price.Count) player.Refuse("GUILD_BARGAIN_RISEN");
        else if (World.Get<Costs>().Trade(player, [price], new Pile(goods._item_id, 1)))
        {
            player.Today<BargainBuys>()[ask.itemNo] = BoughtOf(player, ask.itemNo) + 1;
            player.Did(Deed.Bought, GuildOffers.Bargain);
        }
        ShowShop(player);
    }

    private static int BoughtOf(Player player, int goods) => player.Today<BargainBuys>().GetValueOrDefault(goods);

    private static Pile PriceOf(guild_assistDB goods, BargainWish wish) =>
        new(Money.Jade, BargainRules.PriceAfter(goods, wish.Helpers.Count));

    private static int HelpsLeft(Player player) => HelpsPerDay - player.Today<BargainHelps>().GetValueOrDefault(0);

    /// <summary>Nobody helps himself or twice, and nobody below the last price.</summary>
    private static bool MayHelp(Player helper, BargainWish wish)
    {
        if (wish.Role == helper.Role.Id || wish.Helpers.Contains(helper.Role.Id)) return false;
        return JsonDB.Get_guild_assistDB(wish.Goods) is { } goods && wish.Helpers.Count < goods._bargain_num;
    }

    private bool Help(Guild guild, Player helper, BargainWish wish)
    {
        if (!MayHelp(helper, wish) || !BoardOf(guild).Wishes.Contains(wish)) return false;
        wish.Helpers.Add(helper.Role.Id);
        var (log, owned) = (BoardOf(guild).Log, World.Characters.Find(wish.Role)?.Name ?? "");
        log.Insert(0, Starter.Say("GUILD_BARGAIN_HELPED", helper.Name, owned, JsonDB.Get_guild_assistDB(wish.Goods)!._name));
        if (log.Count > LongestLog) log.RemoveAt(log.Count - 1);
        if (World.Players.Find(player => player.Role.Id == wish.Role) is { IsCompany: false } owner) ShowShop(owner);
        return true;
    }

    private BargainBoard BoardOf(Guild guild)
    {
        var (board, week) = (guild.Keep<BargainBoard>(), Days.MondayOf(World.Time));
        if (board.Week == week) return board;
        board.Week = week;
        board.Wishes.Clear();
        board.Log.Clear();
        return board;
    }

    private void Call(Player player, guild_assistDB goods) =>
        World.Get<Chat>().Say(player, Channel.Guild, Starter.Say("GUILD_BARGAIN_CALL", goods._name));

    private void AskForTheCompany(Guild guild, BargainBoard board)
    {
        int[] goods = [.. JsonDB.guild_assistDBDict.Keys];
        if (goods.Length == 0) return;
        foreach (var (i, friend) in Guilds.MembersOf(guild).Where(one => one.IsCompany).Take(CompanyAsks).Index())
        {
            var wish = board.Make(friend.Role.Id, goods[i % goods.Length]);
            if (wish.Asked > 0) continue;
            wish.Asked = World.Seconds;
            // One call is enough to lead to them all.
            if (i == 0) Call(friend, JsonDB.Get_guild_assistDB(wish.Goods)!);
        }
    }

    public sealed class BargainHelps : Daily;

    /// <summary>Kept with the buyer: another guild does not sell him more.</summary>
    public sealed class BargainBuys : Weekly;

    public sealed class BargainBoard
    {
        public int Week { get; set; }

        public int LastId { get; set; }

        public List<BargainWish> Wishes { get; set; } = [];

        /// <summary>The latest first.</summary>
        public List<string> Log { get; set; } = [];

        public BargainWish? Find(long role, int goods) => Wishes.Find(wish => wish.Role == role && wish.Goods == goods);

        public BargainWish Make(long role, int goods)
        {
            if (Find(role, goods) is { } known) return known;
            var wish = new BargainWish { Id = ++LastId, Role = role, Goods = goods };
            Wishes.Add(wish);
            return wish;
        }
    }

    /// <summary>What a member would like to have cheaper.</summary>
    public sealed class BargainWish
    {
        public int Id { get; set; }

        public long Role { get; set; }

        /// <summary>A row of <c>guild_assist</c>.</summary>
        public int Goods { get; set; }

        public HashSet<long> Helpers { get; set; } = [];

        /// <summary>The second of his last call for help; 0 before the first.</summary>
        public int Asked { get; set; }
    }
}
