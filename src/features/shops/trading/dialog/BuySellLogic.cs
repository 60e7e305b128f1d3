/*
 * Drives the buy dialog: it holds the goods, the chosen count, the price and the limits, and turns
 * button events into changes of them. Bind picks a pair of fill and buy handlers by the panel
 * found in the scene, registers the events and then resets the dialog, so the fields hold defaults
 * until the init event arrives. The step buttons and the number pad both store mNum and pass it
 * with mPrice to SetNumPrice.
 */
using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>How many of one thing, and for how much. What is bought with which request depends on the panel that lies below.</summary>
public sealed partial class BuySellLogic() : BoundLogic<BuySellData>("BuySell")
{
    private const string MaxInputAlert = "Numkeyboard_MaxInputAlert";
    private const int RechargePage = 122901;

    /// <summary>Goods of an activity.</summary>
    public GameActivity.NotifyGoodCount? good;

    /// <summary>For the members' shop, the id of the goods.</summary>
    public int mShopID;
    public int mTypeID;

    /// <summary>The row of the goods, or one made up for goods that have none.</summary>
    public shop_itemDB? mGoodDate;
    public InterItemDef? mInterItemDef;
    public int mNum;

    /// <summary>Purchases left.</summary>
    public int BuyTime = BuyDialog.NoLimit;

    /// <summary>The largest count that can be chosen.</summary>
    public int limitNum;
    public int mPrice;

    /// <summary>The look of a god-hood, in place of an icon.</summary>
    public Node? mShenhunItem;
    public int mGodHoodBagMaxNum;
    public BuySellItemData? curSellItemData;
    public GangShopItemView? gangShopItem;
    public int activetyId;
    public bool isThanksPanel;
    public bool isTreasuresTowerPanel;
    public bool isCustomBuiltWelfarePanel;

    public BuySellData BuySell => DataClass;

    /// <summary>Also when the shop has made its cells anew since.</summary>
    private bool IsWine => !ReferenceEquals(gangShopItem, null);

    /// <summary>
    /// Resets count, price, limits and look. It leaves mTypeID, mShopID, mGoodDate and gangShopItem
    /// as they are, so these have to be set by whoever fills the dialog.
    /// </summary>
    public void InitDefault()
    {
        (mInterItemDef, mNum, BuyTime, limitNum, mPrice) = (null, 0, BuyDialog.NoLimit, 0, 0);
        BuySell.mQua.SpriteName = null;
        Icon.Clear(BuySell.mPriceType);
        UITextureManager.Instance.ClearTexture(BuySell.mICON);
        BuySell.mName.Text = BuySell.mDesp.Text = BuySell.mNumInput.Text = BuySell.mPrice.Text = "";
        BuySell.BuyButton.SetActive(true);
        BuySell.SellButton.SetActive(false);
        BuySell.ReChargeButton.SetActive(false);
    }

    /// <summary>
    /// Stops at 1: a further press changes nothing and raises the alert through Step.
    /// </summary>
    public void Reduce_Click() => Step("数量==减减减", mNum > 1, mNum - 1);

    public void Add_Click() => Step("数量==加加加", mNum < limitNum, mNum + 1);

    /// <summary>
    /// Pressing it when the count is already at the limit raises the alert instead of setting the
    /// same number again.
    /// </summary>
    public void Max_Click() => Step("数量==最大数量", mNum != limitNum, limitNum);

    public void numInput_Click()
    {
        Global.OpenCloseSound();
        // The pad gets the present count as its start and limitNum as its upper bound; its result
        // comes back through the CompleteEnter event.
        var pad = new Dictionary<string, object> { ["default"] = mNum, ["max"] = limitNum, ["pos"] = BuySell.mNumInput.Node.Position };
        MsgDispatch.SendMsg(LocalMsgType.NUM_KEY_BOARD, pad, true);
    }

    /// <summary>
    /// Accepts an int of at least 1 that differs from the present count. Null, another type, 0 or
    /// the same number leave count and price untouched.
    /// </summary>
    public void CompleteEnter(object? param)
    {
        if (param is int count and >= 1 && count != mNum) SetNumPrice(mNum = count, mPrice);
    }

    public void ReCharge_Click()
    {
        SoundAndClose();
        OpenChongZhi();
    }

    public void Resource_Click()
    {
        Global.OpenCloseSound();
        Global.ShowItemTips(mTypeID);
    }

    public void OpenChongZhi() => SystemOpenUtil.OpenPanel(RechargePage);

    public void SetShenHunPrefab(object? template)
    {
        // The earlier copy goes first, so repeated calls do not pile up looks on the icon. A
        // template that is null or not a Node just removes the old one.
        mShenhunItem.OrNull()?.Destroy();
        mShenhunItem = (template as Node).OrNull()?.Copy(BuySell.mICON.Node);
        if (!mShenhunItem) return;
        // Position and scale are reset to fit the icon, while the copy keeps its own angles.
        mShenhunItem.PlaceLocally(Vector3.Zero, mShenhunItem.LocalAngles, Vector3.One);
        mShenhunItem.Get<RenderQueueBySprite>().OrNull()?.SetRenderAction(BuySell.mQua);
    }

    protected override void Bind()
    {
        // Chosen once, at binding: a panel opened later does not change which request this dialog
        // sends.
        var (init, buy) = Variant();
        // The dialog before lives to the end of the frame, and must not act for this one.
        Hear("BuySell_Awake", view =>
        {
            if (!ReferenceEquals(view, BuySell)) End();
        });
        Hear("BuySell_QXUIInit", init);
        Hear("BuySell_Buy_Click", buy);
        Hear("BuySell_Item_Click", () => Global.OpenCloseSound());
        Hear("BuySell_Reduce_Click", Reduce_Click);
        Hear("BuySell_Add_Click", Add_Click);
        Hear("BuySell_Max_Click", Max_Click);
        Hear("BuySell_numInput_Click", numInput_Click);
        Hear("BuySell_Sell_Click", SoundAndClose);
        Hear("BuySell_ReCharge_Click", ReCharge_Click);
        Hear("BuySell_Resource_Click", Resource_Click);
        Hear("BuySell_Close_Click", BuySell.Close_Click);
        Hear("BuySell_SetShenHunPrefab", SetShenHunPrefab);
        Hear(NumkeyboardLogic.CompleteEnter, CompleteEnter);
        Hear(MaxInputAlert, () => Global.Alert(Global.GetTip("B_S_L_10995")));
        InitDefault();
    }

    /// <summary>
    /// The tests run in order, so if two of these panels are in the scene the earlier one decides.
    /// The rank and DayDayUp panels share the common init and differ in the buy request; without a
    /// match the plain shop pair is used.
    /// </summary>
    private (Action<object?> Init, Action Buy) Variant()
    {
        if (Scene.Find("ganenpanel")) return (QXUIInitLua, Buy_ClickLua);
        if (Scene.Find("DonationPointsPanel(Clone)")) return (QXUIInit_DonationPoints, Buy_Click_DonationPoints);
        if (Scene.Find("HDRankPanel") || Scene.Find("mergeRankPanel")) return (QXUIInit, Buy_Rank_Click);
        if (Scene.Find("DayDayUpExchangePanel")) return (QXUIInit, Buy_JYT_Click);
        if (Scene.Find("TreasuresTowerPanel")) return (TreasuresTowerPanel_QXUIInit_Add, Buy_TreasuresTowerPanel);
        if (Scene.Find("CustomBuiltWelfarePanel")) return (CustomBuiltWelfare_QXUIInit_Add, Buy_CustomBuiltWelfare_Click);
        return (QXUIInit, Buy_Click);
    }

    /// <summary>
    /// The sound and the log come even when the step is not possible. In that case a message goes
    /// out, and the listener registered in Bind shows the alert.
    /// </summary>
    private void Step(string logged, bool possible, int count)
    {
        Global.OpenCloseSound();
        LoggerHelper.Debug(logged);
        if (possible) SetNumPrice(mNum = count, mPrice);
        else MsgDispatch.SendMsg(MaxInputAlert, null, true);
    }

    private void SoundAndClose()
    {
        Global.OpenCloseSound();
        BuySell.Close_Click();
    }
}
