using Lantern;

namespace LogicLibrary;

/// <summary>For scripts: the view of the page does everything itself.</summary>
public sealed class HuoDongCtrlLogic : ModelBase;
