using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>Prizes come in one after the other.</summary>
public static class PrizePop
{
    public const float Beat = 0.15f;

    private const float Before = 0.5f, Seconds = 0.2f, Scale = 1.5f;

    public static IEnumerator Play(IReadOnlyList<Node> cells)
    {
        foreach (var cell in cells) cell.LocalScale = Vector3.Zero;
        yield return Wait.Seconds(Before);
        foreach (var cell in cells)
        {
            cell.LocalScale = new Vector3(Scale);
            Motion.Scale(cell, Vector3.One, Seconds);
            yield return Wait.Seconds(Beat);
        }
    }
}
