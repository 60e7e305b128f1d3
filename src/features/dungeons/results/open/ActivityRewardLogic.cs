using Lantern;

namespace LogicLibrary;

/// <summary>For scripts: the view of the panel does everything itself.</summary>
public sealed class ActivityRewardLogic : ModelBase;
