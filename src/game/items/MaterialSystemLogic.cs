using Lantern;

namespace LogicLibrary;

/// <summary>Making things of other things.</summary>
public partial class MaterialSystemLogic : ModelBase
{
    /// <summary>Material to the count that one synthesis takes.</summary>
    public Dictionary<int, int> materialTypeId_NeedNum = [];

    /// <summary>Way to merge equipment to the grades that it takes: phase x 100 + quality x 10 + stars.</summary>
    public Dictionary<int, List<int>> mergeType_Condition = [];
}
