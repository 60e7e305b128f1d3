namespace Lantern.Engine;

/// <summary>
/// For a cross, or a harmless button that goes with its row: what lies there next is put away by the next quick click.
/// </summary>
public sealed class ClosesInTurn : Component, ITouched
{
    bool ITouched.TakesEachClick => true;
}
