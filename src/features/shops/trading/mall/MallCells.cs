using LogicLibrary;

namespace Lantern;

/// <summary>A card of the bazaar. It tells its logic what happens, in events that begin with the name of its class.</summary>
public abstract class MallCell(string logic) : QXBaseData
{
    public GoodsCard card = null!;

    /// <summary>The key of the goods that it shows.</summary>
    public int mItemKey;

    public Node IconParent => card.item_tf;

    /// <summary>The former price, and the present one.</summary>
    public Label yuanjiaLabel => card.former_lbl;

    public Label xianjiaLabel => card.price_lbl;

    public void SetJsonData(shop_itemDB row, MallPanelData? panel, ShopType shopType) =>
        Post(nameof(SetJsonData), new() { ["dataParam"] = row, ["target"] = panel, ["shopType"] = shopType });

    public void SetSeverData(int havetime, int itemkey, int sumTime) =>
        Post(nameof(SetSeverData), new() { ["havetime"] = havetime, ["itemkey"] = itemkey, ["sumTime"] = sumTime });

    public void ShowBuyTimes(int haveTime, int sumTime) =>
        Post(nameof(ShowBuyTimes), new() { ["havetime"] = haveTime, ["sumTime"] = sumTime });

    public void ShowBuyPanel() => Post(nameof(ShowBuyPanel));

    protected override void OnCreate()
    {
        LoadLogic(logic);
        Post("Awake");
    }

    protected override void OnDestroy() => Post("OnDestroy");

    private void Post(string name, Dictionary<string, object?>? values = null)
    {
        values?.Add("this", this);
        MsgDispatch.SendMsg($"{GetType().Name}_{name}", (object?)values ?? this, true);
    }
}

public sealed partial class MallPanelItemData() : MallCell(nameof(MallPanelItemLogic));

/// <summary>The card of an exchange, for pages that scripts fill.</summary>
public sealed partial class MallDuiHuanItemData() : MallCell(nameof(MallDuiHuanItemLogic));
