using Lantern.Engine;

namespace Lantern;

/// <summary>What shows rewards and attributes inside other panels.</summary>
public sealed partial class RewardsSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        awards.SetData("1201;5|1132;3|1201;2|20001;1", null);
        results.ShowResuilt("-1200#Wolf Fang_3;;Iron_12;Jade_1;Herbs_40");
        rewards[0].AutoSetData(1201, "25000");
        pair.InitData(new CommonAttrData(1, 12400), new CommonAttrData(5, 320), true);
        one.SetInfo("1;12400", 0);
    }
}
