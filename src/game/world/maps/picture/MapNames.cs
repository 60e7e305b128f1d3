using System.Numerics;

namespace Lantern;

/// <summary>In a town people stand close together: their names step aside until each can be read.</summary>
public static class MapNames
{
    private const float Dot = 7;
    private const float Step = 10;
    private const int Rings = 12;

    public static void Spread(List<MiniMapNpcPointData> points, Vector2 picture, Node player)
    {
        var taken = points.ConvertAll(point => new Box(PlaceOf(point.Node), new(Dot)));
        if (player.ActiveSelf) taken.Add(new Box(PlaceOf(player), new(2 * Dot)));
        foreach (var point in points)
        {
            var (at, half) = (PlaceOf(point.Node), point.NameSize / 2);
            var side = point.m_NameLab.Pivot == Pivot.Right ? -1 : 1;
            var boxes = Around(at, half, side).Where(box => box.IsInside(picture));
            var free = boxes.Where(box => !taken.Exists(box.Touches)).Concat(boxes).FirstOrDefault(new Box(at, half));
            if (point.m_NameLab.Text.Length > 0) taken.Add(free);
            point.PutName(free.Middle - at);
        }
    }

    private static Vector2 PlaceOf(Node node) => new(node.LocalPosition.X, node.LocalPosition.Y);

    /// <summary>The nearest places first, and of those the ones on its own side.</summary>
    private static IEnumerable<Box> Around(Vector2 at, Vector2 half, int side) =>
        from ring in Enumerable.Range(1, Rings)
        from turn in new[] { 0f, 30, -30, 60, -60, 180, 150, -150, 120, -120 }
        let away = Player3DMoveUtil.GetHitOutPosition(default, ring * Step, turn) * new Vector2(side, 1)
        select new Box(at + away + new Vector2(MathF.CopySign(half.X, away.X), 0), half);

    private readonly record struct Box(Vector2 Middle, Vector2 Half)
    {
        public bool Touches(Box other)
        {
            var (apart, reach) = (Vector2.Abs(Middle - other.Middle), Half + other.Half + Vector2.One);
            return apart.X < reach.X && apart.Y < reach.Y;
        }

        public bool IsInside(Vector2 picture) =>
            Middle.X >= Half.X && Middle.X <= picture.X - Half.X && -Middle.Y >= Half.Y && -Middle.Y <= picture.Y - Half.Y;
    }
}
