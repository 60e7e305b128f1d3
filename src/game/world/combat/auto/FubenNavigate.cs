using System.Numerics;

namespace Lantern;

/// <summary>How far he has come on a dungeon's road from one group of monsters to the next.</summary>
public sealed class FubenNavigate
{
    private const int Entrances = 5;

    /// <summary>The next point of the road.</summary>
    public int navigateIndex;

    /// <summary>This map has such a road.</summary>
    public bool isInFuben;
    public bool movingToDes;
    public Vector2 desPos;

    /// <summary>Begins at one of the first points, so that not all players go the same way.</summary>
    public void NeedNavigate()
    {
        isInFuben = true;
        movingToDes = false;
        navigateIndex = Chance.Source.Next(100) % Entrances;
    }

    public void NoNavigate() => isInFuben = false;
}
