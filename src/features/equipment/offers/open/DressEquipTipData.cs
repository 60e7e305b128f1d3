namespace Lantern;

/// <summary>Watches what comes into the bag, and offers one by one what the player should wear, use or sell.</summary>
public sealed partial class DressEquipTipData : Component
{
    private const int EnteredGame = 10102;
    private const float TradeGoodsDelay = 10;
    private const float RecheckDelay = 3;

    /// <summary>Goods of trade are offered only some time after entering.</summary>
    public bool showUpAuction;

    /// <summary>His level when the bag was last looked through.</summary>
    private long seenLevel;

    private float time;
    private DelayedCall? tradeGoodsTimer;

    private static InterItem? Own(int position) => My.Character.mItems.GetValueOrDefault(position);

    private static itemdefDB? RowOf(InterItem? item) => item is null ? null : JsonDB.Get_itemdefDB(item.mTypeID);

    /// <summary>Looks through the bag again; with a parameter it forgets all offers first.</summary>
    public void LEVELUP(object? param)
    {
        if (param is not null)
        {
            ItemList.Clear();
            autoItemList.Clear();
            betterEquipPosList.Clear();
            Begin();
        }
        var bag = My.Session.BagItemDic.Values.ToArray();
        // What his new level allows was not counted when it came. What he declined before stays uncounted.
        foreach (var item in bag.Where(item => RowOf(item)?._need_level > seenLevel)) SetMaxPower(item);
        seenLevel = My.Character.mLevel;
        foreach (var item in bag) CheckNeedAdd(item, false, false);
    }

    public void DelayCheckItem() => After(RecheckDelay, () => LEVELUP(true));

    public void Process_Item_Change(ItemChange change)
    {
        if (change.bagType > InterClient.OwnThings) return;
        var pos = change.position;
        SetMaxPowerDic(pos);
        if (pos < 0)
        {
            NoteWorn(pos, change.typeID);
            return;
        }
        var session = My.Session;
        var item = session.BagItemDic.GetValueOrDefault(pos) ?? session.FourSysEquipInBag.GetValueOrDefault(pos)
            ?? (InterItemDef.IsPetEquip(change.typeID) ? session.PetItemDic.GetValueOrDefault(pos) : null);
        var shown = CurShowItem is { } current && current.mPosition == pos ? current : null;
        var arrived = item is not null && change.show_flags > 0 && shown?.mTypeID != item.mTypeID;
        if (shown is not null) HideObj(Dismissed, !arrived);
        ItemList.FindAll(offer => offer != shown && offer.mPosition == pos && offer.mTypeID != item?.mTypeID).ForEach(Forget);
        if (!arrived) return;
        // Closing an offer has emptied the powers.
        SetMaxPowerDic(pos);
        CheckNeedAdd(item!, change.clientmsg == 1, true);
    }

    public void BackLogin()
    {
        BenCiDengLuTiShiGuoDeWuPin.Clear();
        HideAll();
    }

    /// <summary>Lists what waits, in a demo build.</summary>
    public void debug()
    {
        if (!GameConfigManager.IS_QX_DEMO()) return;
        foreach (var row in ItemList.Select(RowOf)) LoggerHelper.Debug($"{row?._name} UseType = {row?._use_type}");
    }

    protected override void OnCreate()
    {
        this.Listen(LocalMsgType.BACKLOGIN, BackLogin);
        this.Listen(LocalMsgType.BACKSELECTCHAR, BackLogin);
        this.Listen(InterProtocol.cNotifySessionClosed, BackLogin);
        this.Listen<object?>(LocalMsgType.LEVELUP, LEVELUP);
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, Process_Item_Change);
        this.Listen<int>(InterProtocol.cResConnetSta, state =>
        {
            if (state != 0) HideAll();
        });
        this.Listen<object?>(InterProtocol.cNotifyEveryDayWindowid, window =>
        {
            if (Convert.ToInt32(window) == EnteredGame) LEVELUP(window);
        });
    }

    /// <summary>The main screen may be made after the server has said that entering is over.</summary>
    protected override void OnFirstFrame()
    {
        if (Global.mInterClient) LEVELUP(true);
    }

    protected override void OnUpdate()
    {
        if ((time += Clock.Delta) < 1 || !Global.mInterClient) return;
        time %= 1;
        if (CurShowItem is { } shown && !closing && WaitsForPeace(shown)) PutOff();
        if (CurShowItem is null && NextOffer() is { } next)
        {
            CurShowItem = next;
            ShowObj(true);
        }
        CountDown();
        if (canShowNextItem && quene.TryDequeue(out var pos)) ShowChangItem(pos);
    }

    private void Begin()
    {
        UIManager.GetInstance().ChangeSpecificLayer(Node, UILayerType.BackgroundTip);
        HideAll();
        SetMaxPowerDic(UtilItemParam.NoPosition);
        showUpAuction = false;
        tradeGoodsTimer?.Cancel();
        tradeGoodsTimer = After(TradeGoodsDelay, () => showUpAuction = true);
    }

    private void HideAll()
    {
        HideObj(Dismissed, false);
        AutoUseHideObj(false);
    }
}
