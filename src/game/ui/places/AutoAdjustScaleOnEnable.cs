namespace Lantern;

/// <summary>Keeps its size on the screen when the camera of the interface draws back.</summary>
public sealed class AutoAdjustScaleOnEnable : Component
{
    public void AdjustScreen() => Node.LocalScale = new(DisplayMap.UICameraSize);

    protected override void OnEnable() => AdjustScreen();
}

/// <summary>Sizes of icons, their frames and effects.</summary>
public static class UISize
{
    public const int ICON_SIZE = 62;
    public const int ICON_BG_SIZE = 68;
    public const int ICON_EFFECT_SIZE = 80;
    public const int HEADICON_SIZE = 62;
    public const int HEADICON_BG_SIZE = 80;
}
