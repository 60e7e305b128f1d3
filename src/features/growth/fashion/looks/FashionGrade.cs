/*
 * Hides the badge below quality 5, and otherwise picks its sprite: 5 gives SSR, 6 gives UR,
 * anything higher SP.
 */
namespace Lantern;

/// <summary>The badge of a rare look.</summary>
public static class FashionGrade
{
    public static void Show(Sprite badge, int quality)
    {
        badge.Node.SetActive(quality >= 5);
        if (quality < 5) return;
        badge.SpriteName = quality switch { 5 => "img_D_SSR", 6 => "img_D_UR", _ => "img_D_SP" };
        badge.MakePixelPerfect();
    }
}
