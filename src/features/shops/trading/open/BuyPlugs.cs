using shopsystem;

namespace Lantern;

/// <summary>Offers one thing from the silver shop, with a slider for how many.</summary>
public sealed partial class BuyPlugs : Component
{
    private const int Shop = 20;
    private const int Window = 101, Page = 0;
    private const float AskAgain = 0.5f;

    /// <summary>Codes of currencies; every other one leaves the coin of the layout, which is silver.</summary>
    private const int Gold = 0, Jade = 1, BoundJade = 2, BoundGold = 3, OtherMoney = 99, Codes = 100;

    /// <summary>Of the qualities 1 to 5.</summary>
    private static readonly Colour[] NameColours =
    [
        Colour.FromBytes(0, 177, 255), Colour.FromBytes(192, 0, 255), Colour.FromBytes(255, 250, 0),
        Colour.FromBytes(255, 132, 0), Colour.FromBytes(255, 0, 0),
    ];

    /// <summary>What was bought last.</summary>
    public static int BuyItemID;

    public int mType_ID;
    public uint ShopID;
    public List<InterGoods> GoodArr = [];
    public int mGood_ID;
    public int mPos;
    public int mPrice;
    public int mPriceType = BoundJade;
    public int BuyLimitCount = 99;
    public int TotalNum = 1;

    private bool hasOffer;

    /// <summary>The count at that place of a slider: it takes the next one only when it has almost got there.</summary>
    public static int CountAt(float slider, int least, int most)
    {
        const float Almost = 0.9f;
        var exact = slider * most;
        return Math.Max(least, Math.Min(most, (int)exact + (exact % 1 > Almost ? 1 : 0)));
    }

    public void OnNpcTalkWindow(object? param)
    {
        const int QuickBuy = 69;
        if (BusParam.Get<int>(param, "windowid") != QuickBuy || BusParam.Get<int>(param, "talkid") != 0) return;
        SetID(BusParam.Get<string>(param, "msg") ?? "");
    }

    /// <summary>The number of the thing stands before the first mark.</summary>
    public void SetID(string msg)
    {
        mType_ID = msg.Split('?', ',')[0].QXToInt();
        hasOffer = false;
        ItemTran.DestroyChildren();
        MsgDispatch.SendMsg(LocalMsgType.BUILDPUBLICITEM, new UtilItemParam { mTypeID = mType_ID, mParent = ItemTran });
        My.Session.VcoinShopList(Shop, 0);
        ShowName();
    }

    /// <param name="msg">The shop as "srcid" and its goods as "data".</param>
    public void SetData(IDictionary<string, object?>? msg)
    {
        if (msg is not null) (ShopID, GoodArr) = (BusParam.Get<uint>(msg, "srcid"), BusParam.Get<List<InterGoods>>(msg, "data") ?? []);
        if (msg is null || GoodArr.Find(goods => goods.type_id == mType_ID) is not { } offer)
        {
            Global.Alert(Global.GetTip("B_P_11414", mType_ID));
            Close_Click();
            return;
        }
        (mPriceType, mGood_ID, mPrice, BuyLimitCount, mPos) = (offer.price_type, offer.good_id, offer.price, offer.number, offer.pos);
        hasOffer = true;
        SetPriceType();
        mPriceLabel.Text = mPrice.ToString();
        Choose(1);
    }

    public void Jia_Click() => Choose(TotalNum + 1);

    public void Jian_Click() => Choose(TotalNum - 1);

    public void OnSliderChange() => Choose(CountAt(mSlider.Value, 1, BuyLimitCount));

    public void Buy_Click()
    {
        if (!hasOffer) return;
        BuyItemID = mType_ID;
        My.Session.NpcBuy(ShopID, Shop, mPos, mGood_ID, mType_ID, TotalNum);
        Close_Click();
    }

    public void Close_Click() => Node.Destroy();

    protected override void OnCreate() => this.ListenRecord<shopitem>(Window, Page, TakePage);

    protected override void OnFirstFrame() => UIManager.GetInstance().AddOtherPanelLayer(Node, false, 0);

    protected override void OnUpdate()
    {
        if (CountInput.IsSelected && CountInput.Value != TotalNum.ToString()) Choose(CountInput.Value.QXToInt());
    }

    protected override void OnDestroy() => UIManager.GetInstance().RemoveOtherPanelLayer(Node);

    private static int CodeOf(int money) => money switch
    {
        UtilCurrencyItemID.Gold => Gold,
        UtilCurrencyItemID.Diamond => Jade,
        UtilCurrencyItemID.DiamondBind => BoundJade,
        _ => OtherMoney,
    };

    private void TakePage(shopitem page)
    {
        if (page.shopid != Shop || hasOffer) return;
        var goods = page.listInfo.Index().Select(entry => JsonDB.Get_shop_itemDB(entry.Item.itemkey) is not { } row ? null : new InterGoods
        {
            pos = entry.Index, good_id = row._id, type_id = row._itemid, price_type = CodeOf(row._moneyid), price = row._price,
            number = entry.Item.countright > 0 ? Math.Min(entry.Item.countleft, row._maxbuycount) : row._maxbuycount,
        });
        SetData(new Dictionary<string, object?> { ["srcid"] = (uint)page.shopid, ["data"] = goods.OfType<InterGoods>().ToList() });
    }

    private void ShowName()
    {
        if (My.Session.TryGetItemDesp(mType_ID)?._DB is not { } item)
        {
            My.Session.GetItemDesp(mType_ID, "");
            After(AskAgain, ShowName);
            return;
        }
        mNameLabel.Text = item._name;
        mNameLabel.Colour = item._quality > 0 && item._quality <= NameColours.Length ? NameColours[item._quality - 1] : Colour.White;
        TipsLabel.Text = item._name + Global.GetTip("B_P_11415");
    }

    private void SetPriceType()
    {
        if (mPriceType % Codes is not (>= Gold and <= BoundGold and var code)) return;
        mPriceTypeSprite.SpriteName = code is Gold or BoundGold ? "jinbi" : "yuanbao";
        LockSuo.SetActive(code is BoundJade or BoundGold);
    }

    private void Choose(int count)
    {
        TotalNum = Math.Max(1, Math.Min(count, BuyLimitCount));
        CountInput.Value = TotalNum.ToString();
        mTotalPriceLabel.Text = ((long)mPrice * TotalNum).ToString();
        mSlider.Value = BuyLimitCount > 0 ? (float)TotalNum / BuyLimitCount : 0;
    }
}
