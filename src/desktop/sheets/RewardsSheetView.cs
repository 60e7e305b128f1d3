using Lantern.Engine;

namespace Lantern;

/// <summary>Small windows of rewards inside other panels.</summary>
public sealed partial class RewardsSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        awards.SetData("1201;5|1132;3|1201;2|20001;1", null);
        results.ShowResuilt("-1200#Wolf Fang_3;;Iron_12;Jade_1;Herbs_40");
    }
}
