using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>A flash where a blow landed; it goes back to its pool by itself.</summary>
public sealed class EffectInjure : Component
{
    private const string Pool = "InjureEffectPool";
    private const float Skin = 0.6f;
    private const float Lower = 0.2f;

    private static readonly Wait Shown = Wait.RealSeconds(2);

    /// <summary>For scripts.</summary>
    public bool isSongShen;

    /// <summary>On whoever was struck, on the side from which the blow came.</summary>
    public static void Show(Player3D struck, Player3D? attacker)
    {
        if (PoolManager.Instance().Spawn(Pool) is not { } star) return;
        var place = struck.Node.Position;
        var way = attacker ? attacker.Node.Position - place : default;
        star.Position = place + way * (Skin / MathF.Max(Skin, way.Length())) - Vector3.UnitY * Lower;
        star.Get<EffectInjure>().OrNull()?.Play();
    }

    public void Play() => StartRoutine(GoBack());

    private IEnumerator GoBack()
    {
        yield return Shown;
        PoolManager.Instance().Recycle(Pool, Node);
    }
}
