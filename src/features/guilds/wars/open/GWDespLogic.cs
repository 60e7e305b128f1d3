using Lantern;

namespace LogicLibrary;

public sealed partial class GWDespLogic : ModelBase
{
    /// <summary>The rules of the war open when one comes to it, until he ticks that away.</summary>
    public bool isPopWindow = true;
}
