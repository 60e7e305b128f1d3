using Lantern.Engine;

namespace Lantern;

/// <summary>Grounds that panels share.</summary>
public partial class PubBgPrefabView : Component
{
    public virtual void Init(PubBgPrefabParam? param) { }
}

public partial class PubBgPrefabParam
{
    public Node? Parent;
}

public partial class PubYYbgPrefabData : Component
{
    public virtual void Init(PubYYbgParam? param) { }
}

public partial class PubYYbgParam
{
    public Node? Parent;
}

/// <summary>Combat power, with what it gained.</summary>
public partial class PubPowerData : Component
{
    public virtual void SetPower(long power, bool show_add) { }
}
