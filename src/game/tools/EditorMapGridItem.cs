using System.Numerics;

namespace Lantern;

/// <summary>A cell in the view of a map's grid.</summary>
public sealed class EditorMapGridItem : Component
{
    private const int Blocked = -32768;

    public Colour redMaterial = new(1, 0, 0);
    public Colour greedMaterial = new(0, 1, 0);

    /// <summary>What shows the cell; takes the colour.</summary>
    public Widget? meshRenderer;

    public int gridState;
    public int gridHeight;
    public int gridIndex;
    public int gridx;
    public int gridy;

    /// <summary>Where the cell looks.</summary>
    public Vector3 planeVector;

    public void SetMaterial(int colorIndex)
    {
        planeVector = Node.Forward;
        if (meshRenderer) meshRenderer.Colour = colorIndex == Blocked ? redMaterial : greedMaterial;
    }

    public void SetGridState(int state) => gridState = state;

    public void SetGridXY(int x, int y) => (gridx, gridy) = (x, y);

    public void SetIndex(int index) => gridIndex = index;
}
