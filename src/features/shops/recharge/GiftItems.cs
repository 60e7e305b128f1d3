namespace Lantern;

/// <summary>Gifts that a setting lists.</summary>
internal static class GiftItems
{
    private const int MostInSight = 7;

    /// <summary>Few stand in the middle, many begin at the left.</summary>
    public static void Fill(ScrollView view, Grid grid, string setting)
    {
        var cells = ItemCell.Fill(grid, Read(setting));
        view.ContentPivot = cells.Count > MostInSight ? Pivot.Left : Pivot.Centre;
        view.ResetPosition();
    }

    public static IEnumerable<UtilItemParam> Read(string setting, float scale = 1) => Parse(Global.GetGlobalConfig(setting), scale);

    /// <summary>What is no pair is left out.</summary>
    public static IEnumerable<UtilItemParam> Parse(string list, float scale = 1) => CellPair.WholeOf(list).Select(gift => new UtilItemParam
    {
        mTypeID = gift.Id, mZipNum = gift.Amount, mLocalScale = new(scale, scale, scale), mAlwaysShowNum = true,
    });
}
