using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Every cell of equipment, filled with what the player wears.</summary>
public sealed partial class EquipmentSheetView : CustomBehavior
{
    private static readonly (int Type, int Grade)[] Samples = [(20021, 0), (20041, 12), (20051, 45)];

    public override void Init(object? param)
    {
        foreach (var (slot, pos) in slots.Zip(EquipUtil.roleEquipPos.Append(UtilEquipPos.Cape))) slot.InitPos(pos, null);
        var worn = slots.Select(slot => slot.mInterItem).OfType<InterItem>().ToList();
        foreach (var (i, entry) in entries.Index())
        {
            entry.Node.SetActive(i < worn.Count);
            if (i < worn.Count) entry.InitItem(worn[i], (EquipUpgradeItemShowType)i);
        }
        entries[0].ShowChosen(true);
        foreach (var (cell, (type, grade)) in cells.Zip(Samples))
        {
            cell.SetEquipInfo(new InterItem { mTypeID = type, mUpgradeCount = grade });
        }
    }

    protected override void OnCreate() => this.Listen(InterProtocol.cNotifyItemChange, () => slots.ForEach(slot => slot.CheckPos()));

    private void Suit(string panel) => UIManager.OpenPanel(panel, 1);

    private void Close() => UIManager.GetInstance().Close("sheet-equipment");
}
