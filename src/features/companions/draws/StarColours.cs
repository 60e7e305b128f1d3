namespace Lantern;

/// <summary>Stars of which each five are a colour: the sixth is the first of the next.</summary>
public static class StarColours
{
    public const int Each = 5, Most = 25;

    private const string Lowest = "img_lvxing";

    private static readonly string[] Pictures = [Lowest, "img_lanxing", "img_zixing", "img_chengxing", "img_hongxing"];

    public static int GradeOf(int stars) => (stars + Each - 1) / Each;

    public static string PictureOf(int grade) => Pictures.ElementAtOrDefault(grade - 1) ?? Lowest;

    /// <summary>How many of the last colour there are.</summary>
    public static int LitOf(int stars) => stars < 1 ? 0 : (stars - 1) % Each + 1;

    /// <summary>A grid of five pictures.</summary>
    public static void Show(Grid row, int stars)
    {
        var (picture, lit) = (PictureOf(GradeOf(stars)), LitOf(stars));
        foreach (var (i, star) in row.Node.Children.Index())
        {
            star.Get<Sprite>()!.SpriteName = picture;
            star.SetActive(i < lit);
        }
        row.Reposition();
    }
}
