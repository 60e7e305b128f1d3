namespace Lantern;

/// <summary>For scripts that put things of their own on the picture.</summary>
public sealed partial class NpcMapPanelView
{
    public Node? mMyPoint;
    public float scale = 1;
    public int captureRatio = 1;
    public int smallMapAddWidth;
    public int smallMapAddHeight;

    public void GetMyPoint(object? point) => mMyPoint = point as Node;

    /// <summary>Reads how the picture of the player's map was taken.</summary>
    public void SetMapCenter()
    {
        if (JsonDB.Get_mapinfoDB(Here) is not { _littlemap_output: var taken } map) return;
        scale = MathF.Max(map._littlemap_scale, 1);
        (captureRatio, smallMapAddWidth, smallMapAddHeight) = ((int)taken.X, (int)taken.Y, (int)taken.Z);
    }

    public float GetOffsetX() => scale * smallMapAddWidth * captureRatio / 2;

    public float GetOffsetY() => -scale * smallMapAddHeight * captureRatio / 2;
}
