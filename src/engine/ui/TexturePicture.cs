using System.Numerics;

namespace Lantern.Engine;

/// <summary>A texture of its own, without an atlas.</summary>
public sealed class TexturePicture : Widget
{
    [Copied] private Texture? mainTexture;
    [Copied] private Vector4 uv = new(0, 0, 1, 1);
    [Copied] private float fillAmount = 1;
    [Copied] private FillDirection fillDirection;
    [Copied] private Flip flip;

    /// <summary>None draws nothing.</summary>
    public Texture? MainTexture
    {
        get => mainTexture;
        set => Set(ref mainTexture, value);
    }

    /// <summary>The part that is shown: left, top, right, bottom, each 0 to 1.</summary>
    public Vector4 Uv
    {
        get => uv;
        set => Set(ref uv, value);
    }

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

    internal override void Draw(WidgetMesh mesh)
    {
        if (mainTexture is null) return;
        var part = mainTexture.BottomUp ? uv with { Y = 1 - uv.Y, W = 1 - uv.W } : uv;
        mesh.Add(mainTexture, Area, SpriteDrawing.Flipped(part, flip), Colour.ToBytes());
        Filling.Apply(mesh, Area, fillDirection, fillAmount);
    }

    /// <summary>One point of the texture to the unit.</summary>
    public override void MakePixelPerfect()
    {
        if (mainTexture is null) return;
        Width = mainTexture.Width;
        Height = mainTexture.Height;
    }
}
