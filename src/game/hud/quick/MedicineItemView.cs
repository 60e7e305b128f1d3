/*
 * Shows one usable item with its count in the bag and a mask that shrinks while it rests. InitItem
 * fills the view and is run again whenever the bag changes; a successful use or a stored remaining
 * time starts the rest through Rest, and OnUpdate draws it. A totalCDTime of zero means that no
 * rest is running.
 */
using DataLibrary;

namespace Lantern;

/// <summary>A thing of the quick list: how many there are, and a shade while it cannot be used again.</summary>
public sealed partial class MedicineItemView : Component
{
    private int typeID;
    private double ready;
    private float totalCDTime;
    private PubItemView? pubItemView;

    public void InitItem(int id)
    {
        typeID = id;
        var held = InterItemDef.GetItemNumInBag(id);
        var look = new UtilItemParam { mTypeID = id, mZipNum = held, mAlwaysShowNum = true, CanClick = held == 0, mParent = itemClick_go };
        // An existing view is refilled, so repeated calls do not pile up copies.
        if (pubItemView) pubItemView.Create(look);
        else pubItemView = Global.uiMsgReceive.OrNull()?.CreatPubItem(look);
        CheckCDTime();
    }

    public void ItemClick()
    {
        if (ItemUtil.GetItemInBag(typeID) is { } item) Global.mInterClient.OrNull()?.BagUseItem(item.mPosition, typeID, 1, 0, 0);
    }

    protected override void OnCreate()
    {
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, change =>
        {
            // A change with type 0 counts as one that concerns this item too.
            if (change.clientmsg != 1 && (change.typeID == 0 || change.typeID == typeID)) InitItem(typeID);
        });
        this.Listen<Summon.S_C_UseSuccess?>("SummonPanelViewData_UpdateSummonItemUse", used =>
        {
            if (used?.nItemId == typeID && JsonDB.Get_SummonDB(typeID) is { } row) Rest(row._cd_time, row._cd_time);
        });
        this.Listen(LocalMsgType.ResetGameData, OnResetGameData);
    }

    protected override void OnUpdate()
    {
        if (totalCDTime <= 0) return;
        var left = (float)(ready - Clock.Now);
        // With 12 of 30 seconds left the mask is filled to 0.4. The check above keeps the divisor
        // over zero.
        cdMask_spr.FillAmount = Math.Max(0, left / totalCDTime);
        if (left <= 0) totalCDTime = 0;
    }

    private void CheckCDTime()
    {
        var left = ModelManager.Instance.Get<SummonPanelViewData>().summonCountTimeDic.GetValueOrDefault(typeID);
        // Only an idle item takes up the stored time, so a refresh of the count does not restart a
        // running rest.
        if (totalCDTime == 0 && left > 0 && JsonDB.Get_SummonDB(typeID) is { } row) Rest(row._cd_time, left);
    }

    private void OnResetGameData() => Rest(0, 0);

    private void Rest(float whole, float left)
    {
        (totalCDTime, ready) = (whole, Clock.Now + left);
        if (whole == 0) cdMask_spr.FillAmount = 0;
    }
}
