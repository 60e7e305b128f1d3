using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

public sealed partial class FashionSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        lines[0].InitInfo(Global.GetAttributeName(UtilAttriType.Life), "8352", true, "", Pivot.Right, "", "");
        lines[1].InitInfo(Global.GetAttributeName(UtilAttriType.AttackDown), "310", false, "402", Pivot.Right, "", "");
        FashionSystemPanelLogic.InitRightAttrItem(2001, 2, gain_grid, gain_pref, 1);
        (office.name_lbl.Text, office.guanZhiIcon_spr.SpriteName) = ("Marshal", "medal-1");
    }
}
