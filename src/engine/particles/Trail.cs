using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// The ribbon that an edge leaves in the air: of a blade, a wing, a flying stone. It shows by itself when the edge is fast,
/// so nobody has to say when a blow begins.
/// </summary>
public sealed class Trail : Renderer
{
    private const int MostMarks = 24;

    /// <summary>Pieces drawn between two marks, so that a fast swing stays round.</summary>
    private const int Pieces = 4;

    /// <summary>Both ends of the edge, in the space of the node.</summary>
    public Vector3 From;
    public Vector3 To = Vector3.UnitY;

    /// <summary>Seconds that it stays.</summary>
    public float Life = 0.16f;

    /// <summary>Metres a second at which it begins to show, and at which it is whole.</summary>
    public float Slowest = 5;
    public float Fastest = 11;

    /// <summary>Off, it leaves nothing behind any more; what is in the air fades.</summary>
    public bool Cuts = true;

    /// <summary>Counts only what the edge does beyond the steps and turns of whoever carries it.</summary>
    public bool WithBody;

    public Colour Colour = Colour.White;

    private readonly Mark[] marks = new Mark[MostMarks];
    private int count;
    private Rig? body;
    private Vector3 before;

    public override Sphere Reach
    {
        get
        {
            if (count == 0) return new Sphere(Node.Position, 0);
            Vector3 low = marks[0].High, high = low;
            for (var i = 0; i < count; i++)
            {
                low = Vector3.Min(low, Vector3.Min(marks[i].Low, marks[i].High));
                high = Vector3.Max(high, Vector3.Max(marks[i].Low, marks[i].High));
            }
            return new Sphere((low + high) / 2, Vector3.Distance(low, high) / 2);
        }
    }

    protected override void OnLateUpdate()
    {
        var seconds = Clock.Delta;
        if (seconds <= 0) return;
        for (var i = 0; i < count; i++) marks[i].Age += seconds;
        while (count > 0 && marks[count - 1].Age > Life) count--;
        Vector3 low = Node.ToWorld(From), high = Node.ToWorld(To);
        var speed = count > 0 ? Vector3.Distance(high, marks[0].High) / seconds : 0;
        // It was put elsewhere, or stood still for long: nothing to join.
        if (speed > 120) count = 0;
        if (WithBody) speed = SpeedOnBody(high, seconds);
        if (count == MostMarks) count--;
        Array.Copy(marks, 0, marks, 1, count);
        marks[0] = new Mark { Low = low, High = high, Strength = Cuts ? Math.Clamp((speed - Slowest) / (Fastest - Slowest), 0, 1) : 0 };
        count++;
    }

    private float SpeedOnBody(Vector3 tip, float seconds)
    {
        if (!body) body = Node.GetAbove<Rig>();
        var now = body ? body.Node.ToLocal(tip) : tip;
        var speed = Vector3.Distance(now, before) / seconds;
        before = now;
        return speed;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        (count, body) = (0, null);
    }

    protected internal override void Write(DrawList list)
    {
        if (count < 2 || CurrentMaterials.Length == 0) return;
        var first = list.Quads.Count;
        var before = marks[0];
        for (var i = 0; i < count - 1; i++)
        {
            if (marks[i].Strength + marks[i + 1].Strength <= 0.01f)
            {
                before = marks[i + 1];
                continue;
            }
            for (var piece = 1; piece <= Pieces; piece++)
            {
                var next = Between(i, piece / (float)Pieces);
                WriteQuads(list.Quads, before, next);
                before = next;
            }
        }
        list.AddQuads(first, CurrentMaterials[0], Node.Position, this);
    }

    /// <summary>On a smooth line through the marks.</summary>
    private Mark Between(int mark, float t)
    {
        ref readonly var a = ref marks[Math.Max(mark - 1, 0)];
        ref readonly var b = ref marks[mark];
        ref readonly var c = ref marks[mark + 1];
        ref readonly var d = ref marks[Math.Min(mark + 2, count - 1)];
        return new Mark
        {
            Low = Smooth(a.Low, b.Low, c.Low, d.Low, t), High = Smooth(a.High, b.High, c.High, d.High, t),
            Age = b.Age + (c.Age - b.Age) * t, Strength = b.Strength + (c.Strength - b.Strength) * t,
        };
    }

    private static Vector3 Smooth(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));

    // The body of the ribbon in its colour, and a bright rim where the edge itself went.
    private void WriteQuads(QuadBuffer quads, in Mark from, in Mark to)
    {
        Strip(quads, from, to, (0.05f, 0.05f), (0.72f, 0.55f), Colour);
        Strip(quads, from, to, (0.72f, 0.55f), (1, 1), Colour);
        Strip(quads, from, to, (0.9f, 0), (1.02f, 1), Colour.White);
    }

    /// <summary>From one level of the ribbon to another, each with its share of the light.</summary>
    private void Strip(
        QuadBuffer quads, in Mark from, in Mark to, (float Level, float Light) low, (float Level, float Light) high, Colour colour)
    {
        var middle = EffectSheet.MiddleOf(EffectPicture.Ball);
        var corners = quads.Add();
        corners[0] = Corner(from, low);
        corners[1] = Corner(from, high);
        corners[2] = Corner(to, high);
        corners[3] = Corner(to, low);

        EffectVertex Corner(in Mark mark, (float Level, float Light) edge)
        {
            var strength = mark.Strength * (1 - mark.Age / Life) * edge.Light;
            return new EffectVertex(Vector3.Lerp(mark.Low, mark.High, edge.Level), middle, colour.WithAlpha(strength).ToBytes());
        }
    }

    private struct Mark
    {
        public Vector3 Low;
        public Vector3 High;
        public float Age;
        public float Strength;
    }
}
