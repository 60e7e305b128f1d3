using System.Numerics;

namespace Lantern.Engine;

/// <summary>Shows only a share of what is drawn already: bars, cooldowns, rings.</summary>
internal static class Filling
{
    private static readonly WidgetMesh Scratch = new();

    public static void Apply(WidgetMesh mesh, Rectangle area, FillDirection direction, float amount)
    {
        if (amount >= 1) return;
        Scratch.Clear();
        if (amount > 0)
        {
            foreach (var piece in mesh.Pieces)
            {
                for (var at = piece.First; at < piece.End; at += 4)
                {
                    var quad = mesh.Vertices.Slice(at, 4);
                    if (direction >= FillDirection.Clock) Sector(Scratch, piece.Texture, quad, area, direction, amount);
                    else Polygons.Add(Scratch, piece.Texture, quad, Part(area, direction, amount));
                }
            }
        }
        mesh.TakeOver(Scratch);
    }

    /// <summary>Half planes are wide enough for a picture that reaches beyond its widget.</summary>
    private static Rectangle Part(Rectangle area, FillDirection direction, float amount)
    {
        const float Far = 10000;
        return direction switch
        {
            FillDirection.Left => Rectangle.FromEdges(-Far, -Far, area.Left + area.Width * amount, Far),
            FillDirection.Right => Rectangle.FromEdges(area.Right - area.Width * amount, -Far, Far, Far),
            FillDirection.Bottom => Rectangle.FromEdges(-Far, -Far, Far, area.Bottom + area.Height * amount),
            _ => Rectangle.FromEdges(-Far, area.Top - area.Height * amount, Far, Far),
        };
    }

    /// <summary>A piece of the round at a time: each is at most a quarter, so two straight cuts make it.</summary>
    private static void Sector(
        WidgetMesh mesh, Texture texture, ReadOnlySpan<UiVertex> quad, Rectangle area, FillDirection direction, float amount)
    {
        var turn = direction == FillDirection.Clock ? 1 : -1;
        for (var from = 0f; from < amount; from += 0.25f)
        {
            var to = MathF.Min(from + 0.25f, amount);
            var (first, last) = (Ray(from * turn), Ray(to * turn));
            // The side towards the sector lies right of the first ray and left of the last, seen from the middle.
            var a = new Vector3(first.Y, -first.X, 0) * turn;
            var b = new Vector3(-last.Y, last.X, 0) * turn;
            a.Z = -(a.X * area.Centre.X + a.Y * area.Centre.Y);
            b.Z = -(b.X * area.Centre.X + b.Y * area.Centre.Y);
            Polygons.Add(mesh, texture, quad, [a, b]);
        }
    }

    private static Vector2 Ray(float share) => new(MathF.Sin(share * MathF.Tau), MathF.Cos(share * MathF.Tau));
}
