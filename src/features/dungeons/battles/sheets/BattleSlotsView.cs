namespace Lantern;

public sealed partial class BattleSlotsView : CustomBehavior
{
    public List<DianFengItemData> slots = [];
    public DuoQiItemData own = null!, other = null!;
    public ActivitySettlementView lines = null!;

    public override void Init(object? param)
    {
        slots[0].SetData(null, 0);
        slots[1].SetData(null, 1);
        slots[1].GetServerData(new() { nJob = 102, strName = "Su Wan" });
        own.SetData(null, 0);
        own.GetServerData(new() { nJob = 100, strName = "Lin Qingshan" });
        other.SetData(null, 1);
        other.GetServerData(new() { nJob = 103, strName = "Hua Rong" });
        (lines.defeatEnemy_num, lines.integral_rank, lines.speed_rank) = (12, 3, 5);
        lines.SetData();
    }
}
