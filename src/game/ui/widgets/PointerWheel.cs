using System.Numerics;

namespace Lantern;

/// <summary>
/// The pointer of a prize wheel: <c>PointerWheel.On(arrow, PointerWheel.Sectors(8)).Spin(won, ShowPrize)</c> turns it some rounds and
/// on to the sector that was won, counted from 0. Angles are those of the node: 0 is its rest, and they grow against the clock.
/// </summary>
public sealed class PointerWheel : Component
{
    private const float Round = 360;

    private Motion? motion;

    /// <summary>Where the pointer stops for each sector.</summary>
    public IReadOnlyList<float> Stops { get; set; } = [];

    /// <summary>Full rounds before the last one.</summary>
    public int Turns { get; set; } = 3;

    public float Seconds { get; set; } = 2.5f;

    public bool Clockwise { get; set; } = true;

    public bool IsTurning => motion is { IsRunning: true };

    public static PointerWheel On(Node pointer, IReadOnlyList<float> stops)
    {
        var wheel = pointer.Get<PointerWheel>().OrNull() ?? pointer.Add<PointerWheel>();
        wheel.Stops = stops;
        return wheel;
    }

    /// <summary>The stops of equal sectors that follow each other with the clock, or against it.</summary>
    /// <param name="first">Where the first one has its middle.</param>
    public static float[] Sectors(int count, float first = 0, bool clockwise = true) =>
        [.. Enumerable.Range(0, count).Select(i => first + (clockwise ? -i : i) * Round / count)];

    /// <summary>False, and nothing turns, while it still does or for a sector that the wheel lacks.</summary>
    /// <param name="over">Also called when the page was hidden meanwhile, but not when it was closed.</param>
    /// <param name="atOnce">For players who skip the motion: the pointer jumps there.</param>
    public bool Spin(int sector, Action? over = null, bool atOnce = false)
    {
        if (IsTurning || sector < 0 || sector >= Stops.Count) return false;
        // From where it points, not from all the rounds that it has made so far.
        Node.LocalAngles = new Vector3(0, 0, Node.LocalAngles.Z % Round);
        var end = Stops[sector] + (Clockwise ? -Round : Round) * Turns;
        if (atOnce)
        {
            Node.LocalAngles = new Vector3(0, 0, end);
            over?.Invoke();
            return true;
        }
        HeldNews.Hold(Node);
        motion = Motion.Turn(Node, new Vector3(0, 0, end), Seconds).With(Ease.OutSine).Then(() =>
        {
            HeldNews.Release(Node);
            over?.Invoke();
        });
        return true;
    }

    /// <summary>Puts the cells of a wheel where its pointer will stop.</summary>
    public void Arrange(IReadOnlyList<Node> cells, float radius) => Arrange(cells, Stops, radius);

    /// <summary>Puts anything on a circle, each at its angle.</summary>
    public static void Arrange(IReadOnlyList<Node> cells, IReadOnlyList<float> angles, float radius)
    {
        for (var i = 0; i < cells.Count && i < angles.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(angles[i] * MathF.PI / (Round / 2));
            cells[i].LocalPosition = new Vector3(-sin * radius, cos * radius, 0);
        }
    }
}
