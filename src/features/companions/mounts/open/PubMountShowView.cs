using Lantern.Engine;

namespace Lantern;

/// <summary>A mount on a panel: the player's own, or that of somebody he looks at.</summary>
public partial class PubMountShowView : Component
{
    public virtual void Init(PubMountShowParam? param) { }
}

public partial class PubMountShowParam
{
    public Node? parent;
}

public partial class PubViweingMountShowView : Component
{
    public virtual void Init(PubViewMountShowParam? param) { }
}

public partial class PubViewMountShowParam
{
    public Node? parent;
}
