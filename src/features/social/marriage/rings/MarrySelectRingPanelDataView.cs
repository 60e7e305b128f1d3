using LogicLibrary;

namespace Lantern;

/// <summary>The rings for a marriage: what one has can be chosen, the others are for sale.</summary>
public sealed partial class MarrySelectRingPanelDataView : CustomBehavior
{
    public const string Panel = "marryselectringpanel";

    private const int SentByClient = 1;

    /// <summary>The item of the couple's ring; 0 without one.</summary>
    public int ringId;

    /// <summary>The rows by their items.</summary>
    public readonly Dictionary<int, MarrySelectRingItemDataView> ringItemDict = [];

    public override void Init(object? param)
    {
        PopupFrame.Show(Node, Global.GetTip("MARRY_RINGS"), Close, 660, 460);
        if (My.Character.mMarryState is MarrySystemLogic.Single or MarrySystemLogic.Divorced) CreatItem();
        else ToServer.marrySystem.OwnMarriage();
    }

    public void Close() => UIManager.GetInstance().Close(Panel);

    public void CloseClick() => Close();

    public void GetRingID(int ring)
    {
        ringId = ring;
        CreatItem();
    }

    public void CreatItem()
    {
        ringItemDict.Clear();
        var rings = JsonDB.Get_marriageDB(1)?._ring ?? [];
        Rows.Fill<MarrySelectRingItemDataView, DBVector3>(item_grid, marrySelectRingItem_pref, rings, (row, ring) =>
        {
            row.SetData(ring._value_x, ring._value_y, ring._value_z, ringId);
            ringItemDict[ring._value_x] = row;
        });
    }

    protected override void OnCreate()
    {
        this.Listen<int>(MarrySystemLogic.GetRing, GetRingID);
        this.Listen<object?>(InterMsg.InterProtocol.cNotifyItemChange, Process_Item_Change);
    }

    private void Process_Item_Change(object? change)
    {
        if (BusParam.Get<int>(change, "clientmsg") == SentByClient) return;
        if (ringItemDict.TryGetValue(BusParam.Get<int>(change, "typeID"), out var row)) row.UpdateStatus();
    }
}

/// <summary>A ring, how many of it the player has, and its price.</summary>
public sealed partial class MarrySelectRingItemDataView : Component
{
    public int itemID, moneyID, moneyNum;

    /// <summary>The couple's ring now.</summary>
    public int curRingId;

    public string itemName = "";
    public shop_itemDB? shopItemDB;

    private ExpectedAnswer ring;

    private bool IsUsed => itemID == curRingId;

    public void SetData(int itemID, int moneyID, int moneyNum, int ringId)
    {
        (this.itemID, this.moneyID, this.moneyNum, curRingId) = (itemID, moneyID, moneyNum, ringId);
        shopItemDB = JsonDB.shop_itemDBDict.Values.FirstOrDefault(goods => goods._itemid == itemID);
        ItemCell.Show(item_tf, itemID);
        if (JsonDB.Get_itemdefDB(itemID) is { } item)
        {
            name_lbl.Text = itemName = item._name;
            name_lbl.Colour = EquipUtil.GetLabelColor(item._quality, false);
        }
        moneyIcon_spr.SpriteName = Global.GetMoneyTypeSpriteName(moneyID);
        moneyNum_lbl.Text = $"{moneyNum}";
        // Nobody goes back to a lesser ring.
        Global.SetGreyRecursively(buy_btn, itemID < ringId);
        buy_btn.Need<TouchArea>().Enabled = itemID >= ringId;
        isUsed_go.SetActive(IsUsed);
        UpdateStatus();
    }

    public void UpdateStatus()
    {
        ring.Came();
        var owned = InterItemDef.GetItemNumInBag(itemID);
        buy_btn.SetActive(owned < 1 && !IsUsed);
        select_btn.SetActive(owned > 0 && !IsUsed);
        ownNum_lbl.Text = Global.GetTip("A_P_D_11480") + owned;
    }

    public void SelectClick()
    {
        MsgDispatch.SendMsg(MarrySystemLogic.CLICK_RING_ITEM, itemID);
        UIManager.GetInstance().Close(MarrySelectRingPanelDataView.Panel);
    }

    public void BuyClick()
    {
        if (shopItemDB is not { } goods)
        {
            LoggerHelper.Debug("MarrySelectRingItemData.BuyClick，shopItemDB为空");
            return;
        }
        if (ring.IsDue) return;
        var logic = ModelManager.Instance.Get<MarrySystemLogic>();
        if (!logic.isPopWindow)
        {
            Buy();
            return;
        }
        var price = JsonDB.Get_itemdefDB(moneyID) is { } money ? $"{moneyNum} {money._name}" : "";
        Confirm.Show(new TipParam
        {
            Text = Global.GetTip("TIP_MARRY_BUY_RING_ITEM", price, itemName), GouFont = Global.GetTip("TIP_COMMON_NOT_LOGIN_SHOW"),
            RCallBack = Buy,
        }, ticked => logic.isPopWindow = !ticked);

        void Buy()
        {
            ring.Expect();
            ToServer.shop.BuyGoods(new() { nid = goods._id, nshopid = goods._shopid, nitemid = goods._itemid, nbuynum = 1 });
        }
    }
}
