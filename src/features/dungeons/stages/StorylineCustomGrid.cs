using System.Numerics;

namespace Lantern;

/// <summary>Beside a grid that stands outside its frame: its rows glide in from the right, one after the other.</summary>
public sealed class StorylineCustomGrid : Component
{
    private const float Pause = 0.2f, Seconds = 0.5f;

    private static readonly Vector3 Way = new(-1000, 0, 0);

    public void CustomReposition()
    {
        var grid = Node.Need<Grid>();
        grid.Reposition();
        ResetPosition(grid.GetChildList());
    }

    /// <summary>Those without a position tween are there at once.</summary>
    public void ResetPosition(List<Node> children)
    {
        foreach (var (i, child) in children.Index())
        {
            var place = child.LocalPosition;
            if (child.Get<TweenPosition>() is not { } tween)
            {
                child.LocalPosition = place + Way;
                continue;
            }
            (tween.From, tween.To, tween.Delay, tween.Duration) = (place, place + Way, i * Pause, Seconds);
            tween.PlayForward();
            tween.ResetToBeginning();
        }
    }
}
