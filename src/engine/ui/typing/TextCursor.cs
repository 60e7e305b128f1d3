using System.Numerics;

namespace Lantern.Engine;

/// <summary>The blinking caret, and the light over selected letters.</summary>
internal sealed class TextCursor : Widget
{
    private static readonly Colour Selected = Colour.Parse("8FC7F0").WithAlpha(0.35f);

    private readonly List<Rectangle> selection = [];
    private Rectangle caret;
    private double since;
    private bool lit;

    public void Mark(Label label, int at, int anchor)
    {
        Depth = label.Depth + 1;
        since = Clock.RealNow;
        var box = label.BoxOf(at);
        caret = new Rectangle(box.Left - 0.5f, box.Bottom, 1.5f, box.Height);
        Colour = Readable.On(label.Ground, label.Colour);
        selection.Clear();
        var first = Math.Max(0, Math.Min(at, anchor));
        var end = Math.Min(Math.Max(at, anchor), label.LetterCount);
        for (var letter = first; letter < end; letter++) selection.Add(label.BoxOf(letter));
        MarkChanged();
    }

    protected override void OnUpdate()
    {
        // Half a second on, half a second off, and on whenever it moves.
        var now = (Clock.RealNow - since) % 1 < 0.5;
        if (now == lit) return;
        lit = now;
        MarkChanged();
    }

    internal override void Draw(WidgetMesh mesh)
    {
        if (!Font.Default.TryDraw(Font.Solid, 0, 0, LetterEdge.None, out var solid)) return;
        foreach (var box in selection) mesh.Add(solid.Page, box, solid.Uv, Selected.ToBytes());
        if (lit) mesh.Add(solid.Page, caret, solid.Uv, Colour.ToBytes());
    }
}
