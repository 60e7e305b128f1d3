using System.Numerics;

namespace Lantern.Engine;

public enum EffectPicture
{
    Glow, Ball, Ring, Wave, Spark, Star,
    Burst, Petal, Smoke, Slash, Whirl, Crack,
    Rune, Swirl, Sword, Lightning, Leaf, Snow,
    Flame, Beam, Lotus, Claws, Chain, Bird,
}

/// <summary>
/// The pictures of all particles on one texture, painted by formulas; the program brings them along. They hold only how much
/// light is where; colour comes from the particle, and the brightest parts turn white in the shader.
/// </summary>
public static class EffectSheet
{
    public const string BuiltIn = "Effects/Sheet";

    public const int Columns = 6;
    public const int Rows = 4;
    private const int Cell = 256;

    /// <summary>Neighbours must not shine in.</summary>
    private const float Margin = 2f / Cell;

    private static IDevice? owner;
    private static Texture? texture;

    public static Texture Texture
    {
        get
        {
            if (texture is not null && ReferenceEquals(owner, Graphics.Device)) return texture;
            owner = Graphics.Device;
            var pixels = Resources.Has(BuiltIn) ? Resources.Load<byte[]>(BuiltIn)! : Paint();
            const TextureUse use = TextureUse.Smooth | TextureUse.SmallerCopies;
            return texture = owner.CreateTexture(Columns * Cell, Rows * Cell, PixelKind.Alpha, pixels, use);
        }
    }

    public static (float Left, float Top, float Right, float Bottom) PlaceOf(EffectPicture picture)
    {
        float column = (int)picture % Columns, row = (int)picture / Columns;
        return ((column + Margin) / Columns, (row + Margin) / Rows, (column + 1 - Margin) / Columns, (row + 1 - Margin) / Rows);
    }

    /// <summary>Full light, for surfaces that bring their own shape.</summary>
    public static Vector2 MiddleOf(EffectPicture picture)
    {
        var (left, top, right, bottom) = PlaceOf(picture);
        return new Vector2((left + right) / 2, (top + bottom) / 2);
    }

    /// <summary>Takes more than a second.</summary>
    public static byte[] Paint()
    {
        var pixels = new byte[Columns * Cell * Rows * Cell];
        Parallel.For(0, Columns * Rows, cell =>
        {
            var paint = EffectPictures.Painter((EffectPicture)cell);
            for (var y = 0; y < Cell; y++)
            {
                var start = ((cell / Columns * Cell + y) * Columns + cell % Columns) * Cell;
                for (var x = 0; x < Cell; x++)
                {
                    // A little larger than the cell, so that nothing touches its border.
                    var light = paint(((x + 0.5f) / Cell * 2 - 1) * 1.04f, (1 - (y + 0.5f) / Cell * 2) * 1.04f);
                    pixels[start + x] = (byte)(Math.Clamp(light, 0, 1) * 255 + 0.5f);
                }
            }
        });
        return pixels;
    }
}
