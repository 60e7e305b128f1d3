using Lantern;
using static Lantern.ColorFormatHelper;

namespace LogicLibrary;

// How many the player can pay for, and what they cost.
public sealed partial class BuySellLogic
{
    public void GetNumPrice()
    {
        if (IsWine) OfferWine(gangShopItem!);
        else if (mGoodDate is { } row)
        {
            var most = row._price > 0 && Money(row._moneyid) is { } money ? Affordable(money, row._price) : limitNum;
            // A shop refuses more at once, so "the most" must not choose it.
            if (good is null && row._maxbuycount > 0) most = Math.Min(most, row._maxbuycount);
            Offer(row._moneyid, row._price, most, PriceColours.Usual);
        }
    }

    public void SetNumPrice(int num, int price)
    {
        BuySell.mNumInput.Text = num.ToString();
        if (IsWine)
        {
            foreach (var (cost, label) in WineCosts().Zip([BuySell.mPrice2_1, BuySell.mPrice2_2]))
            {
                label.Text = ((long)cost.Amount * num).ToString();
            }
            return;
        }
        var total = (long)price * num;
        // What bound jade lacks is paid in jade. Whoever lacks both sees the whole price, in red.
        var lacks = mGoodDate?._moneyid == BoundJade ? Math.Max(0, total - InterItemDef.GetItemNumInBag(BoundJade)) : 0;
        var jade = lacks <= InterItemDef.GetItemNumInBag(Jade) ? lacks : 0;
        BuySell.mPrice.Text = (total - jade).ToString();
        BuySell.price1_2.Text = jade > 0 ? jade.ToString() : "";
        BuySell.scalePrice1_2.SetActive(jade > 0);
        BuySell.first_tf.QXSetX(jade > 0 ? BuySell.BesideSecond : 0);
    }

    public void SettingGoldIcon(string name)
    {
        Icon.Set(BuySell.mPriceType, name);
        Icon.Set(BuySell.each_spr, name);
    }

    /// <summary>None for a score that only the caller knows.</summary>
    private static long? Money(int currency) => currency switch
    {
        BoundJade => (long)InterItemDef.GetItemNumInBag(BoundJade) + InterItemDef.GetItemNumInBag(Jade),
        Score when !My.Session.CurrencyNumDic.ContainsKey(Score) => null,
        _ => InterItemDef.GetItemNumInBag(currency),
    };

    /// <summary>One can always be chosen; its price is red when it cannot be paid.</summary>
    private void Offer(int currency, int price, int most, PriceColours colours, int count = 1)
    {
        SettingGoldIcon(currency.ToString());
        BuySell.each_lbl.Text = price.ToString();
        BuySell.mPrice.Colour = price > 0 && most < 1 ? colours.TooDear : colours.Payable;
        limitNum = Math.Max(1, BuyTime > 0 ? Math.Min(most, BuyTime) : most);
        SetNumPrice(mNum = count, mPrice = price);
    }

    private void OfferWine(GangShopItemView cell)
    {
        BuyTime = cell.mHaveTime;
        var costs = WineCosts();
        // "Max" chooses it, and the shop refuses whoever wants more than this.
        var payable = costs.Select(cost => Affordable(InterItemDef.GetItemNumInBag(cost.Id), cost.Amount));
        limitNum = Math.Max(1, payable.Append(cell.nRemainNum).Append(BuyTime).Min());
        foreach (var (cost, coin) in costs.Zip([BuySell.mPriceType2_1, BuySell.mPriceType2_2])) Icon.Set(coin, cost.Id.ToString());
        BuySell.TotalPrice1.SetActive(false);
        BuySell.TotalPrice2.SetActive(costs.Count > 0);
        SetNumPrice(mNum = 1, mPrice);
    }

    /// <summary>Two pairs of coin and price, or none.</summary>
    private List<CellPair> WineCosts()
    {
        var costs = CellPair.WholeOf(JsonDB.Get_guild_wine_shop_refreshDB(mTypeID)?._buyConsume);
        return costs.Count > 1 ? costs : [];
    }

    private readonly record struct PriceColours(Colour Payable, Colour TooDear)
    {
        public static PriceColours Usual => new(GetActiveAttrLabColor(true), GetPanelColor(PanelColor.red_6));

        public static PriceColours New => new(NewGetPanelColor(NewPanelColor.black_dark_13), NewGetPanelColor(NewPanelColor.red_light_4));

        public static PriceColours Brown => new(GetUIColor(UtilUIColor.Brown_Dark), GetUIColor(UtilUIColor.Red));

        public static PriceColours Members => Usual with { TooDear = GetUIColor(UtilUIColor.Red) };
    }
}
