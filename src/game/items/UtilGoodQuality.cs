/*
 * Numbers the quality grades from 0 to 6; QuickSellLogic.Reset covers 1 to 4, GREEN to ORANGE.
 */
namespace Lantern;

/// <summary>The grades of a row's <c>quality</c>.</summary>
public static class UtilGoodQuality
{
    public const int NONE = 0;
    public const int GREEN = 1;
    public const int BLUE = 2;
    public const int PURPLE = 3;
    public const int ORANGE = 4;
    public const int RED = 5;
    public const int PINK = 6;
}
