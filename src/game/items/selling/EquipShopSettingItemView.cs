/*
 * Keeps a category and a level, shows them as one line of text, and on a click sends itself, so
 * that a listener can read both from the row.
 */
using static LogicLibrary.QuickSellLogic;

namespace Lantern;

/// <summary>One choice in the list of a limit of the quick sale.</summary>
public sealed partial class EquipShopSettingItemView : Component
{
    public const string Chosen = "QuickSellLogic_CLICK_SELECT_ITEM";

    /// <summary>The level, quality or stage.</summary>
    public int level;
    public EquipShopCategory category;

    public void Reset() => name_lbl.Text = "";

    public void SetData(EquipShopCategory category, int level)
    {
        (this.category, this.level) = (category, level);
        // For a value outside the enum the fields are set, but the label keeps its text.
        if (!Enum.IsDefined(category)) return;
        // NoLimit is tested before the category, so its text is the same for the four; both
        // quality categories share the last arm.
        name_lbl.Text = level == NoLimit ? Global.GetTip("E_B_S_D_1") : category switch
        {
            EquipShopCategory.Level => Global.GetTip("E_S_S_I_D_1", Global.GetTotalLevelString(level, false)),
            EquipShopCategory.Phase => Global.GetTip("E_B_S_D_2", Global.GetTotalLevelString(level, false)),
            _ => Global.GetTip(
                "E_B_S_D_3", ColorFormatHelper.GetHexColorByQuality(level, false, false) + ColorFormatHelper.GetColorNameByQuality(level)),
        };
    }

    public void BgClick() => MsgDispatch.SendMsg(Chosen, this);
}
