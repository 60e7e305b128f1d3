using Lantern;

namespace LogicLibrary;

/// <summary>Scripts look for it by name.</summary>
public sealed class MatchPanelLogic : ModelBase;
