namespace Lantern.Engine;

/// <summary>For a cross: windows that lie over each other are put away by one quick click after the other.</summary>
public sealed class ClosesInTurn : Component, ITouched
{
    bool ITouched.TakesEachClick => true;
}
