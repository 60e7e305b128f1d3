using System.Collections;
using Lantern.Engine;

namespace Lantern;

/// <summary>A flash where a blow landed; it goes back to its pool by itself.</summary>
public sealed class EffectInjure : Component
{
    private static readonly Wait Shown = Wait.RealSeconds(2);

    /// <summary>For scripts.</summary>
    public bool isSongShen;

    public void Play() => StartRoutine(GoBack());

    private IEnumerator GoBack()
    {
        yield return Shown;
        PoolManager.Instance().Recycle("InjureEffectPool", Node);
    }
}
