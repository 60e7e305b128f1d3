using DataLibrary;

namespace Lantern;

/// <summary>What the souls of one suit give, the more of them are signed onto the player's equipment.</summary>
/// <param name="signed">Another player's, in place of his.</param>
public sealed class SignatureSuit(int suitId, Dictionary<int, EquipSystem.EquipSignatureNode>? signed = null)
{
    private readonly EquipSignatureSuitDB[] steps =
        [.. JsonDB.EquipSignatureSuitDBDict.Values.Where(row => row._suitId == suitId).OrderBy(row => row._num)];
    private readonly int worn = (signed ?? Signed).Values.Count(node => JsonDB.Get_EquipSignatureDB(node.nSoulId)?._suitId == suitId);

    /// <summary>By the place where they are worn.</summary>
    public static Dictionary<int, EquipSystem.EquipSignatureNode> Signed =>
        ModelManager.Instance.Get<EquipUpgradeViewData>().signatureNodeDic;

    public string Title => $"{steps.FirstOrDefault(step => step._suitName.Length > 0)?._suitName} ({worn}/{steps.LastOrDefault()?._num})";

    /// <summary>Of each step its first attribute.</summary>
    public List<TipLine> Lines =>
    [
        .. from step in steps
           from line in TipLine.Of(TipLine.Attributes(step._attr.Take(step._attr is [{ _key: 2 }, { _key: 3 }, ..] ? 2 : 1)))
           select (line with { Name = Global.GetTip("P&E_S_P&9", step._num) + line.Name })
               .In(worn >= step._num ? TipParts.Good : TipParts.Unreached),
    ];
}
