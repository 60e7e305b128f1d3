using DataLibrary;

namespace Lantern;

/// <summary>One of the values of a cape that can be trained.</summary>
public sealed partial class EquipCapeTrainAttrItemView : TrainedValueView
{
    protected override string ChosenEvent => EquipUpgradeViewData.SelectCapeCultureAttrItem;

    public void InitData(int pos_id, int level, int max_lv)
    {
        var row = JsonDB.Get_EquipCapeCultureDB(InterItemDef.GetCapeCulturelDBId(pos_id, level));
        Show(pos_id, level, max_lv, row?._attr_1, row?._consume);
    }
}
