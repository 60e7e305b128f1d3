using DataLibrary;
using HiddenWeapon;

namespace Lantern;

/// <summary>How the panels of the hidden weapons speak of them, and what their red points say.</summary>
internal static class HiddenWeaponTexts
{
    private const string Asleep = "[87898F]";

    public static HiddenWeaponSystemViewData Data => ModelManager.Instance.Get<HiddenWeaponSystemViewData>();

    public static string Name(HiddenWeaponInfo info, hiddenWeapon_baseDB? row) =>
        $"{Global.GetTip("BaoQiPanel_Tip_25", info.nQualityLv)} {row?._name}";

    public static string ColouredName(HiddenWeaponInfo info, hiddenWeapon_baseDB? row) => Colour(info.nQuality) + Name(info, row);

    /// <summary>Behind its name; nothing before the first.</summary>
    public static string Level(int level) => level > 0 ? $" +{level}" : "";

    public static string Colour(int quality) => ColorFormatHelper.GetHexColorByQuality(quality, false, true);

    public static string SetName(int force) => Global.GetTip($"HW_SuitTypeName_{force}");

    /// <summary>Its hidden powers, a line each. Those that sleep say when they wake.</summary>
    public static IEnumerable<string> Powers(HiddenWeaponInfo info, Func<string, string, string> awake) =>
        from slot in info.superAttrNode
        let wakes = HiddenWeaponRules.Slot(info.nId, slot.nPos)?._active_level ?? 0
        from power in slot.attrNode
        let name = Global.GetDBAttriTypeName(power.key, false)
        let value = Global.GetAttributeNum(power.key, power.value)
        select info.nLevel < wakes ? $"{Asleep}{name} +{value}{Global.GetTip("HWlimit_Tip1", wakes)}[-]" : awake(name, value);

    /// <summary>Lights a red point, or not. Before anything is known of the weapon it stays as it is.</summary>
    public static void ShowRedPoint(Node point, int weapon, int page)
    {
        if (Data.rpDic.GetValueOrDefault(weapon)?.TryGetValue(page, out var lit) == true) point.SetActive(lit);
    }
}
