using GuildDonate;

namespace Lantern.Practice;

/// <summary>Members give their own money, some times a day, and get contribution for it.</summary>
public sealed class GuildDonations : Service
{
    private const int Donation = 1133;
    private const int PerDay = 5;
    private const int BricksEach = 50;

    public override int Function => Donation;

    private Guilds Guilds => World.Get<Guilds>();

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        if (Guilds.Of(player) is null) return;
        var canGive = JsonDB.Guild_upgradeDBDict.Values.Any(row => player.Has(new Pile(row._item_id, row._item_count)));
        if (canGive) points[Donation] = Remaining(player);
    }

    protected internal override void NewDay(Player player, int days) => Show(player);

    [Answer("guild_donate", 100)]
    private void Show(Player player)
    {
        if (Guilds.Of(player) is not { } guild) return;
        player.Tell(new Msg_S2C_GuildDonateInfo
        {
            nGuildLevel = guild.Level, nGuildMoney = guild.Funds, nGuildStruction = guild.Bricks,
            nGoldDonationTimes = Remaining(player), nGoldDonationTotalTimes = PerDay,
        });
    }

    [Answer("guild_donate", 101)]
    private void Give(Player player, Msg_C2S_GuildDonate ask)
    {
        if (Guilds.With(player) is not { } guild || JsonDB.Get_Guild_upgradeDB(ask.nType) is not { } row) return;
        if (Remaining(player) < 1)
        {
            player.Refuse("GUILD_DONATED_ALL");
            return;
        }
        if (!player.Pay(new Pile(row._item_id, row._item_count))) return;
        player.Today<GuildGifts>()[0] = player.Today<GuildGifts>().GetValueOrDefault(0) + 1;
        player.Reward(
            new Pile(Guilds.Contribution, row._get_donation), new Pile(Guilds.Funds, row._get_money), new Pile(Guilds.Bricks, BricksEach));
        Guilds.Note(guild, GuildNews.Donated, player.Role, first: row._get_money);
        player.Did(Deed.Played, Donation);
        Show(player);
    }

    private static int Remaining(Player player) => PerDay - player.Today<GuildGifts>().GetValueOrDefault(0);

    public sealed class GuildGifts : Daily;
}
