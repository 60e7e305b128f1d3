/*
 * Shows one skill book with its count in the bag, its price and a way to buy it. Init ties the row
 * to a skill, and SelectMijiItem hands that skill to the panel. BuyButton_Click only sends the
 * order; the new count is read when the bag's change for this book arrives, and that may choose
 * the book by itself.
 */
namespace Lantern;

/// <summary>A skill book that could be read now, or bought first.</summary>
public sealed partial class MiJiItem : Component
{
    /// <summary>
    /// How long the buy button stays hidden after an order, unless a refresh brings it back sooner.
    /// </summary>
    private const float Delivery = 0.3f;

    private SkillPanel3DData panel = null!;
    private skilldefDB mijidefDB = null!;
    private shop_itemDB? shopItem;
    private PubItemView? pubItemData;
    /// <summary>
    /// Set by an order and cleared by Init. Without it a change in the bag refreshes the row but
    /// chooses nothing.
    /// </summary>
    private bool buying;

    private int mijiId => SkillCost.Of(mijidefDB).Book;

    private int mijipossNum => InterItemDef.GetItemNumInBag(mijiId);

    public void Init(SkillPanel3DData panel, skilldefDB skill)
    {
        (this.panel, mijidefDB, buying) = (panel, skill, false);
        about_lbl.Text = SkillUtil.GetSkillDesc(skill._skill_id, skill._t_dec);
        shopItem = DisplayMap.mGround.OrNull()?.GetShopItem(mijiId);
        ShuaXinJieMian();
    }

    /// <summary>Chooses it.</summary>
    public void SelectMijiItem()
    {
        // One copy is enough to choose it by hand; ShuaXinWuP waits for the full number.
        if (mijipossNum > 0) panel.AddSkillBook(mijidefDB);
    }

    public void BuyButton_Click()
    {
        Global.OpenCloseSound();
        if (shopItem is not { } offer) return;
        ToServer.shop.BuyGoods(new() { nid = offer._id, nshopid = offer._shopid, nitemid = offer._itemid, nbuynum = 1 });
        buying = true;
        buyItemBuy.SetActive(false);
        After(Delivery, () => buyItemBuy.SetActive(true));
    }

    /// <summary>The bag has changed. With enough of the books that were just bought, this one is chosen at once.</summary>
    public void ShuaXinWuP()
    {
        ShuaXinJieMian();
        // If the skill asks for 2 books, the first one bought only refreshes the row, and the
        // second chooses it.
        if (buying && mijipossNum >= SkillCost.Of(mijidefDB).Books) panel.AddSkillBook(mijidefDB);
    }

    protected override void OnCreate() => this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, change =>
    {
        if (Node.Active && change.typeID == mijiId) ShuaXinWuP();
    });

    public void ShuaXinJieMian()
    {
        var owned = mijipossNum;
        var cell = new UtilItemParam { mParent = mijiItemParent, mTypeID = mijiId };
        // The cell is created once and refilled afterwards. While uiMsgReceive is missing the
        // field stays null, and the next refresh tries again.
        if (pubItemData) pubItemData.Create(cell);
        else pubItemData = Global.uiMsgReceive.OrNull()?.CreatPubItem(cell);
        mijiname_lbl.Text = GetItemWupName(mijiId);
        mijiNum_lbl.Text = Global.GetTip("Skill_YongYouMiJi", owned);
        mijiprice_lbl.Text = shopItem?._price.ToString() ?? "";
        if (shopItem is { } offer) Icon.Set(MoneyType, Global.GetMoneyTypeSpriteName(offer._moneyicon));
        YongYObj.SetActive(owned > 0);
        redPoint_go.SetActive(owned > 0);
        WeiYongyObj.SetActive(owned < 1 && shopItem is not null);
        buyItemBuy.SetActive(true);
    }

    private static string GetItemWupName(int id) => JsonDB.Get_itemdefDB(id)?._name ?? "";
}
