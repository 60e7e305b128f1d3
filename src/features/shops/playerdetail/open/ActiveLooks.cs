using fashion;

namespace Lantern;

/// <summary>The looks of another player that he had to activate, by their type.</summary>
public static class ActiveLooks
{
    public static void Add(Dictionary<int, List<FashionInfo>> looks, IEnumerable<ResFashionNode> owned)
    {
        foreach (var node in owned)
        {
            looks.TryAdd(node.nFashionType, []);
            looks[node.nFashionType].AddRange(node.fashionList.Where(look => Global.FashionIsNeedMaterialActive(look.nFashionID)));
        }
    }

    /// <summary>In the order in which pages list them.</summary>
    public static List<FashionInfo> OfType(Dictionary<int, List<FashionInfo>> looks, int type)
    {
        var found = looks.GetValueOrDefault(type) ?? [];
        found.Sort((one, other) => one.nFashionID.CompareTo(other.nFashionID));
        return found;
    }
}
