using Lantern;

namespace LogicLibrary;

/// <summary>Looks that a character owns and wears.</summary>
public partial class FashionSystemPanelLogic : ModelBase
{
    private const int IdsOfAType = 100000;

    /// <summary>Opens a tab of the fashion window at one look; id 0 for its first.</summary>
    public static int GetPartOpenParam(int itemType, int id) => id + itemType * IdsOfAType;
}
