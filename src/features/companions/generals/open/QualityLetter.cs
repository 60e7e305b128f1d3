namespace Lantern;

/// <summary>The letter of a companion's quality: for the corner of a card, or to stand alone.</summary>
public static class QualityLetter
{
    private static readonly string[] Common = ["img_1C_1", "img_2A_1", "img_3B_1", "img_4s_1", "img_5S_1"];

    public static string InCorner(int quality) => Of(quality, "img_6UR_1", "img_7SP_1");

    public static string Alone(int quality) => Of(quality, "img_SSR", "img_UR");

    private static string Of(int quality, string sixth, string seventh) => quality switch
    {
        >= 1 and <= 5 => Common[quality - 1],
        6 => sixth,
        7 => seventh,
        _ => "",
    };
}
