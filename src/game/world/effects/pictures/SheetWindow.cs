using System.Numerics;

namespace Lantern;

/// <summary>Pictures that lie side by side on one sheet, counted along its rows from the top left.</summary>
public readonly record struct SheetWindow(Vector2 Offset, Vector2 Size)
{
    public static SheetWindow Of(float columns, float rows, int cell)
    {
        int across = Math.Max(1, (int)columns), down = Math.Max(1, (int)rows);
        cell %= across * down;
        var size = new Vector2(1 / columns, 1 / rows);
        return new(new Vector2(cell % across * size.X, 1 - size.Y - cell / across * size.Y), size);
    }

    public void Show(Material material) => material.Values.Set(Card.Window, new Vector4(Size, Offset.X, Offset.Y));
}
