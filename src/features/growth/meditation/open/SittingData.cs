using Lantern.Engine;

namespace Lantern;

/// <summary>Sitting down to meditate.</summary>
public partial class SittingData : Component
{
    public static SittingData? Instance;

    /// <summary>Where the map allows it; says why not when asked to.</summary>
    public virtual void GoSitting(bool needAlert) { }

    /// <summary>Gets up again.</summary>
    public virtual void CanelSitting() { }
}
