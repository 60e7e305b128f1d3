/*
 * Fills the popup for one slot from the slot's own view: Init copies the position and the
 * inscription written there, lists what fits and decides which buttons show. The same Init runs
 * again when that view reports a change in the bag, so the open popup follows it. Raising, taking
 * out and composing go to the server as requests, while a click on a listed item is stored and
 * closes the popup.
 */
using DataLibrary;

namespace Lantern;

/// <summary>What he could write into one slot, the best first; and what can be done with the inscription that is there.</summary>
public sealed partial class lightWeaponInlayPanelView : CustomBehavior
{
    private const int Width = 538, Height = 594;

    public int selectTypeId;

    /// <summary>
    /// nowTypeId is 0 while the slot is empty.
    /// </summary>
    private int pos, nID, nowTypeId;

    /// <summary>The kind of inscription that this slot takes.</summary>
    private lightWeaponInscriptionDB? DB;
    private bool isCanCompose;

    private static LightWeaponSystemViewData Requests => ModelManager.Instance.Get<LightWeaponSystemViewData>();

    public override void Init(object? param)
    {
        if (param is not inscriptionItemView slot) return;
        (pos, nID) = (slot.GetPos(), slot.GetnID());
        var (held, written) = (slot.GetCheckHave(), slot.GetInfo());
        nowTypeId = written?.nItemId ?? 0;
        none_go.SetActive(held.Count == 0);
        // An empty slot can still compose what is listed.
        DB = JsonDB.Get_lightWeaponInscriptionDB(nowTypeId > 0 ? nowTypeId : held.FirstOrDefault());
        // The written one counts as a copy: with a need of 2, one more in the bag is enough.
        var canRaise = nowTypeId > 0 && held.Count > 0 && DB is not null && InterItemDef.GetItemNumInBag(nowTypeId) >= DB._need_num - 1;
        CreateItem(held.Count > 0 ? held : slot.GetPosItem(), held.Count == 0);
        down_go.SetActive(written is not null);
        up_go.SetActive(canRaise);
        oneKey_go.SetActive(held.Count > 0);
        btn_grid.Reposition();
    }

    protected override void OnCreate()
    {
        PopupFrame.Show(bg_tf, Global.GetTip("LW_INLAY_TIP"), OnClickClose, Width, Height);
        this.Listen<int>(LightWeaponSystemViewData.LightW_SelectInscriptItem, SelectItem);
        this.Listen<inscriptionItemView>(LightWeaponSystemViewData.LightW_UpdateInsctiptItem, Init);
    }

    private void CreateItem(List<int> itemList, bool none)
    {
        // With nothing in the bag, one fitting item stands as an example. Otherwise the highest id
        // comes first, so 7013 is listed before 7011.
        int[] shown = none ? [.. itemList.Take(1)] : [.. itemList.Where(item => InterItemDef.GetItemNumInBag(item) > 0).OrderDescending()];
        isCanCompose = !none
            && itemList.Any(item => JsonDB.Get_AutoFusionDB(item) is { } rule && InterItemDef.GetItemNumInBag(item) >= rule._need_num);
        // Marked as better only against a written one: beside 7012, 7013 is marked and 7011 is
        // not.
        Rows.Fill<inlayInscriptItemView, int>(
            item_tf, inlayInscriptItem_pref, shown, (cell, item) => cell.SetInfo(item, none, !none && nowTypeId > 0 && nowTypeId < item));
        Global.SetGreyRecursively(oneKey_go, !isCanCompose);
    }

    private void SelectItem(int item)
    {
        selectTypeId = item;
        OnClickClose();
    }

    private void UpClick() => Requests.Send_SetInscription(LightWeaponSystemViewData.Raise, nID, pos, nowTypeId);

    private void DownClick()
    {
        OnClickClose();
        Requests.Send_SetInscription(LightWeaponSystemViewData.TakeOut, nID, pos, selectTypeId);
    }

    private void OneKeyClick()
    {
        // Sent even while the button is grey; the popup then stays open.
        if (DB is not null) Requests.Send_Compose(DB._type);
        if (isCanCompose) OnClickClose();
    }

    private void OnClickClose() => UIManager.GetInstance().Close("lightweaponinlaypanel");
}
