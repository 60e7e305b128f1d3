using Lantern;

namespace DataLibrary;

/// <summary>What the player knows of his mount.</summary>
public partial class MountBasePanelViewData : ModelBase
{
    /// <summary>None until the server has told.</summary>
    public Mount.S_C_MountData? mountInfo;
}
