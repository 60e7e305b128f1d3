namespace Lantern;

/// <summary>
/// Shares the screen among plates and bubbles, so that what matters can be read: the more important one stays, of equals the nearer
/// one, and a name that it covers shines through faintly. A bubble does not: it would smear the names below.
/// </summary>
public sealed class HeadCrowd : Component
{
    /// <summary>Who is seen keeps his place against somebody this many metres nearer, or two who walk abreast would flicker.</summary>
    private const float Seniority = 1.5f;

    /// <summary>Who is seen may touch another by this much, and who isn't needs as much air.</summary>
    private const float Play = 2;

    private const int HighestPile = 6;

    /// <summary>How far the player's own name comes down from what lies over it. Lower it would cover his face.</summary>
    private const float Deepest = 48;

    private const float Faint = 1f / 3;

    private readonly List<OverHead> heads = [];
    private readonly List<Rectangle> taken = [];

    /// <param name="heads">Gets sorted.</param>
    /// <param name="taken">What lies over them all; grows by those who have found room.</param>
    public static void Share(List<OverHead> heads, List<Rectangle> taken)
    {
        heads.Sort(static (one, other) => one.Rank != other.Rank ? one.Rank - other.Rank : Claim(one).CompareTo(Claim(other)));
        var parts = taken.Count;
        foreach (var head in heads)
        {
            if (head.Rank == HeadRank.Own) Duck(head, taken, parts);
            head.HasRoom = !head.Box.IsEmpty && (head.Rank == HeadRank.Thing ? PileUp(head, taken) : InTheWay(head, taken) is null);
            head.Strength = StrengthOf(head, taken, parts);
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

    private static float StrengthOf(OverHead head, List<Rectangle> taken, int parts)
    {
        if (head.HasRoom) return 1;
        var hidden = head.Box.IsEmpty || InTheWay(head, taken, parts) is not null;
        return hidden || head.Rank == HeadRank.Bubble ? 0 : Faint;
    }

    private static bool PileUp(OverHead head, List<Rectangle> taken)
    {
        head.Lift = 0;
        for (var height = 0; height < HighestPile && head.Lift <= HighestPile * head.Shape.Height; height++)
        {
            if (InTheWay(head, taken) is not { } other) return true;
            head.Lift += other.Top - head.Box.Bottom + (head.HasRoom ? 0 : 2 * Play);
        }
        head.Lift = 0;
        return false;
    }

    /// <summary>A rider's name reaches up to the icons.</summary>
    private static void Duck(OverHead head, List<Rectangle> taken, int parts)
    {
        head.Lift = 0;
        while (InTheWay(head, taken, parts) is { } part)
        {
            head.Lift -= head.Box.Top - part.Bottom + (head.HasRoom ? 0 : 2 * Play);
            if (head.Lift >= -Deepest) continue;
            head.Lift = 0;
            return;
        }
    }

    /// <param name="first">How many of them count.</param>
    private static Rectangle? InTheWay(OverHead head, List<Rectangle> taken, int first = int.MaxValue)
    {
        var box = head.Box.Grow(head.HasRoom ? -Play : Play);
        for (var i = 0; i < taken.Count && i < first; i++)
        {
            if (taken[i].Overlaps(box)) return taken[i];
        }
        return null;
    }
}
