namespace Lantern;

/// <summary>A cell of goods for the shops of scripts.</summary>
public sealed partial class ShopItemData() : ScriptedView("ShopItemLogic", "ShopItem_")
{
    public void InitGood(shop_itemDB good) => Post(nameof(InitGood), ("data", this), ("good", good));

    public void On_Click() => Post(nameof(On_Click));

    public void Item_Click() => Post(nameof(Item_Click));

    public void On_DragStart() => Post(nameof(On_DragStart));

    public void On_DragEnd() => Post(nameof(On_DragEnd));
}
