namespace Lantern;

public enum UtilBagLockType
{
    None = 0,
    Level = 1,
    VipLevel = 2,
    Buy = 3,
    DepotVipLevel = 4,
    DepotBuy = 5,
}

/// <summary>Which cells of bag and depot are locked, how that looks, and how they are bought.</summary>
public static class CellLocks
{
    public const int PriceWindow = 122;
    public const int BagPrice = 1;
    public const int DepotPrice = 2;

    private const int RechargeTab = 2;

    /// <summary>After the open cells come those that wait for a level, for a VIP level, and those for sale.</summary>
    public static (UtilBagLockType Type, int Param) OfBag(int cell)
    {
        var (me, beyond) = (My.Character, cell - InterItemDef.GetBagSlotNum());
        if (beyond < 0) return (UtilBagLockType.None, 0);
        foreach (var (_, row) in JsonDB.level_bag_slotDBDict)
        {
            if (row._level > me.mLevel && (beyond -= row._slotcount) < 0) return (UtilBagLockType.Level, row._level);
        }
        foreach (var (_, row) in JsonDB.bag_slotDBDict)
        {
            if (row._vip > me.mVipLevel && (beyond -= row._slotcount) < 0) return (UtilBagLockType.VipLevel, row._vip);
        }
        return (UtilBagLockType.Buy, beyond + 1);
    }

    public static (UtilBagLockType Type, int Param) OfDepot(int cell)
    {
        var beyond = cell - InterItemDef.GetDepotSlotNum();
        if (beyond < 0) return (UtilBagLockType.None, 0);
        foreach (var (_, row) in JsonDB.depot_slotDBDict)
        {
            if (row._vip > My.Character.mVipLevel && (beyond -= row._slotcount) < 0) return (UtilBagLockType.DepotVipLevel, row._vip);
        }
        return (UtilBagLockType.DepotBuy, beyond + 1);
    }

    /// <param name="price">The coin on a cell that is for sale.</param>
    public static void Show(UtilBagLockType type, int param, Node overlay, Label label, Node price)
    {
        if (type is < UtilBagLockType.None or > UtilBagLockType.DepotBuy) return;
        overlay.SetActive(type != UtilBagLockType.None);
        price.SetActive(type is UtilBagLockType.Buy or UtilBagLockType.DepotBuy);
        label.Text = type switch
        {
            UtilBagLockType.Level => Global.GetTip("B_N_I_D_1", param),
            UtilBagLockType.VipLevel or UtilBagLockType.DepotVipLevel => Global.GetTip("B_N_I_D_2", param),
            _ => "",
        };
    }

    /// <summary>Says what opens the cell, or asks for its price.</summary>
    public static void Tap(UtilBagLockType type, int param)
    {
        switch (type)
        {
            case UtilBagLockType.Level: Global.Alert("ID_BAG_LOCK_ITEM_INFO1", true, param); break;
            case UtilBagLockType.VipLevel: Global.Alert("ID_BAG_LOCK_ITEM_INFO2", true, param); break;
            case UtilBagLockType.DepotVipLevel: Global.Alert("ID_BAG_LOCK_ITEM_INFO4", true, param); break;
            case UtilBagLockType.Buy: ToServer.bagdepot.PriceOfMoreBagSlots(new() { buyNum = param }); break;
            case UtilBagLockType.DepotBuy: ToServer.bagdepot.PriceOfMoreDepotSlots(new() { buyNum = param }); break;
        }
    }

    /// <summary>One kind of jade has to cover the price; the two are not added.</summary>
    public static void Offer(int cells, int price, Action buy)
    {
        if (price < 1) return;
        Ask(new TipParam
        {
            Text = Global.GetTip("ID_BAG_LOCK_ITEM_INFO3", price, cells),
            RCallBack = () =>
            {
                if (My.Character.mDiamondBind >= price || My.Character.mDiamond >= price) buy();
                else OfferRecharge();
            },
        });
    }

    private static void OfferRecharge() => Ask(new TipParam
    {
        Text = Global.GetTip("TIP_MATERIAL_MONEY_NOT_ENOUGH"),
        LButtonFont = Global.GetTip("C_cancel2"),
        RButtonFont = Global.GetTip("Sure_tip2"),
        RCallBack = static () => SystemOpenUtil.OpenPanel(Functions.Recharge, RechargeTab),
    });

    /// <summary>Queued, so that a question can follow the one that is just closing.</summary>
    private static void Ask(TipParam question)
    {
        question.Title = Global.GetTip("A_U_G_P_L_10119");
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, question);
    }
}
