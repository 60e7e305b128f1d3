using LogicLibrary;

namespace Lantern;

/// <summary>A slot for a spirit bead on the page of a treasure.</summary>
public sealed partial class BqSlotView : Component
{
    private const int Fillable = 1;

    private readonly EffectSet bead = new();
    private readonly EffectSet inlay = new();

    private int slot;

    public void Show(BaoQiPanelLogic logic, BqItemData? treasure, int slot)
    {
        this.slot = slot;
        var id = treasure is null ? 0 : logic.PosIsHaveSpilitBead(treasure, slot);
        var row = JsonDB.Get_itemdefDB(id);
        var offer = treasure is null ? 0 : logic.GetPosSpilitBeadResult(treasure, slot);
        red_go.SetActive(offer > 0);
        add_go.SetActive(offer == Fillable);
        bead.HideAll();
        var same = logic.SpilitBeadIsSame(slot, id);
        logic.UpdatePosSpilitBeadData(slot, id);
        if (row is null)
        {
            Icon.Clear(icon_spr);
            quality_lbl.Text = Global.GetTip("TREASURES_EMPTY");
            return;
        }
        quality_lbl.Text = Global.GetTip("BaoQiPanel_Tip_25", StringHelper.NumberToCharacter(row._quality + 1));
        if (!same) Icon.Set(icon_spr, row._icon_id.ToString());
        bead.Play(row._client_effect, bead_spr.Node);
    }

    public void PlayInlay() => inlay.Play(BaoQiPanelView.uIEffect_4, inlay_spr.Node);

    private void Click() => Node.GetAbove<BaoQiPanelView>()!.BqSelectAddItem(slot);
}
