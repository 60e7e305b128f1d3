using Lantern.Engine;

namespace Lantern;

/// <summary>The cell that every feature shows items in.</summary>
public partial class PubItemView : Component
{
    public virtual void Create(UtilItemParam param) => Node.SetParent(param.mParent);
}

public partial class UtilItemParam
{
    public Node? mParent;
    public int mTypeID;
}

public static partial class QuickSellLogic
{
    /// <summary>Qualities that are sold with one press.</summary>
    public static readonly Dictionary<int, int> Chosen = [];

    public static void Reset()
    {
        for (var quality = 1; quality <= 4; quality++) Chosen[quality] = -1;
    }
}
