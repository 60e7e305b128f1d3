using Lantern;

namespace DataLibrary;

/// <summary>What was done to the places where equipment is worn; it stays there when the piece is changed.</summary>
public partial class EquipUpgradeViewData : ModelBase
{
    public readonly Dictionary<int, EquipSystem.HardenDataNode> hardenNodeDic = [];
    public readonly Dictionary<int, EquipSystem.EquipSignatureNode> signatureNodeDic = [];

    /// <summary>By place and function: whether it has something to do there.</summary>
    public readonly Dictionary<int, Dictionary<int, bool>> equipRpDic = [];
}
