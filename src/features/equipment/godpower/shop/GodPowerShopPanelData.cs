using DataLibrary;
using GodPowerEquip;
using LogicLibrary;

namespace Lantern;

/// <summary>The shops of god power: a tab for each, opened by level, and its goods.</summary>
public sealed partial class GodPowerShopPanelData : CustomBehavior
{
    private const string PanelName = "godpowershoppanel";
    private const int Gear = 2213, Help = 268;

    public GoodsGrid shopItem_grid = null!;

    private readonly List<GodPowerShopTagItemData> tags = [];
    private Dictionary<int, ShopBuyRecordNode> records = [];
    private GodPowerShopDB[] goods = [];
    private GodPowerShopTagItemData? lastSelectTagItem;

    /// <param name="param">The shop to begin with; none: the first.</param>
    public override void Init(object? param)
    {
        var open = (JsonDB.Get_GodPowerEquipPublicDB(1)?._shopOpen ?? "").Split('|').Select(entry => entry.Split(';'))
            .Where(parts => parts.Length >= 3)
            .Select(parts => (Id: parts[0].QXToInt(), Level: parts[1].QXToInt(), Caption: parts[2])).ToArray();
        var sold = JsonDB.GodPowerShopDBDict.Values.Select(row => row._shopId).ToHashSet();
        tags.Clear();
        var shops = open.Where(shop => sold.Contains(shop.Id)).OrderBy(shop => shop.Id);
        Rows.Fill(leftTagItem_grid, GodPowerShopTagItem_pref, shops, (node, shop, _) =>
        {
            tags.Add(node.Get<GodPowerShopTagItemData>()!);
            tags[^1].InitData(shop.Id, shop.Level, shop.Caption);
        });
        var wanted = param is int and > 0 ? (int)param : open.FirstOrDefault(shop => shop.Id > 0).Id;
        tags.Find(tag => tag.ShopId == wanted).OrNull()?.ItemClick();
        SetMoneyNum();
    }

    public void ShenliIconClick() => Global.ShowItemTips(Money.GodPowerPoints);

    public void DiamondIconClick() => Global.ShowItemTips(Money.Jade);

    public void CloseClick() => UIManager.GetInstance().Close(PanelName);

    public void HelpClick() => Global.ShowHelp(Help);

    public void ClickHGEquip() => SystemOpenUtil.OpenPanel(Gear);

    protected override void OnCreate()
    {
        this.Listen<S_C_GodPowerShopPanel>(GodPowerEquipPanelLogic.UPDATE_SHOPPANEL_DATA, UpdateShopPanelData);
        this.Listen<GodPowerShopTagItemData>(GodPowerEquipPanelLogic.CLICK_SHOPPNAL_TAGITEM_ITEM, ClickTagItem);
        this.Listen(InterMsg.InterProtocol.cNotifyGameMoneyChange, SetMoneyNum);
    }

    private void SetMoneyNum()
    {
        PriceTag.Show(shenli_go, Money.GodPowerPoints, My.Character.mGodPowerScore);
        PriceTag.Show(diamond_go, Money.Jade, My.Character.mDiamond);
    }

    private void ClickTagItem(GodPowerShopTagItemData tag)
    {
        lastSelectTagItem = tag;
        foreach (var other in tags) other.Select = other == tag;
        records = [];
        goods = [.. JsonDB.GodPowerShopDBDict.Values.Where(row => row._shopId == tag.ShopId)];
        shopItem_grid.Show<GodPowerShopItemData>(GodPowerShopItem_pref, goods.Length, Fill);
        ToServer.GodPowerEquip.PurchasesLeftInGodPowerShop(new() { nShopId = tag.ShopId });
    }

    private void Fill(GodPowerShopItemData cell, int index) =>
        cell.InitData(goods[index], records.GetValueOrDefault(goods[index]._goodsId));

    private void UpdateShopPanelData(S_C_GodPowerShopPanel told)
    {
        if (!lastSelectTagItem || lastSelectTagItem.ShopId != told.nShopId) return;
        foreach (var record in told.shopList) records[record.nGoodsId] = record;
        for (var i = 0; i < goods.Length; i++) shopItem_grid.Refill(i);
    }
}

/// <summary>The tab of one shop.</summary>
public sealed partial class GodPowerShopTagItemData : Component
{
    /// <summary>The level that it opens at.</summary>
    private int needPowerScore;

    public int ShopId { get; private set; }

    public bool Select
    {
        set => on_go.SetActive(value);
    }

    private bool IsGetToOpenLevel => My.Character.mLevel >= needPowerScore;

    public void InitData(int shop, int level, string caption)
    {
        (ShopId, needPowerScore) = (shop, level);
        name_lbl.Text = caption;
        lock_btn.SetActive(!IsGetToOpenLevel);
        name_lbl.Node.SetActive(IsGetToOpenLevel);
        needPower_lbl.Text = Global.GetTip("GODPOWER_SHOP_FROM", level);
    }

    public void ItemClick()
    {
        if (IsGetToOpenLevel) MsgDispatch.SendMsg(GodPowerEquipPanelLogic.CLICK_SHOPPNAL_TAGITEM_ITEM, this, true);
        else LockClick();
    }

    private void LockClick() =>
        Global.Alert(Global.GetTip("GODPOWER_SHOP_LOCKED", Global.GetTotalLevelString(needPowerScore, false, false, false)));
}

/// <summary>Goods, and how often the player may still buy them.</summary>
public sealed partial class GodPowerShopItemData : Component
{
    public GoodsCard card = null!;

    private ShopBuyRecordNode? serverNode;

    public GodPowerShopDB? ShopItemDB { get; private set; }

    public void InitData(GodPowerShopDB row, ShopBuyRecordNode? record)
    {
        (ShopItemDB, serverNode) = (row, record);
        card.Show(row, record?.nRemainBuyCount ?? 0, record?.nTotalBuyCount ?? 0, ClickItemClick);
        if (record is null) card.Limit("");
    }

    public void ClickItemClick()
    {
        if (ShopItemDB is null) return;
        BuyDialog.Open(BuySellItemData.Of(ShopItemDB, serverNode?.nRemainBuyCount ?? 0, serverNode?.nTotalBuyCount ?? 0));
    }
}
