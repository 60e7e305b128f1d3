using Lantern;

namespace LogicLibrary;

/// <summary>Texts that fly across the screen.</summary>
public partial class BarrageLogic : ModelBase
{
    /// <param name="kind">0 plain, 1 coloured.</param>
    public void UpdateBarrageData(int kind, string text) { }
}
