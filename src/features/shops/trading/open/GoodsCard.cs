namespace Lantern;

/// <summary>
/// Something for sale, on the template <c>shop-card</c>. Begin with <see cref="Show(int, long)"/>, which clears the card.
/// </summary>
public sealed partial class GoodsCard : Component
{
    private const int Hundred = 100;
    private const int BestQuality = 7;

    /// <summary>The price stands on the gold of the card, or above a button of its own; a former price pushes it aside.</summary>
    private const int OnGold = -92, AboveButton = -50, Centred = 11, Aside = 26;

    private Action? buy;

    public PubItemView? Cell { get; private set; }

    public GoodsCard Show(int typeId, long count = 0) => Show(new UtilItemParam { mTypeID = typeId, mZipNum = count });

    public GoodsCard Show(UtilItemParam item)
    {
        var row = JsonDB.Get_itemdefDB(item.mTypeID);
        var quality = Math.Clamp(row?._quality ?? 0, 0, BestQuality);
        ground_spr.SpriteName = "tip-" + quality;
        shine_spr.Colour = ColorFormatHelper.GetRBGColorByQuality(quality, true, false) with { A = shine_spr.Colour.A };
        name_lbl.Text = row is null ? "" : $"{EquipUtil.GetEffectLabelColor(quality)}{row._name}[-]";
        Cell = ItemCell.Show(item_tf, item);
        red_go.SetActive(false);
        return Limit("").Mark("").SoldOut(false);
    }

    /// <param name="former">Shown struck out, unless it is 0 or the price.</param>
    public GoodsCard Price(int currency, long price, long former = 0)
    {
        var changed = former != 0 && former != price;
        PriceTag.Show(coin_spr, price_lbl, currency, price);
        price_go.QXSetX(changed ? Aside : Centred);
        former_lbl.Node.SetActive(changed);
        sale_go.SetActive(former > price);
        if (!changed) return this;
        former_lbl.Text = Global.GetTip("ShopPanel_PriceTip_1", former);
        strike_spr.Width = (int)former_lbl.PrintedSize.X;
        sale_lbl.Text = Global.GetTip("SHOP_DISCOUNT", (former - price) * Hundred / former);
        return this;
    }

    /// <summary>What the player has against the price, in place of the price alone.</summary>
    public GoodsCard Held(int currency, long price)
    {
        PriceTag.ShowHeld(coin_spr, price_lbl, currency, price);
        return this;
    }

    /// <summary>The line below the thing; a card with a button has no room for it.</summary>
    public GoodsCard Limit(string text)
    {
        limit_lbl.Text = text;
        limit_lbl.Node.SetActive(text.Length > 0);
        return this;
    }

    /// <summary>A word at the corner of the thing: new, or the rank that it needs.</summary>
    public GoodsCard Mark(string text)
    {
        mark_lbl.Text = text;
        mark_go.SetActive(text.Length > 0);
        return this;
    }

    public GoodsCard SoldOut(bool gone)
    {
        hasGet_go.SetActive(gone);
        gold_spr.Alpha = gone ? 0.5f : 1;
        Global.SetGrey(gold_spr, gone);
        return this;
    }

    /// <summary>A tap anywhere on the card buys.</summary>
    public GoodsCard Buys(Action tapped) => Buys(tapped, byButton: false);

    /// <summary>Only its button buys.</summary>
    public GoodsCard Buys(Action tapped, string caption)
    {
        buyBtn_lbl.Text = caption;
        return Buys(tapped, byButton: true);
    }

    /// <summary>A place of a personal shop.</summary>
    public void Show(shopsystem.pShopItemNode slot, Action tapped)
    {
        if (JsonDB.Get_personal_shop_itemDB(slot.itemIndex) is not { } row) return;
        var bought = slot.state == PersonalShop.Bought;
        Show(row._item_id, row._item_num).Price(row._buy_cost_item_id, row._buy_cost_item_num).Buys(tapped, Global.GetTip("Buy_tip"));
        SoldOut(bought);
        buy_go.SetActive(!bought);
    }

    /// <summary>Goods of the god-power shop; a <paramref name="limit"/> of 0 is none.</summary>
    public void Show(GodPowerShopDB goods, int left, int limit, Action tapped)
    {
        const int Daily = 2, Weekly = 3, InAll = 4;
        Show(new UtilItemParam { mTypeID = goods._itemId, mZipNum = goods._count, CanClick = false });
        Price(goods._consumeItemId, goods._consumeNum).Buys(tapped).SoldOut(limit != 0 && left < 1);
        Limit(limit == 0 ? Global.GetTip("G_P_S_I_D_4") : left < 1 ? "" : goods._limitBuyType switch
        {
            Daily => Global.GetTip("G_P_S_I_D_1", left, limit),
            Weekly => Global.GetTip("G_P_S_I_D_2", left, limit),
            InAll => Global.GetTip("G_P_S_I_D_3", left, limit),
            _ => "",
        });
    }

    private GoodsCard Buys(Action tapped, bool byButton)
    {
        buy = tapped;
        bg_go.SetActive(!byButton);
        buy_go.SetActive(byButton);
        price_go.QXSetY(byButton ? AboveButton : OnGold);
        former_lbl.Node.QXSetY(byButton ? AboveButton : OnGold);
        price_lbl.Ground = former_lbl.Ground = byButton ? Ground.Dark : Ground.Paper;
        price_lbl.Colour = byButton ? name_lbl.Colour : buyBtn_lbl.Colour;
        former_lbl.Colour = strike_spr.Colour = byButton ? limit_lbl.Colour : buyBtn_lbl.Colour;
        return this;
    }

    private void Buy() => buy?.Invoke();
}
