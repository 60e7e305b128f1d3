using Lantern;

namespace LogicLibrary;

/// <summary>Flowers that players give each other.</summary>
public partial class FlowerSystemPanelLogic : ModelBase
{
    public void OnFlowerResult(string text) { }
}
