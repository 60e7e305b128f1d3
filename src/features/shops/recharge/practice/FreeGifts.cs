using Misc;

namespace Lantern.Practice;

/// <summary>Gifts that cost nothing and are given once: for the whole client, for great players, and a lift for latecomers.</summary>
public sealed class FreeGifts : Service
{
    private const int GreatGift = 222204;
    private const int WholeClientLevel = 10;

    /// <summary>Whoever has not reached it can be lifted there.</summary>
    private static int LateLevel => Parse.Numbers(Starter.Setting("DIRECT_UP_LEVEL"))[0];

    protected internal override void Greet(Player player)
    {
        TellWhole(player);
        TellGreat(player);
    }

    protected internal override void Levelled(Player player) => Greet(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[GreatGift] = player.HasOpen(GreatGift) && !player.Keep<GiftsHad>().GreatPlayer ? 1 : 0;

    [Answer("misc", 128)]
    private void ClaimForClient(Player player)
    {
        var had = player.Keep<GiftsHad>();
        if (had.WholeClient) player.Refuse("OFFER_CLAIMED");
        else if (player.NeedsLevel(WholeClientLevel))
        {
            had.WholeClient = true;
            player.Reward(Parse.Piles(Starter.Setting("WEI_DUAN_DENG_LU_JIANG_LI")));
        }
        TellWhole(player);
    }

    [Answer("misc", 129)]
    private void ClaimForGreatPlayers(Player player)
    {
        if (!player.Needs(GreatGift)) return;
        var had = player.Keep<GiftsHad>();
        if (had.GreatPlayer) player.Refuse("OFFER_CLAIMED");
        else
        {
            had.GreatPlayer = true;
            player.Reward(Parse.Piles(Starter.Setting("DA_WAN_JIA_JIANG_LI")));
            player.Did(Deed.Played, GreatGift);
        }
        TellGreat(player);
    }

    [Answer("misc", 127)]
    private void Lift(Player player)
    {
        if (player.Level >= LateLevel)
        {
            player.Refuse("CATCH_UP_TOO_LATE");
            return;
        }
        World.Get<Growth>().Raise(player, LateLevel);
        player.Reward(Parse.Piles(Starter.Setting("ZhiShengUIData").Split('#')[^1]));
    }

    private void TellWhole(Player player)
    {
        var waits = player.Level >= WholeClientLevel && !player.Keep<GiftsHad>().WholeClient;
        player.Tell(new S_C_WeiDuanDengLuState { nState = waits ? 0 : 1 });
    }

    private void TellGreat(Player player)
    {
        var had = player.Keep<GiftsHad>().GreatPlayer;
        player.Tell(new S_C_DaWanJiaState { nState = had ? 1 : 0 });
        OfferIcons.Show(player, GreatGift, !had && player.HasOpen(GreatGift));
    }

    public sealed class GiftsHad
    {
        public bool WholeClient { get; set; }

        public bool GreatPlayer { get; set; }
    }
}
