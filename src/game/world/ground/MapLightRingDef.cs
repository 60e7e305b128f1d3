using System.Numerics;

namespace Lantern;

/// <summary>For scripts: a ring of light on a map, and where they have put it.</summary>
public sealed class MapLightRingDef(int nkey, MapLightRingDB jd)
{
    public int key { get; } = nkey;

    public MapLightRingDB DB { get; } = jd;

    public Vector2 GetPos { get; set; }

    public Vector2 GetScale { get; set; }
}
