namespace Lantern;

/// <summary>A block for scripts: places for another player's gear and its sets.</summary>
public sealed partial class ViewingPalyerEqView : CustomBehavior;
