namespace Lantern;

/// <summary>One thing to roll for. When nobody decides, the row rolls as its time ends.</summary>
public sealed partial class TeamPickItemData : Component
{
    private const int Roll = 1, Pass = 2;

    public TeamPickUp.sPickItemInfo? mInfo;

    private DelayedCall? rollsItself;
    private double ends;

    public void SetItem(TeamPickUp.sPickItemInfo? offer)
    {
        mInfo = offer;
        if (offer is null) return;
        MakeItem();
        if (JsonDB.Get_itemdefDB(offer.sItemID) is not { } row) return;
        name_lbl.Text = EquipUtil.GetEffectLabelColor(row._quality) + row._name;
        bar_spr.FillAmount = 1;
        ends = Clock.RealNow + offer.sPickTime;
        rollsItself?.Cancel();
        rollsItself = After(offer.sPickTime, Pick);
    }

    public void MakeItem() => ItemCell.Show(itemParent_tf, mInfo!.sItemID);

    public void Pick() => Decide(Roll);

    public void GiveUp() => Decide(Pass);

    public void ClickDiceBtn() => Pick();

    public void ClickCloseBtn() => GiveUp();

    protected override void OnUpdate()
    {
        if (mInfo is { sPickTime: > 0 }) bar_spr.FillAmount = Math.Clamp((float)(ends - Clock.RealNow) / mInfo.sPickTime, 0, 1);
    }

    private void Decide(int choice)
    {
        rollsItself?.Cancel();
        if (mInfo is not null) ToServer.teampick.RollForTeamItemOrPass(new() { cType = choice, cKey = mInfo.sItemKey });
    }
}
