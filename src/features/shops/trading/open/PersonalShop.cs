using shopsystem;

namespace Lantern;

/// <summary>The personal shop that a panel shows: asks for it, keeps its places, and counts down to its next goods.</summary>
public sealed class PersonalShop
{
    public const int Bought = 1;
    private const int Window = 101, Contents = 21, Purchase = 22;
    private const int NoRefresh = -1;

    private readonly Label timer;
    private readonly ReadFirst readFirst;
    private readonly Action shown;
    private readonly Action<int> slotChanged;

    /// <param name="owner">It listens as long as this lives.</param>
    /// <param name="readFirst">Lies over the button for new goods.</param>
    /// <param name="shown">The contents of the chosen shop have come.</param>
    /// <param name="slotChanged">The place of that number in <see cref="Slots"/> was bought.</param>
    public PersonalShop(Component owner, Label timer, ReadFirst readFirst, Action shown, Action<int> slotChanged)
    {
        (this.timer, this.readFirst, this.shown, this.slotChanged) = (timer, readFirst, shown, slotChanged);
        TimeOver = Ask;
        owner.ListenRecord<s_c_pShop_base_data>(Window, Contents, Take);
        owner.ListenRecord<s_c_pShop_buy>(Window, Purchase, Take);
    }

    /// <summary>Those that the shop window and the pedlar's pack list.</summary>
    public static IEnumerable<personal_shop_baseDB> Tagged =>
        JsonDB.personal_shop_baseDBDict.OrderBy(row => row.Key).Select(row => row.Value).Where(row => row._show_tag == 1);

    public personal_shop_baseDB? Row { get; private set; }

    /// <summary>None until the chosen shop has answered.</summary>
    public s_c_pShop_base_data? Data { get; private set; }

    public IReadOnlyList<pShopItemNode> Slots => Data?.itemList ?? [];

    public bool CanRefresh => Data is { refreshCostNum: not NoRefresh };

    /// <summary>Without a currency that is known, a shop shows its time and no goods.</summary>
    public bool HasCurrency => Row is not null && JsonDB.Get_itemdefDB(Row._show_cost_id) is not null;

    /// <summary>What asks for the next goods.</summary>
    public Action TimeOver { get; set; }

    public static void Buy(int itemIndex)
    {
        if (JsonDB.Get_personal_shop_itemDB(itemIndex) is not { } row) return;
        ToServer.shop.BuyPersonalShopGoods(new() { shopType = row._shop_type, itemIndex = itemIndex });
    }

    /// <summary>None leaves the personal shops: the countdown ends and answers are no longer heard.</summary>
    public void Choose(personal_shop_baseDB? shop)
    {
        (Row, Data) = (shop, null);
        CountTime(0);
        Ask();
    }

    /// <summary>New goods at once, for the price of <see cref="Data"/>.</summary>
    public void Refresh()
    {
        if (Data is null) return;
        // The second tap of two would pay for other goods in place of some that nobody has seen.
        readFirst.Begin(ReadFirst.UntilAnswered);
        ToServer.shop.NewGoodsInPersonalShop(new() { shopType = Data.shopType });
    }

    private void Ask()
    {
        if (Row is not null) ToServer.shop.GoodsOfPersonalShop(new() { shopType = Row._shop_type });
    }

    private void Take(s_c_pShop_base_data contents)
    {
        if (contents.shopType != Row?._shop_type) return;
        contents.itemList.RemoveAll(slot => JsonDB.Get_personal_shop_itemDB(slot.itemIndex) is null);
        Data = contents;
        CountTime(contents.nextRefreshTm);
        readFirst.Answered();
        shown();
    }

    private void Take(s_c_pShop_buy purchase)
    {
        if (purchase.shopType != Data?.shopType || purchase.item is not { } bought) return;
        var index = Data.itemList.FindIndex(slot => slot.itemIndex == bought.itemIndex);
        if (index < 0) return;
        Data.itemList[index] = bought;
        slotChanged(index);
    }

    /// <summary>It stands at 0 for a second, so that the server's time is surely over.</summary>
    private void CountTime(int seconds)
    {
        timer.Node.Get<Countdown>().OrNull()?.Stop();
        timer.Text = "";
        if (seconds < 1) return;
        Countdown.Start(timer, seconds + 1, () => TimeOver(),
            left => Global.GetTip("P&S_S_S_P&1", TimeFormatHelper.ConvertTime(Math.Max(0, left - 1), false, false)));
    }
}
