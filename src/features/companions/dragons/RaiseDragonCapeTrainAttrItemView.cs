using DataLibrary;

namespace Lantern;

/// <summary>One of the values of a dragon that are trained.</summary>
public sealed partial class RaiseDragonCapeTrainAttrItemView : TrainedValueView
{
    protected override string ChosenEvent => RaiseDragonViewData.SelectRaiseDragonCultureAttrItem;

    public void InitData(int pos_id, int level, int max_lv, bool _show)
    {
        var row = DragonRules.Column(pos_id, level);
        Show(pos_id, level, max_lv, row?._attr_1, row?._consume, _show);
    }
}
