using Lantern.Engine;

namespace Lantern;

/// <summary>
/// Shares the screen among plates and bubbles, so that none is read through another: the more important one stays, of equals the
/// nearer one.
/// </summary>
public sealed class HeadCrowd : Component
{
    /// <summary>Who is seen keeps his place against somebody this many metres nearer, or two who walk abreast would flicker.</summary>
    private const float Seniority = 1.5f;

    /// <summary>Who is seen may touch another by this much, and who isn't needs as much air.</summary>
    private const float Play = 2;

    private const int HighestPile = 6;

    private readonly List<OverHead> heads = [];
    private readonly List<Rectangle> taken = [];

    /// <param name="heads">Gets sorted.</param>
    /// <param name="taken">What nobody may cover; grows.</param>
    public static void Share(List<OverHead> heads, List<Rectangle> taken)
    {
        heads.Sort(static (one, other) => one.Rank != other.Rank ? one.Rank - other.Rank : Claim(one).CompareTo(Claim(other)));
        foreach (var head in heads)
        {
            head.HasRoom = !head.Box.IsEmpty && (head.Rank == HeadRank.Thing ? PileUp(head, taken) : InTheWay(head, taken) is null);
            if (head.HasRoom) taken.Add(head.Box);
        }
    }

    protected override void OnLateUpdate()
    {
        heads.Clear();
        taken.Clear();
        foreach (var plate in SceneUIManager.sceneObjHeadNames.Values) heads.Add(plate.Place);
        foreach (var bubble in SceneUIManager.sceneNpcHeadsTalk.Values) heads.Add(bubble.Place);
        foreach (var words in KeepClear.All) taken.Add(words.Box);
        Share(heads, taken);
    }

    private static float Claim(OverHead head) => head.Distance - (head.HasRoom ? Seniority : 0);

    private static bool PileUp(OverHead head, List<Rectangle> taken)
    {
        head.Lift = 0;
        for (var height = 0; height < HighestPile && head.Lift <= HighestPile * head.Shape.Height; height++)
        {
            if (InTheWay(head, taken) is not { } other) return true;
            head.Lift += other.Top - head.Box.Bottom + (head.HasRoom ? 0 : 2 * Play);
        }
        return false;
    }

    private static Rectangle? InTheWay(OverHead head, List<Rectangle> taken)
    {
        var box = head.Box.Grow(head.HasRoom ? -Play : Play);
        foreach (var other in taken)
        {
            if (other.Overlaps(box)) return other;
        }
        return null;
    }
}
