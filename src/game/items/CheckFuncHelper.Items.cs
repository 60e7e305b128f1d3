namespace Lantern;

/// <summary>Whether the player has room, has enough, and can pay for what he lacks.</summary>
public static partial class CheckFuncHelper
{
    private const int JadeShop = 1;
    private const int BoundJadeShop = 2;
    private const int SilverShop = 20;

    /// <summary>Only pieces in so many of the bag's first cells are offered for refining.</summary>
    private const int RefinedCells = 100;

    public static bool checkBagFull() =>
        Global.mInterClient.OrNull() is { } session && session.BagItemDic.Count >= InterItemDef.GetBagSlotNum();

    /// <summary>Bound jade is tried first, in silence, if its shop has the thing; then jade.</summary>
    public static bool CheckIsCanBuy(int id, int num, bool showAlert, bool showSource) =>
        Offers(BoundJadeShop, id).Any()
        && CheckBagNumOrCurrencyIsEnough(Money.BoundJade, InShopPrice_19009(id, num), false, false)
        || CheckBagNumOrCurrencyIsEnough(Money.Jade, InShopPrice_19008(id, num), showAlert, showSource);

    /// <summary>In bound jade; 0 when it is not sold for that.</summary>
    public static int InShopPrice_19009(int id, int num) => Total(Offers(BoundJadeShop, id).FirstOrDefault(), num);

    /// <summary>In jade; 0 when it is not sold for that.</summary>
    public static int InShopPrice_19008(int id, int num) => Total(Offers(JadeShop, id).FirstOrDefault(), num);

    /// <summary>In the money of that type. The two kinds of jade stand in for each other's price.</summary>
    public static int GetShopPrice(int type, int id, int num)
    {
        if (type == Money.Silver) return In(SilverShop);
        var (own, other) = type == Money.BoundJade ? (BoundJadeShop, JadeShop) : (JadeShop, BoundJadeShop);
        return In(own) is not 0 and var price ? price : In(other);

        int In(int shop) => Total(Offers(shop, id).LastOrDefault(), num);
    }

    /// <param name="showAlert">Says what is missing.</param>
    /// <param name="showSource">Shows its tip with the ways to get it; for jade it offers to recharge.</param>
    public static bool CheckBagNumOrCurrencyIsEnough(int typeId, int needNum, bool showAlert, bool showSource)
    {
        var held = 0;
        if (Global.mInterClient.OrNull() is { } session && !session.CurrencyNumDic.TryGetValue(typeId, out held))
        {
            held = session.BagItemNumDic.GetValueOrDefault(typeId);
        }
        if (held >= needNum) return true;
        if (showAlert && InterClient.mItemDesp2.GetValueOrDefault(typeId)?._DB is { } row)
        {
            Global.Alert(Global.GetTip("TIP_ITEM_INSUFFICIENT", EquipUtil.GetEffectLabelColor(row._quality), row._name));
        }
        if (showSource) ShowSource(typeId);
        return false;
    }

    /// <summary>A good piece of the bag with something to hand on to a worn one that is no worse.</summary>
    public static bool CheckIfCanRefine(
        InterItem? interItem, itemdefDB? itemDef, InterItem? wearedInterItem = null, itemdefDB? wearedItemDef = null)
    {
        if (Global.mInterClient.OrNull() is not { mMainCharacter: var own } session) return false;
        if (interItem is not { mPosition: >= 0 and < RefinedCells } || itemDef is not { _quality: >= UtilGoodQuality.PURPLE }) return false;
        if (!InterItemDef.IsEquip(interItem.mTypeID) || itemDef._need_job != 0 && itemDef._need_job != own.mGhostJob) return false;
        if (session.mEquipRefineDataDic.GetValueOrDefault(interItem.mPosition) is not [_, ..]) return false;
        if (wearedInterItem is null && wearedItemDef is null
            && own.mItems.TryGetValue(InterItemDef.GetEquipPosition(interItem.mTypeID), out var worn))
        {
            wearedItemDef = JsonDB.Get_itemdefDB(worn.mTypeID);
        }
        return wearedItemDef?._quality >= itemDef._quality;
    }

    private static void ShowSource(int typeId)
    {
        if (typeId != Money.Jade)
        {
            MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.ShowTips, new Dictionary<string, object> { ["typeid"] = typeId });
            return;
        }
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Text = Global.GetTip("TIP_COMMON_FAST_RECHARGE"),
            RCallBack = static () => SystemOpenUtil.OpenPanel(Functions.BuyJade),
        });
    }

    private static IEnumerable<shop_itemDB> Offers(int shop, int item) =>
        JsonDB.shop_itemDBDict.Values.Where(row => row._shopid == shop && row._itemid == item);

    /// <summary>None counts as one. A sum too large to be paid must not wrap round into one that can.</summary>
    private static int Total(shop_itemDB? offer, int num) => int.CreateSaturating((long)(offer?._price ?? 0) * (num == 0 ? 1 : num));
}
