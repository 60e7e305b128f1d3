/*
 * Works out where a leaper is from the time he has flown. The constructor turns a row into three
 * stages in milliseconds and a way, either a curve or three straight pieces. Each call of Advance
 * then adds seconds, moves Place and tells when the landing begins. A row of another kind keeps
 * all stages at zero, so it is Over from the start and its first Advance puts Place at To.
 */
using System.Numerics;

namespace Lantern;

/// <summary>The way through the air of one bound: it rises, flies and lands, each in its time.</summary>
public sealed class LeapPath
{
    private const int Parabola = 1;
    private const int Segments = 2;

    private readonly int kind;
    private readonly Vector3 top;
    /// <summary>
    /// Stays empty for a curve, and for a row with fewer than two middle points, which then flies
    /// the curve too.
    /// </summary>
    private readonly Vector3[] bends = [];
    private readonly float rise;
    private readonly float fly;
    private readonly float land;
    private float flown;
    private bool landing;

    public LeapPath(jumpmapdataDB row, Vector3 from, Vector3 to)
    {
        (From, To, Place, Animation, kind) = (from, to, from, row._jumpani, row._pathtype);
        if (kind is not (Parabola or Segments)) return;
        (rise, fly, land) = (Stage(row._leaptime, row._leapspeed), Stage(row._flyingtime, row._flyingspeed), Stage(row._landingtime, row._landingspeed));
        top = (from + to) / 2 + new Vector3(0, row._jumphight, 0);
        if (kind == Segments && row._jumpMiddlePointData is [var first, var second, ..])
        {
            bends = [from, MathCastHelper.GetTargetBoundPoint(to, from, -first.X, first.Y), MathCastHelper.GetTargetBoundPoint(from, to, -second.X, second.Y), to];
        }
    }

    public Vector3 From { get; }

    public Vector3 To { get; }

    public Vector3 Place { get; private set; }

    /// <summary>Which of the leaping movements goes with it.</summary>
    public int Animation { get; }

    /// <summary>Seconds.</summary>
    public float Length => (rise + fly + land) / 1000;

    public bool Over => flown >= Length;

    /// <returns>Whether the landing has just begun.</returns>
    public bool Advance(float seconds)
    {
        flown += seconds;
        var share = Length > 0 ? MathF.Min(1, flown / Length) : 1;
        Place = Over ? To : bends.Length > 0 ? AlongBends(flown * 1000) : AlongCurve(share);
        // True once: with rise 300 and fly 400, a step that reaches 0.75 seconds returns true, and
        // later ones false.
        if (landing || flown * 1000 < rise + fly) return false;
        return landing = true;
    }

    /// <summary>
    /// The curve bends towards top without touching it: on level ground a height of 4 lifts him 2
    /// at the middle.
    /// </summary>
    private Vector3 AlongCurve(float t) => (1 - t) * (1 - t) * From + 2 * t * (1 - t) * top + t * t * To;

    /// <summary>
    /// A stage of zero length fails its comparison and is skipped, so nothing is divided by it.
    /// </summary>
    private Vector3 AlongBends(float time) => time < rise ? Vector3.Lerp(bends[0], bends[1], time / rise)
        : time < rise + fly ? Vector3.Lerp(bends[1], bends[2], (time - rise) / fly)
        : Vector3.Lerp(bends[2], bends[3], (time - rise - fly) / land);

    /// <summary>
    /// Whole numbers: 500 at speed 3 gives 166.
    /// </summary>
    private static float Stage(int time, int speed) => speed == 0 ? 0 : time / speed;
}
