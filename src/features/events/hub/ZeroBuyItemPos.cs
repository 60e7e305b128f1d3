using System.Numerics;

namespace Lantern;

/// <summary>Where the things of a free offer stand on its painting.</summary>
public sealed class ZeroBuyItemPos
{
    public int actId;
    public Vector3 Pos;
}
