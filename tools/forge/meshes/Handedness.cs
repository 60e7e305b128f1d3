using System.Numerics;

namespace Lantern.Forge;

/// <summary>Recipes are right-handed, the game's world is left-handed: everything that leaves the forge is mirrored at x = 0.</summary>
public static class Handedness
{
    public static Vector3 Mirror(Vector3 place) => place with { X = -place.X };

    public static Quaternion Mirror(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);
}
