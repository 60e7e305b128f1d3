namespace Lantern;

/// <summary>Offers to wake a fallen boss below the thrones, for a gong or its price.</summary>
public sealed partial class ResurgenceBossPanelData : CustomBehavior
{
    private const int JadeShop = 1;

    public int mKey;
    public supreme_bossDB? db;

    public override void Init(object? param)
    {
        mKey = param as int? ?? 0;
        db = JsonDB.supreme_bossDBDict.Values.LastOrDefault(row => row._boss_def_id == mKey);
        SetText();
    }

    public void SetText()
    {
        if (db is null) return;
        text_lbl.Text = Global.GetTip("P&R_B_P&2", db._name);
        var (item, needed) = CellPair.Of(db._relive_item);
        if (needed < 1) return;
        var owned = InterItemDef.GetItemNumInBag(item);
        var buys = owned < needed;
        downTip_lbl.Text = buys ? $"{needed * InShopPrice(item)}" : $"[078707]{owned}[-]/{needed}";
        ItemCell.Show(icon_tex, buys ? Money.Jade : item);
    }

    public int InShopPrice(int itemId) =>
        JsonDB.shop_itemDBDict.Values.FirstOrDefault(offer => offer._shopid == JadeShop && offer._itemid == itemId)?._price ?? 0;

    /// <summary>The server decides.</summary>
    public void ResurgenceClick()
    {
        if (db is not null) ToServer.SupremeBoss.ReviveSupremeBoss(new() { bossDefId = db._boss_def_id });
        OnClickBtn();
    }

    public void OnClickBtn() => UIManager.GetInstance().Close("resurgencebosspanel");

    protected override void OnCreate() => PopupFrame.Show(bg_tf, Global.GetTip("RESURGENCETIP"), OnClickBtn, 458, 319);
}
