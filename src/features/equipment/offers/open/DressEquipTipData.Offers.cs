namespace Lantern;

// What is worth an offer.
public sealed partial class DressEquipTipData
{
    /// <summary>Below its level better gear is put on unasked.</summary>
    private const int AskingFunction = 1127;

    private const int DeliveryTask = 4;

    // The use types that are offered. Those from 4 on use the whole pile.

    private const int FirstOffered = 3;
    private const int ByButton = 5;
    private const int OnceADay = 7;
    private const int OnceALogin = 8;

    /// <summary>What waits, the shown one included. Copies: the session writes the next thing at a place into the same record.</summary>
    public readonly List<InterItem> ItemList = [];

    public readonly List<int> betterEquipPosList = [];

    /// <summary>By worn place, the best that was seen for it since an offer was last closed.</summary>
    public readonly Dictionary<int, long> EquipPower = [];

    /// <summary>Kinds that are offered once in a login, and have been.</summary>
    public readonly List<int> BenCiDengLuTiShiGuoDeWuPin = [];

    public static bool UseTypeLimit(itemdefDB row) =>
        row._use_type is >= FirstOffered and <= OnceALogin || InterItemDef.IsGodPowerEquip(row._item_id);

    public static bool JobLimit(itemdefDB row) => row._need_job == 0 || row._need_job == My.Character.mJob;

    /// <summary>Better than what he wears, now or once his level allows it.</summary>
    public static bool IsWorthWearing(InterItem item) => RowOf(item) is { } row && JobLimit(row) && BeatsWorn(item);

    public long GetMaxPower(int key) => EquipPower.GetValueOrDefault(key);

    public bool hasSameItem(int type) => autoItemList.Concat(ItemList).Any(item => item.mTypeID == type);

    /// <param name="pos"><see cref="UtilItemParam.NoPosition"/> counts everything anew.</param>
    public void SetMaxPowerDic(int pos)
    {
        if (pos != UtilItemParam.NoPosition)
        {
            if (Own(pos) is { } item) SetMaxPower(item);
            return;
        }
        EquipPower.Clear();
        foreach (var item in My.Character.mItems.Values) SetMaxPower(item);
    }

    public void CheckNeedAdd(InterItem it, bool forceadd, bool is_item_get)
    {
        if (CurShowItem is { } shown && IsSame(shown, it))
        {
            ShowObj(false);
            return;
        }
        if (RowOf(it) is not { } row) return;
        var forSale = showUpAuction && row._business_task_price > 0 && SystemOpenUtil.CheckUIDOpen($"{Functions.AuctionShelf}");
        if (!forceadd && !IsUsable(row))
        {
            if (forSale) AddDic(it, row, false);
        }
        else if (!InterItemDef.IsEquip(it.mTypeID))
        {
            AddDic(it, row, false);
        }
        else if (InterItemDef.IsGodPowerEquip(it.mTypeID))
        {
            if (BeatsWorn(it)) AddDic(it, row, true);
        }
        else if (BeatsWorn(it) && PowerOf(it) == GetMaxPower(KeyOf(it)) && !hasSameItem(it.mTypeID))
        {
            AddDic(it, row, true);
        }
        else if (forSale && is_item_get)
        {
            AddDic(it, row, false);
        }
    }

    private static bool IsSame(InterItem one, InterItem other) => one.mPosition == other.mPosition && one.mTypeID == other.mTypeID;

    private static bool IsUsable(itemdefDB row) => UseTypeLimit(row) && JobLimit(row) && EquipUtil.IsEnoughLevelToAuction(row);

    /// <summary>Nothing counts down for what is for the market, so it would stand before the fight all the time.</summary>
    private static bool WaitsForPeace(InterItem item) => RowOf(item)?._business_task_price > 0 && XmlDataParse.IsInCopyMap();

    private static bool NeedsButton(itemdefDB row) => row._use_type is ByButton or OnceADay or OnceALogin;

    private static long PowerOf(InterItem? item) =>
        item is { serverEquipCE: > 0 } ? item.serverEquipCE : RowOf(item)?._combat_effectiveness ?? 0;

    private static int KeyOf(InterItem item) => InterItemDef.IsSpiritEquip(item.mTypeID)
        ? InterItemDef.GetSpiritEquipPosition(item.mTypeID)
        : InterItemDef.WornPlaceOf(item.mTypeID);

    /// <summary>Gear of god power is compared by its phase.</summary>
    private static bool BeatsWorn(InterItem item)
    {
        var worn = Own(InterItemDef.WornPlaceOf(item.mTypeID));
        return InterItemDef.IsGodPowerEquip(item.mTypeID)
            ? worn is null || RowOf(worn)?._phase < RowOf(item)?._phase
            : PowerOf(worn) < PowerOf(item);
    }

    /// <summary>He holds more of it than the running errands of trade ask for.</summary>
    private static bool IsSurplus(InterItem item, itemdefDB row)
    {
        if (InterItemDef.CheckItemFlag(item.mItemFlags, InterItemDef.ItemFlag.Bind) || row._tag_items_type <= 0) return false;
        var needed = My.Character.mTasks.Values
            .Where(task => InterTask.IsRunBusinessTask(task.mTaskID) && task.mState != 0
                && JsonDB.Get_taskRunBusinessRateDB(task.mTaskID) is { _task_type: DeliveryTask })
            .Select(task => JsonDB.Get_taskRunBusinessDB(task.mTaskID * 100 + task.mState))
            .Sum(step => step?._t_target == row._item_id.ToString() ? step._t_target_num : 0);
        var held = InterItemDef.IsBagPos(item.mPosition) ? InterItemDef.GetItemNumInBag(item.mTypeID)
            : InterItemDef.IsPetEquip(item.mTypeID) ? InterItemDef.GetPetItemNum(item.mTypeID)
            : InterItemDef.GetFourSystemEquipNumInBag(item.mTypeID);
        return held > needed;
    }

    private static bool IsFirstToday(int type)
    {
        var now = Clock.Wall.GetLocalNow();
        var today = $"{now.Year}{now.Month}{now.Day}";
        if (Preferences.GetString(type.ToString()) == today) return false;
        Preferences.SetString(type.ToString(), today);
        return true;
    }

    private void SetMaxPower(InterItem item)
    {
        if (RowOf(item) is not { } row) return;
        if (item.mPosition < 0 && !InterItemDef.isAmulet(item.mTypeID) && row._quality >= UtilGoodQuality.RED) EquipPower[KeyOf(item)] = 0;
        else if (IsUsable(row)) EquipPower[KeyOf(item)] = Math.Max(GetMaxPower(KeyOf(item)), PowerOf(item));
    }

    private bool IsBetter(InterItem item) => InterItemDef.IsEquip(item.mTypeID) && betterEquipPosList.Contains(item.mPosition);

    private void AddDic(InterItem item, itemdefDB row, bool better)
    {
        if (better && !IsBetter(item)) betterEquipPosList.Add(item.mPosition);
        if (better && Global.GetTotalLevel(My.Character) < SystemOpenUtil.GetUIDOPenLevel(AskingFunction))
        {
            WearUnasked(item);
        }
        else if (!ItemList.Exists(offer => IsSame(offer, item)) && Admit(item, row))
        {
            ItemList.Add(item.Clone());
        }
    }

    private bool IsFirstInLogin(int type)
    {
        if (BenCiDengLuTiShiGuoDeWuPin.Contains(type)) return false;
        BenCiDengLuTiShiGuoDeWuPin.Add(type);
        return true;
    }

    private bool Admit(InterItem item, itemdefDB row)
    {
        if (row._use_type == OnceADay) return IsFirstToday(item.mTypeID);
        if (row._use_type == OnceALogin) return IsFirstInLogin(item.mTypeID);
        if (!InterItemDef.IsGodPowerEquip(item.mTypeID)) return row._business_task_price < 1 ? row._use_type != 0 : IsSurplus(item, row);
        if (ItemList.Find(offer => RowOf(offer)?._sub_type == row._sub_type) is not { } rival) return true;
        if (RowOf(rival)!._phase >= row._phase) return false;
        if (rival != CurShowItem) Forget(rival);
        return true;
    }

    /// <summary>By use type; what needs the button comes last. Gear that was overtaken while it waited is not offered any more.</summary>
    private InterItem? NextOffer()
    {
        if (ItemList.Count == 0) return null;
        foreach (var overtaken in ItemList.FindAll(offer => IsBetter(offer) && !BeatsWorn(offer))) Forget(overtaken);
        var due = ItemList.Where(offer => !WaitsForPeace(offer));
        return due.MinBy(offer => RowOf(offer) is { } row && !NeedsButton(row) ? row._use_type : int.MaxValue);
    }

    private void Forget(InterItem offer)
    {
        ItemList.Remove(offer);
        betterEquipPosList.Remove(offer.mPosition);
    }
}
