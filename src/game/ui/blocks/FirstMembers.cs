using Lantern.Engine;

namespace Lantern;

/// <summary>Combat power, with what it gained.</summary>
public partial class PubPowerData : Component
{
    public virtual void SetPower(long power, bool show_add) { }
}
