namespace Lantern;

/// <summary>How things look by their quality.</summary>
public static partial class EquipUtil
{
    /// <summary>Qualities 1 to 7 have frames of their own, everything else the plain one.</summary>
    public static string QualityFrame(int quality) => "img_wupinlan" + (quality is >= 1 and <= 7 ? quality + 1 : 1);

    public static string GetEffectLabelColor(int quality) => ColorFormatHelper.GetHexColorByQuality(quality, false, false);

    public static int GetEffectLabelColorInt(int quality) => SceneNameColour.Read(Global.GetGlobalConfig("ITEM_NAME_COLOR_" + quality));
}
