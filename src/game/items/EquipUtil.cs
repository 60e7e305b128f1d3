using InterMsg;

namespace Lantern;

/// <summary>How things look by their quality, and how far they are strengthened.</summary>
public static partial class EquipUtil
{
    /// <summary>Asked for the stars on a piece; strengthening knows them.</summary>
    public static Func<InterItem, long, InterGhost?, int> HardenLevelOf { get; set; } = (_, _, _) => 0;

    /// <summary>Qualities 1 to 7 have frames of their own, everything else the plain one.</summary>
    public static string QualityFrame(int quality) => "img_wupinlan" + (quality is >= 1 and <= 7 ? quality + 1 : 1);

    public static string GetEffectLabelColor(int quality) => ColorFormatHelper.GetHexColorByQuality(quality, false, false);
}
