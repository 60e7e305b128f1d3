/*
 * Shows one recipe as a row with icon, name, count and red point. SetData empties the row, fills
 * it and counts the merges; item changes then repeat the count alone. A tap sends the row itself
 * as a message, so listeners read the recipe from FusionDB.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>A recipe in the list: what it makes, and how often the bag allows it.</summary>
public sealed partial class MaterialItemData : Component
{
    private const int FrameSize = 68;

    /// <summary>The name makes room for the count below it.</summary>
    private const int NameAboveCount = 14;

    public FusionSystemDB? FusionDB { get; private set; }

    public void SetData(FusionSystemDB? recipe)
    {
        // Without this a reused row would keep the old icon and name when the new recipe is null
        // or its product has no definition.
        Clear();
        FusionDB = recipe;
        if (recipe is null)
        {
            LoggerHelper.Debug("MaterialItemData.SetData，fusionDB为空");
            return;
        }
        var ofEquipment = MaterialSystemLogic.IsEquipType(recipe._type);
        makeNum_go.SetActive(!ofEquipment);
        name_lbl.Node.QXSetY(ofEquipment ? 0 : NameAboveCount);
        // Equipment takes its look from the recipe itself, other products from their item
        // definition.
        if (ofEquipment) Show(recipe._quality, recipe._name, recipe._icon);
        else if (JsonDB.Get_itemdefDB(recipe._mergeID) is { } made) Show(made._quality, ItemName.Of(made._item_id), made._icon_id);
        // Equipment hides the number, but its red point still depends on the count.
        ComputeMergeNum();
    }

    public void BgClick() => MsgDispatch.SendMsg(MaterialSystemLogic.CLICK_MAT_ITEM, this);

    protected override void OnCreate() => this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, change =>
    {
        if (change.clientmsg == 1 || FusionDB is null) return;
        // A recipe for equipment counts pieces in the bag, so changes of other things are passed
        // over.
        if (!MaterialSystemLogic.IsEquipType(FusionDB._type) || InterItemDef.IsNormalEquip(change.typeID)) ComputeMergeNum();
    });

    private void Clear()
    {
        EquipUtil.SetItemQua(iconQuality_spr, 0, FrameSize);
        Icon.Clear(icon_spr);
        name_lbl.Text = num_lbl.Text = "";
        redPoint_go.SetActive(false);
        makeNum_go.SetActive(false);
    }

    private void Show(int quality, string name, int icon)
    {
        EquipUtil.SetItemQua(iconQuality_spr, quality, FrameSize);
        name_lbl.Text = name;
        Icon.Set(icon_spr, icon.ToString());
    }

    private void ComputeMergeNum()
    {
        // 7 pieces at 3 to a merge give 2. Both callers have made sure that FusionDB is set.
        var merges = MaterialSystemLogic.MergeCount(FusionDB!);
        num_lbl.Text = $"{ColorFormatHelper.GetEnoughColorHex(merges > 0, true)}{merges}[-]";
        redPoint_go.SetActive(merges > 0);
    }
}
