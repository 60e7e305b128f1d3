namespace Lantern;

/// <summary>A card for attributes now and at the next level; whoever shows it fills it. Its layout is <c>role-tip</c>.</summary>
public sealed partial class roleInfoTipView : Component;
