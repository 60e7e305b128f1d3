using Lantern.Engine;
using static LogicLibrary.UnionSystemLogic;

namespace Lantern;

/// <summary>What one of the marks can be set to; 0 is none.</summary>
public sealed partial class UnionDepotSettingItemData : Component
{
    public UnionDepotDestroyCategory category;
    public int level;

    public void SetData(UnionDepotDestroyCategory category, int level)
    {
        (this.category, this.level) = (category, level);
        name_lbl.Text = level == 0 ? Global.GetTip("F_Z_S_P_3") : category switch
        {
            UnionDepotDestroyCategory.RolePhase => Global.GetTip("E_S_D_11311", level),
            UnionDepotDestroyCategory.RoleQuality => ColorFormatHelper.GetHexColorByQuality(level, false, false) + ColorFormatHelper.GetColorNameByQuality(level) + Global.GetTip("U_D_S_I_D_11740") + "[-]",
            _ => ColorFormatHelper.GetColorNameByQuality(level) + Global.GetTip("U_D_S_P_D_11742"),
        };
    }

    public void BgClick() => MsgDispatch.SendMsg(CLICK_SELECT_ITEM, this);
}
