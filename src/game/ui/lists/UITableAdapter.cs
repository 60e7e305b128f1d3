using System.Numerics;

namespace Lantern;

/// <summary>Lets the rows of the table beside it slide out to their places, and back.</summary>
public sealed class UITableAdapter : Component
{
    private const float SlideTime = 0.3f;

    private Table Table => Node.Need<Table>();

    public void Reposition() => Table.Reposition();

    /// <summary>All rows slide out from the first place.</summary>
    public void CustomReposition()
    {
        Reposition();
        foreach (var row in Table.GetChildList())
        {
            var place = row.LocalPosition;
            row.LocalPosition = Vector3.Zero;
            TweenPosition.Begin(row, SlideTime, place);
        }
    }

    public void ResetZero()
    {
        foreach (var row in Table.GetChildList()) TweenPosition.Begin(row, SlideTime, Vector3.Zero);
    }
}
