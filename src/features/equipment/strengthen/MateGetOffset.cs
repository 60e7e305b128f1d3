namespace Lantern;

/// <summary>Lets the one effect of a new level flash as a star, a moon or a sun: its first part takes another picture.</summary>
public sealed class MateGetOffset : Component
{
    private static readonly EffectPicture[] Pictures = [EffectPicture.Star, EffectPicture.Ring, EffectPicture.Burst];

    public void SetEffect(int index)
    {
        if (Node.GetBelow<ParticleSystem>() is { } flash) flash.Picture = Pictures[index];
    }
}
