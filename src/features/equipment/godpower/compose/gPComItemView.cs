/*
 * Draws one cell that is an item with its name, a lock or a plus. SetInfo shows the item, or the
 * lock for kind 0, and SetAdd(true) shows the plus. A click sends the cell itself, so the listener
 * can read its slot and kind.
 */
using DataLibrary;

namespace Lantern;

/// <summary>A place of the page that composes: a piece with its name, a lock, or a plus for putting one in.</summary>
public sealed partial class gPComItemView : Component
{
    public int typeId;
    public int mIndex;

    public void SetInfo(int _typeId, int num, InterItem? it, bool isCanClick, bool checkGrey)
    {
        typeId = _typeId;
        item_tf.SetActive(typeId != 0);
        name_go.SetActive(typeId != 0);
        lock_go.SetActive(typeId == 0);
        add_go.SetActive(false);
        if (typeId == 0) return;
        // God-power gear is greyed like a material when the bag holds fewer than num, but its
        // number in the bag is not shown.
        var isMaterial = checkGrey && !InterItemDef.IsGodPowerEquip(typeId);
        ItemCell.Show(item_tf, new UtilItemParam
        {
            mTypeID = typeId, mZipNum = num, mItem = it,
            IsFreshGrey = checkGrey, IsSetGrey = checkGrey && InterItemDef.GetItemNumInBag(typeId) < num,
            freshNum = isMaterial, ShowNumInBag = isMaterial, BgClick = isCanClick ? _ => AddClick() : null,
        });
        GodPowerPieces.ShowName(name_lbl, typeId);
    }

    public void SetAdd(bool isShow, int index)
    {
        // SetInfo leaves this alone, so a cell filled later still knows its slot.
        mIndex = index;
        add_go.SetActive(isShow);
        name_go.SetActive(!isShow);
        lock_go.SetActive(!isShow);
        item_tf.SetActive(!isShow);
    }

    public void AddClick() => MsgDispatch.SendMsg(GodPowerEquipPanelLogic.GodPower_ComItemAddBtn, this, true);
}
