using ConsignmentAuction;
using DataLibrary;

namespace Lantern;

/// <summary>What the views of the auction house have in common: its numbers, the session's caches and the tips of a good.</summary>
internal static class Auction
{
    public const string Answer = "AuctionLogic_CommonLuaMsg";
    public const string CloseMaterialTip = "MatItemTip_Close_Tip";
    public const int Jade = 19008, Help = 102;

    /// <summary>Values of a good's <c>iState</c>.</summary>
    public const int Gone = -1, Unsold = 10, Shown = 20, Opening = 30, OnSale = 40;

    /// <summary>Values of a request's <c>iType</c>; a category's own list is its id above <see cref="CategoryLists"/>.</summary>
    public const int OwnList = 0, BuyList = 101, FollowedList = 102, ShownList = 103, CategoriesList = 104, CategoryLists = 200;

    /// <summary>A count-down runs this much longer than its state, so that the server is done when it ends.</summary>
    private const int Grace = 2;

    private const string LevelTooHigh = "[B73527]", LevelReached = "[ffffff]";
    private const int WingTipDepth = 1000;

    private static readonly Colour Affordable = QXUtil.BuildColor(14, 172, 0), TooDear = QXUtil.BuildColor(211, 47, 29);

    /// <summary>All answers come on one window; the first entry says whose request they belong to.</summary>
    public static List<AuctionUIPanelState> Owners => My.Session.mReqAuctionDataPanelState;

    public static long Id(this SCMsg_Good good) => (long)good.dConsignmentItemID;

    public static SCMsg_Good? Cached(long id) => My.Session.mAuctionItemDataDic.GetValueOrDefault(id);

    public static InterItem? Details(long id) => My.Session.mConsignEquipInfoMsgTb.GetValueOrDefault(id);

    public static int SecondsLeft(this SCMsg_Good good) => good.iCountDown - TimerManager.GetCurrentTime() - TimerManager.mServerTimeDiff;

    /// <summary>All count-downs turn in the same frame, whenever their goods came.</summary>
    public static Countdown CountDown(Label label, int seconds, Action over, Func<int, string> text) =>
        Countdown.Start(label, seconds + Grace - Clock.RealNow % 1, over, text);

    public static void Post(EventId id, object? param = null) => MsgDispatch.SendMsg(id, param, true);

    public static AuctionTalk TalkOf(object? answer) => (AuctionTalk)BusParam.Get<int>(answer, "talkid");

    public static T Read<T>(object? answer) where T : ProtoRecord, new() =>
        Global.ProtoDeserialize<T>(BusParam.Get(answer, "msg") as Stream) ?? new T();

    /// <summary>Empties the queue of owners; false when the oldest request was another view's.</summary>
    public static bool Claim(AuctionUIPanelState view)
    {
        var mine = Owners.Count == 0 || Owners[0] == view;
        Owners.Clear();
        return mine;
    }

    /// <summary>The list of followed goods comes unasked, and ends only the wait of their own view.</summary>
    public static bool ClaimFollowed() => Owners is [AuctionUIPanelState.AttentionPanel, ..] && Claim(AuctionUIPanelState.AttentionPanel);

    public static void AskGoods(AuctionUIPanelState owner, CSMsg_Get_Goods_Req request)
    {
        Owners.Add(owner);
        ToServer.consign.PageOfGoods(request);
    }

    public static void AskAgain(AuctionUIPanelState owner, SCMsg_Good good) =>
        AskGoods(owner, new() { iType = FollowedList, iPage = 0, aConsignmentItemID = { good.Id() } });

    public static void AskDetails(long id, AuctionUIPanelState? owner = null)
    {
        if (owner is { } view) Owners.Add(view);
        ToServer.consign.FullItemDataOfGood(new() { dConsignmentItemID = id });
    }

    public static void ShowPrice(Label label, int price)
    {
        label.Colour = CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(Jade, price, false, false) ? Affordable : TooDear;
        label.Text = price.ToString();
    }

    public static void ShowName(Label label, itemdefDB row) =>
        (label.Text, label.Colour) = (row._name, ColorFormatHelper.GetRBGColorByQuality(row._quality, false, true));

    public static string LevelText(itemdefDB row) => (My.Character.mLevel < row._need_level ? LevelTooHigh : LevelReached)
        + Global.GetTip("JiShouHang_LevelTip", Global.GetTotalLevelString(row._need_level, false, false, false));

    public static void ShowIcon(Sprite icon, Sprite frame, Sprite glow, string picture, int quality)
    {
        Icon.Set(icon, picture);
        frame.SpriteName = EquipUtil.GetQualityBgSprName(quality);
        EquipUtil.SetItemEffect(glow, quality);
    }

    public static PubItemView? ShowItem(Node place, int typeId, int count) =>
        ItemCell.Show(place, new UtilItemParam { mTypeID = typeId, mZipNum = count, mAlwaysShowNum = true });

    public static void ShowStars(Node row, int stars)
    {
        for (var i = 0; i < row.ChildCount; i++) row.Children[i].SetActive(i < stars);
        row.SetActive(stars > 0);
    }

    /// <summary>The frame of a window inside a page; a tap beside it closes it too.</summary>
    public static void Frame(string title, Node parent, Action close, int width, int height, bool atOnce)
    {
        var frame = PubBgPrefabView.BuildPubBgPrefabParam(title, parent, close, PubBgPrefabType.BgType1, width, height);
        frame.isBgShieldClosed = true;
        MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBBGPREFAB, frame, atOnce);
    }

    public static T Make<T>(Node template, Node parent) where T : Component
    {
        var made = Global.AddWidget<T>(parent, template)!;
        made.Node.SetActive(true);
        return made;
    }

    /// <summary>Hidden first, so that its list closes the gap within this frame.</summary>
    public static void Discard(this Component cell)
    {
        cell.Node.SetActive(false);
        cell.Node.Destroy();
    }

    /// <summary>Empty cells behind so many things: 40 at least, and always some to spare.</summary>
    public static void ShowSlots(Grid grid, ref Node? template, int things)
    {
        const int Least = 40, Batch = 20;
        if (UIMsgReceive.BuiltIn(ref template, "ItemPrefab/BagNullItem") is not { } slot) return;
        var count = Math.Max(Least, things / Batch * Batch + Batch);
        while (grid.Node.ChildCount < count) Make<BagNullItemView>(slot, grid.Node).ShowLock(UtilBagLockType.None, 0);
        for (var i = 0; i < grid.Node.ChildCount; i++) grid.Node.Children[i].SetActive(i < count);
        grid.Reposition();
    }

    public static bool IsSymbol(int typeId) => InterItemDef.IsLingFuItemTypeId(typeId) || InterItemDef.ShenBing_IsLingFuItemTypeId(typeId);

    public static bool IsSymbolPlace(int position) => InterItemDef.IsLingFuItem(position) || InterItemDef.ShenBing_IsLingFuItem(position);

    /// <summary>False when its details have not come yet.</summary>
    public static bool ShowTips(long id, Dictionary<string, object?> tip)
    {
        if (Details(id) is not { } item) return false;
        if (IsSymbol(item.mTypeID))
        {
            if (My.Session.LingFuItemData_JiShouHang.TryGetValue(id, out var wing)) ShowWingSymbol(wing, true);
            else if (My.Session.ShenBing_LingFuItemData_JiShouHang.TryGetValue(id, out var divine)) ShowWeaponSymbol(divine, true);
            else return false;
            return true;
        }
        LoggerHelper.Debug($"装备Tips==000=={item.mComat_effectiveness}=={item.serverEquipCE}");
        (tip["typeid"], tip["interitem"]) = (item.mTypeID, item);
        Post(ItemTipsViewData.ShowTips, tip);
        return true;
    }

    /// <summary>A tip that stands to the left and leaves the list in sight.</summary>
    public static Dictionary<string, object?> SideTip() => new()
    {
        ["uipos"] = new System.Numerics.Vector3(-260, 17, 0),
        ["closeBlackBg"] = true,
        ["closeGoto"] = true,
        ["showsec"] = false,
    };

    public static void ShowWingSymbol(LianLingItemData? symbol, bool consigned) => UIManager.GetInstance().Open(
        "llingitemtippanel", new LlingItemTipPanelData { itemData = symbol, isJiShouHang = consigned }, WingTipDepth);

    public static void ShowWeaponSymbol(ShenBingLianLingItemData? symbol, bool consigned) => UIManager.GetInstance().Open(
        "shenbingllingitemtippanel", new ShenBingLlingItemTipPanelData { itemData = symbol, isJiShouHang = consigned });
}
