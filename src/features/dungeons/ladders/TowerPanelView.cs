namespace Lantern;

/// <summary>The tower among the dungeons for one.</summary>
public sealed partial class TowerPanelView : Component;
