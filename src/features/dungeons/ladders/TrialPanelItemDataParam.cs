using LogicLibrary;

namespace Lantern;

/// <summary>What a floor of the trial is filled with.</summary>
/// <param name="curLayer">The highest floor that he has won.</param>
public sealed record TrialPanelItemDataParam(copy_common_configDB config, int curLayer, ExperiencePanelLogic experiencePanelLogic);
