using System.Numerics;

namespace Lantern;

/// <summary>
/// Where places of a map lie on its picture. Places on a picture count from its upper left corner, x to the right and y upwards,
/// so all of them have y below 0.
/// </summary>
/// <param name="Ground">What the picture shows of the world, x and z.</param>
/// <param name="Margin">What it shows beside that on each side.</param>
public readonly record struct MapScale(Vector2 Ground, Vector2 Margin)
{
    /// <summary>None for a map that has no picture.</summary>
    public static MapScale? Of(string map)
    {
        if (JsonDB.Get_mapinfoDB(map) is not { } row || JsonDB.Get_MapZomraSizeDB(row._ostraname) is not { } size) return null;
        var ground = new Vector2(size._size._key, size._size._value);
        if (ground.X <= 0 || ground.Y <= 0) return null;
        return new MapScale(ground, new(size._addsize._key, size._addsize._value));
    }

    /// <param name="picture">Width and height.</param>
    public Vector2 ToPicture(Vector2 picture, float x, float z) =>
        (new Vector2(x, z) + Margin) * Share(picture) - new Vector2(0, picture.Y);

    public Vector2 ToMap(Vector2 picture, Vector2 place) => (place + new Vector2(0, picture.Y)) / Share(picture) - Margin;

    private Vector2 Share(Vector2 picture) => picture / (Ground + Margin * 2);
}
