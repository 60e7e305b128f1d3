using Lantern.Engine;

namespace Lantern;

/// <summary>The player's figure on a panel.</summary>
public partial class PubPlayerShowData : Component
{
    public virtual void Init(PubPlayerShowParam? param) { }
}

public partial class PubPlayerShowParam
{
    public Node? parent;
}
