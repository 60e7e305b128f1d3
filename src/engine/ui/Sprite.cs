namespace Lantern.Engine;

/// <summary>A picture from an atlas.</summary>
public sealed class Sprite : Widget
{
    [Copied] private SpriteAtlas? atlas = SpriteAtlas.Common;
    [Copied] private string? spriteName;
    [Copied] private float fillAmount = 1;
    [Copied] private FillDirection fillDirection;
    [Copied] private Flip flip;
    [Copied] private PictureStyle? style;

    public SpriteAtlas? Atlas
    {
        get => atlas;
        set => Set(ref atlas, value);
    }

    public string? SpriteName
    {
        get => spriteName;
        set => Set(ref spriteName, value);
    }

    /// <summary>Share that is shown, 0 to 1.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set => Set(ref fillAmount, Math.Clamp(value, 0, 1));
    }

    public FillDirection FillDirection
    {
        get => fillDirection;
        set => Set(ref fillDirection, value);
    }

    public Flip Flip
    {
        get => flip;
        set => Set(ref flip, value);
    }

    /// <summary>How the picture fills the widget; none: as the picture itself says.</summary>
    public PictureStyle? Style
    {
        get => style;
        set => Set(ref style, value);
    }

    public Picture? Picture => atlas?.Find(spriteName);

    internal override float ChooseDetail(float scale, bool scaling) => SpriteAtlas.Version;

    internal override void Draw(WidgetMesh mesh)
    {
        if (Picture is not { } picture || fillAmount <= 0) return;
        var area = Area;
        var kind = style ?? picture.Style;
        var whole = fillAmount >= 1;
        if (kind == PictureStyle.Bar && fillDirection <= FillDirection.Right)
        {
            // Its round ends stay round: a bar gets shorter, and never shorter than it is high.
            var width = MathF.Max(MathF.Min(area.Height, area.Width), area.Width * fillAmount);
            var left = fillDirection == FillDirection.Left ? area.Left : area.Right - width;
            area = area with { Left = left, Width = width };
            whole = true;
        }
        SpriteDrawing.Draw(mesh, picture, area, kind, flip, Colour);
        if (!whole) Filling.Apply(mesh, area, fillDirection, fillAmount);
    }

    /// <summary>Takes the picture for what is chosen, whose name ends in "-on", or goes back to the plain one.</summary>
    public void ShowChosen(bool on)
    {
        if (spriteName is null) return;
        var plain = spriteName.EndsWith("-on", StringComparison.Ordinal) ? spriteName[..^3] : spriteName;
        if (!on) SpriteName = plain;
        else if (atlas?.Has(plain + "-on") == true) SpriteName = plain + "-on";
    }

    public override void MakePixelPerfect()
    {
        if (Picture is not { } picture) return;
        Width = (int)MathF.Round(picture.Size.X);
        Height = (int)MathF.Round(picture.Size.Y);
    }
}

/// <summary>The side from which a filled picture grows.</summary>
public enum FillDirection
{
    Left,
    Right,
    Bottom,
    Top,
    /// <summary>Clockwise from the top.</summary>
    Clock,
    CounterClock,
}

public enum Flip
{
    None,
    Horizontal,
    Vertical,
    Both,
}
