namespace Lantern;

/// <summary>The arena in which generals fight for flags.</summary>
public static partial class ZhanJiangDuoQiPanelLogic
{
    /// <summary>It is about to begin, and the main screen shall count down.</summary>
    public static bool showCutDownTimeIs;
}
