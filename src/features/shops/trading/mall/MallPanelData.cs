/*
 * Forwards what happens on a bazaar page and its shop tags as messages, and leaves the decisions
 * to MallPanelLogic. The page loads that logic before it posts Awake, so that the logic is there
 * to hear it. A tag keeps the row of its shop, shows name, coin and red point, and reports a tap
 * with itself as the parameter.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>A page of the bazaar: goods, exchanges or points, by its tab. <see cref="MallPanelLogic"/> fills it.</summary>
public sealed partial class MallPanelData : CustomBehavior
{
    public const string Prefix = "MallPanelData_";

    public GoodsGrid ItemGrid = null!;

    public ScrollView ItemSV => ItemGrid.goods_sv;

    public override void Requestor(FullShieldWindowMsg menu) =>
        Post(nameof(Requestor), new Dictionary<string, object?> { ["this"] = this, ["menu"] = menu });

    public override void Init(object? param) => Post(nameof(Init), new Dictionary<string, object?> { ["this"] = this, ["param"] = param });

    public void ChongZhi() => Post(nameof(ChongZhi), this);

    public void ShowDespPanel() => Post(nameof(ShowDespPanel), this);

    protected override void OnCreate()
    {
        LoadLogic(nameof(MallPanelLogic));
        Post("Awake", this);
    }

    protected override void OnDestroy() => Post("OnDestroy", this);

    private static void Post(string name, object param) => MsgDispatch.SendMsg(Prefix + name, param, true);
}

/// <summary>The tag of one shop in the bazaar.</summary>
public sealed partial class MallTagItemData : Component
{
    /// <summary>
    /// Carries a tag and not a page, so a listener must check that the tag belongs to its own page.
    /// </summary>
    public const string Clicked = "MallPanelData_ClickTagItem";

    private shopDB? shopDBData;

    public bool Select
    {
        set => bg_spr.SpriteName = value ? "btn_dalanse11" : "btn_dalanse12";
    }

    public void InitData(shopDB row)
    {
        (shopDBData, name_lbl.Text, Select) = (row, row._shopname, false);
        Icon.Set(coin_spr, Global.GetMoneyTypeSpriteName(row._moneyid));
        ShowRedPoint();
    }

    public shopDB? GetShopDB() => shopDBData;

    public void ItemClick() => MsgDispatch.SendMsg(Clicked, this);

    protected override void OnCreate() => this.Listen(LocalMsgType.FRESH_RED_POINT, ShowRedPoint);

    /// <summary>
    /// Hidden while there is no row or its red point id is 0, which also covers a refresh message
    /// that arrives before InitData.
    /// </summary>
    private void ShowRedPoint() =>
        redPoint_go.SetActive(shopDBData is { _redPointID: not 0 and var id } && RedPointTipsData.HasRedPoint(id));
}
