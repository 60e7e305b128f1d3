namespace Lantern;

/// <summary>For scripts.</summary>
public sealed partial class DianFengTimeData : Component;
