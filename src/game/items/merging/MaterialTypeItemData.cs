/*
 * Holds one type row, whose arrow sprite is its sole record of being open; a click sends the row
 * itself to the panel, which decides.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>A type of recipes in the list; it opens and closes.</summary>
public sealed partial class MaterialTypeItemData : Component
{
    public int typeID;

    public bool selectStatus
    {
        get => arrow_spr.Flip == Flip.Vertical;
        set => arrow_spr.Flip = value ? Flip.Vertical : Flip.None;
    }

    /// <summary>
    /// Leaves the row closed, so the panel's first ChangeSelectStatus opens it.
    /// </summary>
    public void SetData(FusionTypeSystemDB type)
    {
        (typeID, name_lbl.Text, selectStatus) = (type._id, type._name, false);
        redPoint_go.SetActive(false);
    }

    public bool ChangeSelectStatus() => selectStatus = !selectStatus;

    public void BgClick() => MsgDispatch.SendMsg(MaterialSystemLogic.CLICK_MAT_TYPE_ITEM, this);
}
