namespace Lantern;

/// <summary>Uses things of the bag in the player's place, above all what heals him; buys it when there is none left.</summary>
public sealed partial class ItemUser(HookController controller)
{
    private const int HpPotion = 7;
    private const int MpPotion = 12;
    private const int NeedsRoom = 9;
    private const uint Pause = 5000;

    /// <summary>The attribute of a potion that says how long the next one must wait; in milliseconds.</summary>
    private const int CoolDown = 1;

    public readonly HookController controller = controller;

    // When he last drank, by the controller's clock; long ago at first

    public int mSpecialAutoHPLowTick;
    public int mSpecialAutoMPLowTick;
    public readonly List<InterItemDef> cacheHpItemList = [];
    public readonly List<InterItemDef> cacheMpItemList = [];

    /// <summary>When he last asked for a potion; on a slow line it may still be on its way.</summary>
    private uint? lastPurchase;

    private static InterCharacter? Own => Global.mInterClient.OrNull()?.mMainCharacter;

    public static void UseItem(InterItem it, int useCount, int systemID)
    {
        if (InterClient.mItemDesp2.TryGetValue(it.mTypeID, out var def)) OnGetDesp(def, new UseItemParam(it, useCount, systemID));
    }

    public static void OnGetDesp(InterItemDef itemDef, UseItemParam param)
    {
        if (itemDef._DB?._sub_type == NeedsRoom && CheckFuncHelper.checkBagFull()) return;
        Global.mInterClient.OrNull()?.BagUseItem(param.it.mPosition, param.it.mTypeID, param.useCount, param.systemID, 0);
    }

    public void AutoUseQuickHpItem()
    {
        if (Drink(HpPotion, GetAllHpItem(), ref mSpecialAutoHPLowTick)) MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "2003");
    }

    public void AutoUseQuickMpItem() => Drink(MpPotion, GetAllMpItem(), ref mSpecialAutoMPLowTick);

    public List<InterItemDef> GetAllHpItem() => Fill(cacheHpItemList, HpPotion);

    public List<InterItemDef> GetAllMpItem() => Fill(cacheMpItemList, MpPotion);

    public List<InterItemDef> GetAllSubTypeItemDef(int subType) =>
        [.. InterClient.mItemDesp2.Values.Where(def => def._DB?._sub_type == subType)];

    /// <summary>The strongest first.</summary>
    public int Sort(InterItemDef left, InterItemDef right) => right._DB!._need_level.CompareTo(left._DB!._need_level);

    private List<InterItemDef> Fill(List<InterItemDef> cache, int kind)
    {
        if (cache.Count == 0) cache.AddRange(GetAllSubTypeItemDef(kind).Order(Comparer<InterItemDef>.Create(Sort)));
        return cache;
    }

    private bool Drink(int kind, List<InterItemDef> potions, ref int last)
    {
        if (last != 0 && controller.mNowTime - (uint)last <= Pause || Own is not { } own) return false;
        var forbidden = Forbidden();
        var held = own.mItems.Values.FirstOrDefault(item => InterItemDef.IsBagPos(item.mPosition) && !forbidden.Contains(item.mTypeID)
            && InterClient.mItemDesp2.GetValueOrDefault(item.mTypeID)?._DB is { } row && row._sub_type == kind
            && row._need_level <= own.mLevel);
        if (held is null)
        {
            if (Setting3DStatic.autoBuy && !CheckFuncHelper.checkBagFull()) Buy(own, potions, forbidden);
            return false;
        }
        if (last != 0 && controller.mNowTime - (uint)last <= Global.GetBasicAttributeValue(held.mTypeID, CoolDown)) return false;
        UseItem(held, 1, 0);
        last = (int)controller.mNowTime;
        return true;
    }

    /// <summary>One piece of the best that he may use and can pay.</summary>
    private void Buy(InterCharacter own, List<InterItemDef> potions, int[] forbidden)
    {
        if (controller.mNowTime - lastPurchase <= Pause) return;
        var offer = potions.Select(def => def._DB!).Where(row => row._need_level <= own.mLevel && !forbidden.Contains(row._item_id))
            .Select(row => DisplayMap.mGround.OrNull()?.GetShopItem(row._item_id))
            .FirstOrDefault(shop => shop is not null && InterItemDef.GetItemNumInBag(shop._moneyid) >= shop._price);
        if (offer is null) return;
        lastPurchase = controller.mNowTime;
        ToServer.shop.BuyGoods(new() { nid = offer._id, nshopid = offer._shopid, nitemid = offer._itemid, nbuynum = 1 });
    }

    /// <summary>What cannot be used on this map.</summary>
    private static int[] Forbidden() =>
        Global.MapRow?._di is { Length: > 0 } list && list != "null"
        ? [.. list.Split('|').Select(kind => kind.QXToInt())]
        : [];

    /// <param name="systemID">The growth system that it is used for; 0 for none.</param>
    public sealed record UseItemParam(InterItem it, int useCount, int systemID);
}
