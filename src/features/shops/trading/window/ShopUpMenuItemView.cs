using DataLibrary;

namespace Lantern;

/// <summary>The tab of one shop in the shop window. It serves every kind, and keeps nothing of the shop that it stood for before.</summary>
public sealed partial class ShopUpMenuItemView : Component
{
    public int shopId;
    public int redPointId;

    public personal_shop_baseDB? PersonalShopDB { get; private set; }

    public int GetShopId => shopId;

    public void InitInfo(shopDB shop) => Show(shop._shopid, shop._shopname, shop._redPointID);

    public void InitData(personal_shop_baseDB shop)
    {
        Show(shop._shop_type, shop._shop_name);
        PersonalShopDB = shop;
    }

    /// <summary>A locked tab can be looked at all the same.</summary>
    public void InitGodPowerInfo(int shop, int needPower, string name)
    {
        var own = ModelManager.Instance.Get<GodPowerEquipPanelLogic>().godPowerEquipData;
        Show(shop, own is null ? name : Global.GetTip("G_P_S_T_I_1", needPower));
        lock_go.SetActive(own?.nGodPowerValue < needPower);
    }

    public void SettingSelfState(int selectShopId) => on_go.SetActive(shopId == selectShopId);

    public void UpMenuItemSprClick() => MsgDispatch.SendMsg(ShopNewPanelView.UpMenuInfo, this, true);

    public void OnUpdateRedPointTip() => redPoint_spr.Node.SetActive(redPointId != 0 && RedPointTipsData.HasRedPoint(redPointId));

    protected override void OnCreate()
    {
        this.Listen(LocalMsgType.FRESH_RED_POINT, OnUpdateRedPointTip);
        this.Listen(LocalMsgType.BAGSLOTCHANGE, OnUpdateRedPointTip);
    }

    private void Show(int shop, string name, int redPoint = 0)
    {
        (shopId, redPointId, PersonalShopDB) = (shop, redPoint, null);
        upMenuItemName_lbl.Text = name;
        on_go.SetActive(false);
        lock_go.SetActive(false);
        OnUpdateRedPointTip();
    }
}
