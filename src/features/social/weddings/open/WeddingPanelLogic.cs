using Lantern;

namespace LogicLibrary;

/// <summary>The party of a wedding.</summary>
public partial class WeddingPanelLogic : ModelBase
{
    /// <summary>Coloured words are asked about before they are paid.</summary>
    public bool isPopWindow = true;
}
