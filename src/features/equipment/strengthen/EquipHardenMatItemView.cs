using DataLibrary;

namespace Lantern;

/// <summary>A kind of stone: a tap chooses it, holding it shows its tip.</summary>
public sealed partial class EquipHardenMatItemView : Component
{
    private const float HoldSeconds = 1;

    private DelayedCall? hold;

    internal UtilEquipHardenConsumeParam? Stone { get; private set; }

    public int ItemId => Stone?.id ?? 0;

    public void RefreshItemNum()
    {
        if (ItemId < 1) return;
        var held = InterItemDef.GetItemNumInBag(ItemId);
        ItemCell.Show(item_tf, new UtilItemParam { mTypeID = ItemId, mZipNum = held, CanClick = false, mAlwaysShowNum = true });
    }

    public void ShowChosen(bool chosen) => chosen_go.SetActive(chosen);

    internal void InitData(UtilEquipHardenConsumeParam stone)
    {
        Stone = stone;
        RefreshItemNum();
    }

    protected override void OnCreate() => touch_go.OnPress((_, down) =>
    {
        if (down) ItemPress();
        else ItemRelease();
    });

    private void ItemPress() => hold = After(HoldSeconds, () => Global.ShowItemTips(ItemId));

    private void ItemRelease() => hold?.Cancel();

    private void ItemDrag() => ItemRelease();

    private void ItemClick() => MsgDispatch.SendMsg(EquipUpgradeViewData.EquipHardenSelectMat, this, true);
}
