/*
 * Brings shop blocks and dialogs into states that otherwise need a script or another feature, to
 * be shown as pictures. ShopBlocksSheet copies blocks into their places and fills them from rows
 * of shop_item. ShopStateSheet picks a state by Kind, puts made-up rows into the shared tables
 * through Lend, and then opens the window or dialog. Each loan leaves its undo on the stack lent,
 * which OnDestroy runs.
 */
using DataLibrary;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>The blocks that only scripts open, filled as a script would.</summary>
public sealed partial class ShopBlocksSheet : CustomBehavior
{
    private const int Treasury = 7, Gold = 21;

    public override void Init(object? param)
    {
        // Both shops must have rows: goods[0] throws if shop 21 is empty, and First further down
        // does the same for shop 7. Each of the goods taken also needs its row in itemdef.
        var goods = JsonDB.shop_itemDBDict.Values.Where(row => row._shopid == Gold).Take(4).ToList();
        var first = goods[0];
        var shop = Block<PortableShopData>("Shop/PortableShop", shop_tf);
        shop.mGold.Text = shop.mGoldBind.Text = shop.mDiamond.Text = shop.mDiamondBind.Text = "120";
        Rows.Fill<PortableShopBuyItem, shop_itemDB>(shop.mBuyItemPanel, shop.Res_BuyItem, goods, (cell, row) =>
        {
            cell.Init(row._itemid, row._name, row._price,
                JsonDB.Get_itemdefDB(row._itemid)!._quality, new() { type_id = row._itemid }, shop);
            cell.SetQuality(cell.mQuality);
            Paint(cell.mItemIcon, row);
        });
        shop.mBuyNumPanel.SetActive(true);
        shop.mBuySlider.Value = 0;
        (shop.mBuyItemName.Text, shop.mBuyItemNum.Value) = (first._name, "1");
        shop.mBuyItemPrice.Text = shop.mBuyItemTotal.Text = first._price.ToString();
        Paint(shop.mBuyItemTexture, first);

        var offer = Block<BuyPanel>("Shop/TalkOffer", offer_tf);
        (offer.mname, offer.price, offer.moneyType) = (first._name, first._price.ToString(), 3);
        offer.InitializeBuy();

        var line = Block<NpcGoods.Item>("Shop/NpcGoodsLine", line_tf);
        var cell = Block<ShopItemData>("Shop/ShopItem", cell_tf);
        line.NAME.Text = cell.mNameLabel.Text = first._name;
        line.PRICE.Text = cell.mValueLabel.Text = first._price.ToString();
        (cell.NumLabel.Text, cell.mValueType.SpriteName) = ("5", "jinbi");
        Paint(cell.mIcon, first);

        var exchange = Block<MallDuiHuanItemData>("Shop/MallDuiHuanItem", exchange_tf);
        var medal = JsonDB.shop_itemDBDict.Values.First(row => row._shopid == Treasury);
        exchange.SetJsonData(medal, null, ShopType.Change);
        exchange.SetSeverData(2, medal._id, 3);
    }

    /// <summary>
    /// Resource and component are taken to exist; a missing one shows as a null reference, here or
    /// where the block is first used.
    /// </summary>
    private static T Block<T>(string resource, Node place) where T : Component => Resources.Load<Node>(resource)!.Copy(place).Get<T>()!;

    private static void Paint(TexturePicture icon, shop_itemDB goods) => UITextureManager.Instance.LoadTexture(
        new(icon.Node) { texturePath = AssetsManager.data_GoodIconPath + goods._itemid, texture = icon }, true);
}

/// <summary>States of the shop window and the buy dialog that other features bring about; their rows are lent for the picture.</summary>
public sealed class ShopStateSheet : CustomBehavior
{
    private const int Lent = 999_001, GodPowerPoints = 19033, Wine = 2605, Bead = 129_999, Piece = 189_901;

    /// <summary>
    /// Must be set before Init; whatever is none of the three named kinds, even an empty text,
    /// opens the piece.
    /// </summary>
    public string Kind = "";

    private readonly Stack<Action> lent = [];

    public override void Init(object? param)
    {
        switch (Kind)
        {
            case "power": OpenGodPower(); break;
            case "wine": OpenWine(); break;
            case "bead": OpenBead(); break;
            default: OpenPiece(); break;
        }
    }

    protected override void OnDestroy()
    {
        // The windows close first, while the rows they were opened with are still there. The stack
        // is then walked from its top, so a key lent twice ends with the row it had at the very
        // beginning.
        UIManager.GetInstance().Close(ShopNewPanelView.PanelName);
        UIManager.GetInstance().Close(BuySellData.PanelName);
        foreach (var giveBack in lent) giveBack();
    }

    private void OpenGodPower()
    {
        int[] things = [3051, 3052, 3053, 3002, 3003, 3004];
        var counts = new GodPowerEquip.S_C_GodPowerShopPanel();
        // The six goods differ on purpose: i / 5 puts the last one in a second shop, i / 3 makes
        // the count 2 for the last three, and i % 4 runs through four types of limit.
        foreach (var (i, thing) in things.Index())
        {
            Lend(JsonDB.GodPowerShopDBDict, Lent + i, new()
            {
                _goodsId = Lent + i, _shopId = Lent + i / 5, _itemId = thing, _count = 1 + i / 3, _consumeItemId = GodPowerPoints,
                _consumeNum = 80 + 20 * i, _limitBuyType = 1 + i % 4, _limitNum = 3,
            });
            // Goods 0 and 4 get no counts and keep the zeros of a new entry, which mean no limit;
            // i = 1 has none left of 3.
            if (i % 4 > 0) counts.shopList.Add(new() { nGoodsId = Lent + i, nRemainBuyCount = i - 1, nTotalBuyCount = 3 });
        }
        // Written in the form that CreateTagItem splits: shop, power, name. The 150 set below lies
        // between the 100 and the 300 asked here.
        Lend(JsonDB.GodPowerEquipPublicDBDict, 1, new() { _shopOpen = $"{Lent};100;Gear|{Lent + 1};300;Finer gear" });
        var power = ModelManager.Instance.Get<GodPowerEquipPanelLogic>();
        var own = power.godPowerEquipData;
        lent.Push(() => power.godPowerEquipData = own);
        power.godPowerEquipData = new() { nGodPowerValue = 150 };
        UIManager.OpenPanel(ShopNewPanelView.PanelName, new Dictionary<string, object> { ["ShopType"] = ShopType.GodPower });
        // The counts must come after the window has listed its goods, for SetCounts drops a key
        // that is not listed yet.
        After(0.3f, () => MsgDispatch.SendMsg("GodPowerEquipPanelLogic_UpdateShopPanelData", counts));
    }

    private void OpenWine()
    {
        Lend(JsonDB.guild_wine_shop_refreshDBDict, Wine, new() { _buyConsume = "19012;20|19017;200" });
        BuyDialog.Open(new GangShopItemView { mItemId = Wine, nRemainNum = 12, mHaveTime = 3 });
    }

    private void OpenBead()
    {
        for (var level = 1; level <= 3; level++)
        {
            // Gives 129999001 to 129999003, and _nextid leads from each level to the next until 0
            // ends the chain.
            var key = Bead * 1000 + level;
            Lend(JsonDB.DragonBallCfgDBDict, key,
                new() { _attributes = $"1;{level * 120}", _base_dragonSoul = "19038;40", _nextid = level < 3 ? key + 1 : 0 });
        }
        Offer(new() { _item_id = Bead, _name = "Bead of the Tide", _icon_id = 30740, _quality = 3, _desp = "It is wet, and never dries." });
    }

    private void OpenPiece()
    {
        Lend(JsonDB.GodPowerEquipSuitDBDict, Lent, new()
        {
            _systemId = 1, _grade = 9, _suitName = "Dawn Guard",
            _suitMemberName = "Blade;Helm;Robe;Belt;Cuffs;Boots;Ring;Chain", _fixedAttr = [new(1, 900)],
        });
        Offer(new()
        {
            _item_id = Piece, _name = "Dawn Guard's Blade", _icon_id = 30840, _quality = 5, _sub_type = 7601, _phase = 9, _need_level = 40,
            _combat_effectiveness = 1280, _attributes = [new(1, 400), new(2, 60)],
        });
    }

    private void Offer(itemdefDB thing)
    {
        // The thing is lent both as a plain row and in its wrapped form before the dialog opens;
        // the two zeros below say that it has no limit.
        Lend(JsonDB.itemdefDBDict, thing._item_id, thing);
        Lend(InterClient.mItemDesp2, thing._item_id, new InterMsg.InterItemDef(thing._item_id, thing));
        BuyDialog.Open(BuySellItemData.Of(
            new() { _itemId = thing._item_id, _consumeItemId = GodPowerPoints, _consumeNum = 80, _limitBuyType = 1 }, 0, 0));
    }

    private void Lend<T>(IDictionary<int, T> table, int key, T row)
    {
        // The former row is caught before it is overwritten; where there was none, the undo
        // removes the key.
        lent.Push(table.TryGetValue(key, out var before) ? () => table[key] = before : () => table.Remove(key));
        table[key] = row;
    }
}
