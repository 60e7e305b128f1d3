namespace DataLibrary
{
    public static class SuiShenShopPanelViewData
    {
        public const string ClickTagItem = "SuiShenShopPanelViewData_ClickTagItem";
    }
}

namespace Lantern
{
    /// <summary>The tag of one personal shop in the pedlar's pack.</summary>
    public sealed partial class SuiShenShopTagView : Component
    {
        public personal_shop_baseDB? PersonalShopDB { get; private set; }

        public void InitData(personal_shop_baseDB row)
        {
            PersonalShopDB = row;
            name_lbl.Text = row._shop_name;
            SetSelect(false);
        }

        public void SetSelect(bool chosen) => on_go.SetActive(chosen);

        public void ItemClick() => MsgDispatch.SendMsg(DataLibrary.SuiShenShopPanelViewData.ClickTagItem, this, true);
    }

    /// <summary>One place of it.</summary>
    public sealed partial class SuiShenShopItemView : Component
    {
        public GoodsCard card = null!;

        public shopsystem.pShopItemNode? ShopNode { get; private set; }

        public void InitData(shopsystem.pShopItemNode node) => card.Show(ShopNode = node, BuyClick);

        public void BuyClick()
        {
            if (ShopNode is not null) PersonalShop.Buy(ShopNode.itemIndex);
        }
    }
}
