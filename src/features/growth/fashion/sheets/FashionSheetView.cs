using Lantern.Engine;

namespace Lantern;

public sealed partial class FashionSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        lines[0].InitInfo(Global.GetAttributeName(UtilAttriType.Life), "8352", true, "", Pivot.Right, "", "");
        lines[1].InitInfo(Global.GetAttributeName(UtilAttriType.AttackDown), "310", false, "402", Pivot.Right, "", "");
    }
}
