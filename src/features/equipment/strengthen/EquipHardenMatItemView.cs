using DataLibrary;

namespace Lantern;

/// <summary>A kind of stone: a tap chooses it, holding it shows its tip.</summary>
public sealed partial class EquipHardenMatItemView : Component
{
    private const float HoldSeconds = 1;

    private DelayedCall? hold;

    internal UtilEquipHardenConsumeParam? Stone { get; private set; }

    public void RefreshItemNum()
    {
        if (Stone is not { id: > 0 and var id }) return;
        ItemCell.Show(item_tf,
            new UtilItemParam { mTypeID = id, mZipNum = InterItemDef.GetItemNumInBag(id), CanClick = false, mAlwaysShowNum = true });
    }

    public void ShowChosen(bool chosen) => chosen_go.SetActive(chosen);

    internal void InitData(UtilEquipHardenConsumeParam stone)
    {
        Stone = stone;
        RefreshItemNum();
    }

    protected override void OnCreate() => touch_go.OnPress((_, down) =>
    {
        hold?.Cancel();
        if (down) hold = After(HoldSeconds, () => Global.ShowItemTips(Stone?.id ?? 0));
    });

    private void ItemDrag() => hold?.Cancel();

    private void ItemClick() => MsgDispatch.SendMsg(EquipUpgradeViewData.EquipHardenSelectMat, this, true);
}
