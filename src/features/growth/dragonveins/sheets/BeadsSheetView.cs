/*
 * Opens bead views on fixed data. When Kind is "tip" it shows the tip of the first equipped bead;
 * any other value opens the panel of found beads and fills it in the callback, which is where the
 * panel's node becomes available.
 */
using DragonPulse;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

public sealed partial class BeadsSheetView : CustomBehavior
{
    private static readonly int[] Found = [122104, 122203, 122302, 122402, 122502, 122202, 122303, 122103, 122402, 122205];

    public string Kind = "";

    public override void Init(object? param)
    {
        // First throws on an empty collection, so at least one bead must be equipped.
        if (Kind == "tip") Bead.ShowTip(InterItemDef.GetEquipDragonBeadDic().Values.First());
        else UIManager.GetInstance().Open(DragonGetItemPanelView.panelName, callback: (panel, _) => ShowFound(panel));
    }

    private static void ShowFound(Node panel)
    {
        var beads = Found.Select(bead => new ItemData { nItemId = bead, nNum = 1 });
        var find = new S_C_RetFindDragon { nResult = true, tItemList = [.. beads] };
        var price = $"{Money.BoundJade};10";
        panel.Get<DragonGetItemPanelView>()!.InitInfo(find, () => { }, price, DragonVienSystemPanelView.FindFine);
    }
}
