namespace Lantern;

/// <summary>Lights the first stars of a row: the template <c>stars</c>, or a grid of the template <c>star</c>.</summary>
public static class StarRow
{
    private const string Lit = "star";
    private const string Dark = "star-off";

    /// <summary>The layout says how many stars there are.</summary>
    public static void Show(Node row, int lit) => Show(row.Children, lit);

    /// <summary>The grid holds one star and gets as many as there can be.</summary>
    public static void Show(Grid row, int lit, int of) =>
        Rows.Fill(row, row.Node.Children[0], Enumerable.Range(0, Math.Max(0, of)), (star, i, _) => Light(star, i < lit));

    public static void Show(IReadOnlyList<Node> stars, int lit)
    {
        for (var i = 0; i < stars.Count; i++) Light(stars[i], i < lit);
    }

    private static void Light(Node star, bool on)
    {
        if (star.Find(Lit) is { } light) light.SetActive(on);
        else if (star.Get<Sprite>() is { } sprite) sprite.SpriteName = on ? Lit : Dark;
    }
}
