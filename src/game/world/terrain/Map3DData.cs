using System.Numerics;

namespace Lantern;

/// <summary>What the scene of a map says of itself. The client asks for its size and whether it has water; the rest is for tools.</summary>
public sealed class Map3DData : Component
{
    public Vector3 _excursionPos;
    public Vector3 _leftPos;
    public string? _mapName;
    public int _widthNum;
    public int _heightNum;
    public int _width;
    public int _height;
    public float _smallRatio = 1;
    public int _captureRatio = 6;
    public int _smallMapWidth = 512;
    public int _smallMapHeight = 512;
    public int _widthAddNum;
    public int _heightAddNum;
    public int map3DCheckHeight = 10000;
    public bool useMapHeightGrid;
    public int[]? mapHeightMesh;
    public int mapHeightMeshWidth;
    public int mapHeightMeshHeight;
    public bool useMapHeightMeshCollider;
}
