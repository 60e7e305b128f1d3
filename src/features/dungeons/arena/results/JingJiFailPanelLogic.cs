using Lantern;

namespace LogicLibrary;

/// <summary>Scripts look for it by name.</summary>
public sealed class JingJiFailPanelLogic : ModelBase;
