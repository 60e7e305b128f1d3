/*
 * Turns the number of times a piece was raised into a colour tag and a star, and a level into a
 * colour. Tag and star both come from BandOf, so they cannot disagree, and in both tables the last
 * band takes everything above it.
 */
using System.Numerics;

namespace Lantern;

// How often a piece was raised, as a colour and a star.
public partial class EquipUtil
{
    private const int GradesInBand = 10;
    private const int LevelsInBand = 3;
    private const int GradeStarSide = 16;

    private static readonly Vector3 GradeLabelPlace = new(-24, -1, 0);
    private static readonly Vector3 GradeStarPlace = new(0, 2, 0);

    private static readonly (string Tag, string Star)[] GradeBands =
    [
        ("[FFFF00]", "xing2_huang"), ("[00B1FF]", "xing2_lan"), ("[F100FF]", "xing2_zi"), ("[FF8400]", "xing2_cheng"),
        ("[FF0000]", "xing2_hong"),
    ];

    private static readonly Colour[] LevelBands =
        [new(0, 1, 0), new(0, 177 / 255f, 1), new(241 / 255f, 0, 1), new(1, 132 / 255f, 0), new(1, 0, 0)];

    public static string GetStarLabelColor(int upgrade) => upgrade < 1 ? "" : BandOf(upgrade).Tag;

    /// <summary>One more star behind a label that ends at its own place; earlier ones stay.</summary>
    public static void AddGradeStar(Label? label, int upgrade)
    {
        if (!label || upgrade < 1) return;
        label.Node.LocalPosition = GradeLabelPlace;
        var star = new Node("(clone)star", label.Node) { Layer = label.Node.Layer }.Add<Sprite>();
        (star.Atlas, star.SpriteName, star.Pivot, star.Depth) = (UIMsgReceive.ItemEffects, BandOf(upgrade).Star, Pivot.Left, label.Depth);
        star.Width = star.Height = GradeStarSide;
        star.Node.LocalPosition = GradeStarPlace;
    }

    /// <summary>
    /// Levels 0 to 2 give the first colour, 3 to 5 the second, and 12 or more the last; a negative
    /// level is clamped to the first.
    /// </summary>
    public static Colour LevelLabelColor(int level) => LevelBands[Math.Clamp(level / LevelsInBand, 0, LevelBands.Length - 1)];

    /// <summary>
    /// Expects 1 or more, which both callers check. Grades 1 to 10 give the first band, 11 the
    /// second, and 41 and above the last.
    /// </summary>
    private static (string Tag, string Star) BandOf(int upgrade) =>
        GradeBands[Math.Min((upgrade - 1) / GradesInBand, GradeBands.Length - 1)];
}
