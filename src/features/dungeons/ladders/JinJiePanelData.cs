namespace Lantern;

/// <summary>The dungeons of advancement.</summary>
public sealed partial class JinJiePanelData : Component;
