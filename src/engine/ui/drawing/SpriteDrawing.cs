/*
 * Turns a picture into textured quads in a WidgetMesh and keeps no state of its own. Draw chooses
 * by style: slices and bars go through Slice, which takes positions from Cut and matching texture
 * edges from Share; tiles are repeated; other styles become one stretched quad. Sprite calls Draw
 * first and may then let Filling cut the quads that it added.
 */
using System.Numerics;

namespace Lantern.Engine;

/// <summary>Fills a rectangle with a picture in the way that the picture asks for.</summary>
internal static class SpriteDrawing
{
    public static void Draw(WidgetMesh mesh, Picture picture, Rectangle area, PictureStyle style, Flip flip, Colour colour)
    {
        if (picture.Texture is not { } texture || area.IsEmpty) return;
        var tint = (colour * picture.Tint).ToBytes();
        // Uv spans the picture with its Out margin on both sides, so border shares are taken of
        // this size: 32 with a margin of 2 gives 36.
        var full = picture.Size + new Vector2(2 * picture.Out);
        switch (style)
        {
            case PictureStyle.Slice:
                Slice(mesh, texture, picture, area.Grow(picture.Out), full, flip, tint);
                break;
            case PictureStyle.Bar:
                // Borders and margin follow the height: a picture 32 high in a bar 16 high gets
                // 0.5, which keeps its ends in proportion.
                var scale = area.Height / picture.Size.Y;
                Slice(mesh, texture, picture, area.Grow(picture.Out * scale), full, flip, tint, scale);
                break;
            case PictureStyle.Tile:
                Tile(mesh, texture, picture, area, tint);
                break;
            default:
                // The margin stretches with the picture, each axis by itself: 32 by 32 with a
                // margin of 2, shown at 64 by 32, covers 72 by 36.
                var stretch = area.Size / picture.Size;
                var grown = Rectangle.Around(area.Centre, area.Size + 2 * picture.Out * stretch);
                mesh.Add(texture, grown, Flipped(picture.Uv, flip), tint);
                break;
        }
    }

    public static Vector4 Flipped(Vector4 uv, Flip flip)
    {
        if (flip is Flip.Horizontal or Flip.Both) uv = uv with { X = uv.Z, Z = uv.X };
        if (flip is Flip.Vertical or Flip.Both) uv = uv with { Y = uv.W, W = uv.Y };
        return uv;
    }

    /// <summary>Nine pieces, or three where there are no borders above and below.</summary>
    private static void Slice(
        WidgetMesh mesh, Texture texture, Picture picture, Rectangle area, Vector2 full, Flip flip, uint colour, float scale = 1)
    {
        var borders = picture.Borders;
        // Borders belong to sides of the picture, so they change places together with the texture
        // edges.
        if (flip is Flip.Horizontal or Flip.Both) borders = borders with { X = borders.Z, Z = borders.X };
        if (flip is Flip.Vertical or Flip.Both) borders = borders with { Y = borders.W, W = borders.Y };
        Span<float> x = stackalloc float[4], y = stackalloc float[4], u = stackalloc float[4], v = stackalloc float[4];
        Cut(x, area.Left, area.Width, borders.X * scale, borders.Z * scale);
        // Runs downwards, hence the negative height: y[0] is the top, as v[0] is the picture's top
        // edge.
        Cut(y, area.Top, -area.Height, borders.Y * scale, borders.W * scale);
        var uv = Flipped(picture.Uv, flip);
        Share(u, uv.X, uv.Z, borders.X / full.X, borders.Z / full.X);
        Share(v, uv.Y, uv.W, borders.Y / full.Y, borders.W / full.Y);
        for (var row = 0; row < 3; row++)
        {
            if (y[row] <= y[row + 1]) continue;
            for (var column = 0; column < 3; column++)
            {
                if (x[column] >= x[column + 1]) continue;
                var piece = Rectangle.FromEdges(x[column], y[row + 1], x[column + 1], y[row]);
                mesh.Add(texture, piece, new Vector4(u[column], v[row], u[column + 1], v[row + 1]), colour);
            }
        }
    }

    /// <summary>Where the borders end. In a small widget they shrink, so that a little of the middle stays.</summary>
    private static void Cut(Span<float> at, float start, float length, float first, float last)
    {
        var size = MathF.Abs(length);
        var room = size * 0.85f;
        // Borders of 30 and 30 in a length of 40 have room for 34, so each becomes 17 and 6 remain
        // for the middle. Share still uses the full borders, so corners are squeezed, not cropped.
        if (first + last > room && first + last > 0)
        {
            var shrink = room / (first + last);
            first *= shrink;
            last *= shrink;
        }
        var way = MathF.Sign(length);
        at[0] = start;
        at[1] = start + first * way;
        at[2] = start + length - last * way;
        at[3] = start + length;
    }

    /// <summary>
    /// Also works backwards for flipped edges: from 1 to 0 with shares 0.25 and 0.125 gives 1,
    /// 0.75, 0.125, 0.
    /// </summary>
    private static void Share(Span<float> at, float start, float end, float first, float last)
    {
        at[0] = start;
        at[1] = start + (end - start) * first;
        at[2] = end - (end - start) * last;
        at[3] = end;
    }

    private static void Tile(WidgetMesh mesh, Texture texture, Picture picture, Rectangle area, uint colour)
    {
        var uv = picture.Uv;
        // Starts at the upper left and crops the last row and column: a width of 80 with a picture
        // of 32 gives 32, 32 and 16, the last with half the texture's width. The picture's size is
        // the step, so it must be above zero.
        for (var top = area.Top; top > area.Bottom; top -= picture.Size.Y)
        {
            var height = MathF.Min(picture.Size.Y, top - area.Bottom);
            for (var left = area.Left; left < area.Right; left += picture.Size.X)
            {
                var width = MathF.Min(picture.Size.X, area.Right - left);
                var part = uv with
                {
                    Z = uv.X + (uv.Z - uv.X) * width / picture.Size.X,
                    W = uv.Y + (uv.W - uv.Y) * height / picture.Size.Y,
                };
                mesh.Add(texture, new Rectangle(left, top - height, width, height), part, colour);
            }
        }
    }
}
