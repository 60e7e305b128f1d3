using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>A skill book that could be read now, or bought first.</summary>
public sealed partial class MiJiItem : Component
{
    private const float Delivery = 0.3f;

    private SkillPanel3DData panel = null!;
    private skilldefDB mijidefDB = null!;
    private shop_itemDB? shopItem;
    private PubItemView? pubItemData;

    private int mijiId => SkillCost.Of(mijidefDB).Book;

    private int Owned => InterItemDef.GetItemNumInBag(mijiId);

    public void Init(SkillPanel3DData panel, skilldefDB skill)
    {
        (this.panel, mijidefDB) = (panel, skill);
        shopItem = DisplayMap.mGround.OrNull()?.GetShopItem(mijiId);
        ShuaXinJieMian();
    }

    /// <summary>Chooses it.</summary>
    public void SelectMijiItem()
    {
        if (Owned > 0) panel.AddSkillBook(mijidefDB);
    }

    public void BuyButton_Click()
    {
        Global.OpenCloseSound();
        if (shopItem is not { } offer) return;
        Global.SendLuaMsg("shop", 101, new shopsystem.C2S_ReqBuyItem { nid = offer._id, nshopid = offer._shopid, nitemid = offer._itemid, nbuynum = 1 });
        buyItemBuy.SetActive(false);
        After(Delivery, ShuaXinWuP);
    }

    /// <summary>With enough of them the book is chosen at once.</summary>
    private void ShuaXinWuP()
    {
        ShuaXinJieMian();
        if (Owned >= SkillCost.Of(mijidefDB).Books) panel.AddSkillBook(mijidefDB);
    }

    private void ShuaXinJieMian()
    {
        var owned = Owned;
        var cell = new UtilItemParam { mParent = mijiItemParent, mTypeID = mijiId };
        if (pubItemData) pubItemData.Create(cell);
        else pubItemData = Global.uiMsgReceive.OrNull()?.CreatPubItem(cell);
        mijiname_lbl.Text = JsonDB.Get_itemdefDB(mijiId)?._name ?? "";
        mijiNum_lbl.Text = Global.GetTip("Skill_YongYouMiJi", owned);
        mijiprice_lbl.Text = shopItem?._price.ToString() ?? "";
        if (shopItem is { } offer) Icon.Set(MoneyType, Global.GetMoneyTypeSpriteName(offer._moneyicon));
        YongYObj.SetActive(owned > 0);
        WeiYongyObj.SetActive(owned < 1 && shopItem is not null);
        buyItemBuy.SetActive(true);
    }
}
