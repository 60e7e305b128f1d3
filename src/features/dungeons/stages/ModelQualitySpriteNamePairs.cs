namespace Lantern;

/// <summary>The mark of a stage whose model has that quality.</summary>
public sealed class ModelQualitySpriteNamePairs
{
    public int quality;
    public string? qualitySpriteName;
}
