namespace Lantern;

/// <summary>A span of places in words.</summary>
internal static class RankRange
{
    /// <summary>From here on a span has no end.</summary>
    private const int Open = 9998;

    public static string Text(int min, int max) => min >= max ? min.ToString()
        : max > Open ? Global.GetTip("F_C_D_11382", min)
        : Global.GetTip("F_C_D_11381", min, max);
}
