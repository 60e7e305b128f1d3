namespace Lantern;

public static partial class QuickSellLogic
{
    /// <summary>Qualities that are sold with one press.</summary>
    public static readonly Dictionary<int, int> Chosen = [];

    public static void Reset()
    {
        for (var quality = 1; quality <= 4; quality++) Chosen[quality] = -1;
    }
}
