using Lantern;

namespace LogicLibrary;

/// <summary>Serves the panels of the flowers, and lets petals fall when the server says so.</summary>
public partial class FlowerSystemPanelLogic : FlowerLogic
{
    /// <summary>The player is asked before he gives; until the next login he can have it otherwise.</summary>
    public bool isPopWindow = true;

    /// <summary>Where it is sold first.</summary>
    public shop_itemDB? GetShop_ItemDB(int item) => JsonDB.shop_itemDBDict.Values.FirstOrDefault(goods => goods._itemid == item);

    public itemdefDB? GetItemdefDB(int item) => JsonDB.Get_itemdefDB(item);
}
