using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// Path finding as the game asks for it: maps are held under numbers, and each keeps its last path, road and hit.
/// Answers of searches are status words with the bits of <see cref="NavStatus"/>.
/// </summary>
public interface INavModule
{
    void SetMessageCallback(Action<string> callback);

    string Hello();

    bool Start();

    void End();

    /// <summary>Reads a navigation file and holds it under the number, in place of what was there.</summary>
    bool LoadMap(int id, string path);

    bool FreeMap(int id);

    uint FindPath(int id, Vector3 start, Vector3 end);

    /// <summary>Makes a road of points from the last path.</summary>
    bool Smooth(int id, float step, float slop);

    uint Raycast(int id, Vector3 from, Vector3 to);

    /// <summary>The cells of the last path.</summary>
    IReadOnlyList<int>? PathCells(int id);

    IReadOnlyList<Vector3>? Road(int id);

    /// <summary>The point itself on the ground, the nearest one close by, or none.</summary>
    Vector3? Nearest(int id, Vector3 point);

    /// <summary>Where the last ray ended.</summary>
    Vector3? Hit(int id);

    Vector3? Origin(int id);

    Vector2? Size(int id);

    /// <summary>The ground itself, for heights and water; none while the map is not there.</summary>
    NavGrid? Grid(int id);
}

public static class NavStatus
{
    public const uint Failure = 1u << 31;
    public const uint Success = 1u << 30;
    public const uint InProgress = 1u << 29;
    public const uint InvalidParameter = 8;
}
