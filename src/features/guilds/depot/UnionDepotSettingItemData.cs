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
        name_lbl.Text = level == 0 ? NoMark(category) : category switch
        {
            UnionDepotDestroyCategory.RolePhase => Global.GetTip("E_S_D_11311", level),
            UnionDepotDestroyCategory.RoleQuality =>
                ColorFormatHelper.GetHexColorByQuality(level, false, false) + Quality("U_D_S_I_D_11740") + "[-]",
            _ => Quality("U_D_S_P_D_11742"),
        };

        string Quality(string andUp) => ColorFormatHelper.GetColorNameByQuality(level) + Global.GetTip(andUp);
    }

    /// <summary>"None" would read as if nothing were kept.</summary>
    public static string NoMark(UnionDepotDestroyCategory category) =>
        Global.GetTip(category == UnionDepotDestroyCategory.RolePhase ? "A_B_P_L_10569" : "A_B_P_L_10567");

    public void BgClick() => MsgDispatch.SendMsg(CLICK_SELECT_ITEM, this);
}
