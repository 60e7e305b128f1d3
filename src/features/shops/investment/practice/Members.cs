using BlueDiamond;

namespace Lantern.Practice;

/// <summary>What members get: rewards for the days on which they came, a code each week, and shops that take blue jade.</summary>
public sealed class Members : Service
{
    private const int Login = 222201, Code = 222202, Shop = 222203;
    private const int Soon = 0, Ready = 1, Claimed = 2;
    private const int NoLimit = -1;
    private const int DaysOfWeek = 7, SecondsOfDay = 24 * 60 * 60;

    public override int Function => 2222;

    /// <summary>The codes take turns, one a week.</summary>
    private BlueDiamondGiftDB? Gift => JsonDB.BlueDiamondGiftDBDict.Values.ToArray() is { Length: > 0 } all
        ? all[Days.MondayOf(World.Time) / DaysOfWeek % all.Length]
        : null;

    protected internal override void Greet(Player player)
    {
        var (member, today) = (player.Keep<Membership>(), World.Get<Days>().Today);
        if (member.LastDay == today) return;
        member.LastDay = today;
        member.Days++;
    }

    protected internal override void NewDay(Player player, int days)
    {
        Greet(player);
        if (player.HasOpen(Login)) ShowDays(player);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        points[Login] = JsonDB.BlueDiamondLogInAwardsDBDict.Keys.Count(days => StateOf(player, days) == Ready);
        points[Code] = Gift is { } gift && !IsUsedUp(player, gift) ? 1 : 0;
    }

    protected internal override void Furnish(Player player)
    {
        const int DaysSoFar = 4;
        var member = player.Keep<Membership>();
        member.Days = DaysSoFar;
        member.Claimed.Add(1);
    }

    [Answer("BlueDiamond", 100)]
    private void ShowDays(Player player)
    {
        if (!player.Needs(Login)) return;
        player.Tell(new S_C_LogInAwardPanel
        {
            nDays = player.Keep<Membership>().Days,
            awardState = [.. JsonDB.BlueDiamondLogInAwardsDBDict.Keys.Select(days => Award(player, days))],
        });
    }

    [Answer("BlueDiamond", 101)]
    private void ClaimDays(Player player, C_S_GetLogInAward ask)
    {
        if (!player.Needs(Login) || JsonDB.Get_BlueDiamondLogInAwardsDB(ask.nDays) is not { } row) return;
        var state = StateOf(player, ask.nDays);
        if (state != Ready)
        {
            player.Refuse(state == Claimed ? "OFFER_CLAIMED" : "MEMBERS_DAYS_LACK");
            return;
        }
        player.Keep<Membership>().Claimed.Add(ask.nDays);
        player.Reward(row._awards.Select(award => new Pile(award._value_x, award._value_y)));
        player.Did(Deed.Played, Function);
        player.Tell(new S_C_GetLogInAwardSucc { awardState = Award(player, ask.nDays) });
    }

    /// <summary>Whoever looks at the page is written the code, and again if he throws the letter away before he has used it.</summary>
    [Answer("BlueDiamond", 102)]
    private void ShowCode(Player player)
    {
        if (!player.Needs(Code)) return;
        player.Tell(new S_C_GiftPanel { nCountdown = World.Get<EventHub>().SecondsOfWeek });
        if (Gift is not { } gift || IsUsedUp(player, gift)) return;
        var (text, weekAgo) = (Starter.Say("MEMBERS_LETTER", gift._code), World.Seconds - DaysOfWeek * SecondsOfDay);
        if (Letters.Of(player.Role).Exists(letter => letter.Text == text && letter.Sent > weekAgo)) return;
        World.Get<Letters>().Send(player.Role, Starter.Say("MEMBERS_LETTER_TITLE"), text);
    }

    [Answer("BlueDiamond", 103)]
    private void Redeem(Player player, C_S_GetGift ask)
    {
        if (!player.Needs(Code)) return;
        if (Gift is not { } gift || ask.sCode != gift._code)
        {
            player.Refuse("MEMBERS_CODE_WRONG");
            return;
        }
        if (IsUsedUp(player, gift))
        {
            player.Refuse("MEMBERS_CODE_USED");
            return;
        }
        var (used, key) = (player.Today<MemberCodes>(), Parse.Number(gift._code));
        used[key] = used.GetValueOrDefault(key) + 1;
        player.Reward(Parse.Piles(gift._awards));
        player.Did(Deed.Played, Function);
        player.Alert(Starter.Say("MEMBERS_CODE_DONE"));
    }

    [Answer("BlueDiamond", 104)]
    private void ShowShop(Player player, C_S_GetShopPanel ask)
    {
        if (!player.Needs(Shop)) return;
        var sold = JsonDB.BlueDiamondShopGoodsDBDict.Values.Where(goods => goods._shopId == ask.nShopId);
        player.Tell(new S_C_GetShopPanel { nShopId = ask.nShopId, goodsList = [.. sold.Select(goods => Goods(player, goods))] });
    }

    [Answer("BlueDiamond", 105)]
    private void Buy(Player player, C_S_BuyGoods ask)
    {
        if (!player.Needs(Shop) || ask.nBuyTimes < 1 || JsonDB.Get_BlueDiamondShopGoodsDB(ask.nGoodsId) is not { } goods) return;
        if (JsonDB.BlueDiamondShopDBDict.Values.FirstOrDefault(shop => shop._shopId == goods._shopId) is not { } shop) return;
        if (player.Role.VipLevel < shop._needVipLevel)
        {
            player.Refuse("MEMBERS_SHOP_LOCKED", shop._needVipLevel);
            return;
        }
        if (Left(player, goods) is var left and not NoLimit && ask.nBuyTimes > left)
        {
            player.Refuse("MEMBERS_SOLD_OUT");
            return;
        }
        var ware = new Pile(goods._itemID, goods._num) { Bound = goods._bind == 1 };
        var price = new Pile(goods._useItemID, goods._useItemNum);
        if (!World.Get<Costs>().Trade(player, [price * ask.nBuyTimes], ware * ask.nBuyTimes)) return;
        var bought = player.Today<MemberPurchases>();
        bought[ask.nGoodsId] = bought.GetValueOrDefault(ask.nGoodsId) + ask.nBuyTimes;
        player.Tell(new S_C_BuyGoodsSucc { goodsData = Goods(player, goods) });
    }

    private static bool IsUsedUp(Player player, BlueDiamondGiftDB gift) =>
        player.Today<MemberCodes>().GetValueOrDefault(Parse.Number(gift._code)) >= gift._getTimes;

    private static int StateOf(Player player, int days)
    {
        var member = player.Keep<Membership>();
        return member.Claimed.Contains(days) ? Claimed : member.Days >= days ? Ready : Soon;
    }

    private static LogInAwardNode Award(Player player, int days) => new() { nDays = days, nState = StateOf(player, days) };

    private static ShopGoodsNode Goods(Player player, BlueDiamondShopGoodsDB goods) =>
        new() { nGoodsId = goods._goodsId, nCanBuyTimes = Left(player, goods) };

    private static int Left(Player player, BlueDiamondShopGoodsDB goods) =>
        goods._canBuyTimes < 1
            ? NoLimit
            : Math.Max(0, goods._canBuyTimes - player.Today<MemberPurchases>().GetValueOrDefault(goods._goodsId));

    public sealed class Membership
    {
        /// <summary>On how many days he came since he is a member.</summary>
        public int Days { get; set; }

        public int LastDay { get; set; }

        public HashSet<int> Claimed { get; set; } = [];
    }

    /// <summary>How often each code was used.</summary>
    public sealed class MemberCodes : Weekly;

    public sealed class MemberPurchases : Weekly;
}
