namespace Lantern;

/// <summary>Gifts that a setting lists, as ITEM;COUNT parted by strokes.</summary>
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
    public static IEnumerable<UtilItemParam> Parse(string list, float scale = 1) => list.Split('|').Select(part => part.Split(';'))
        .Where(part => part.Length > 1)
        .Select(part => new UtilItemParam { mTypeID = part[0].QXToInt(), mZipNum = part[1].QXToInt(), mLocalScale = new(scale, scale, scale), mAlwaysShowNum = true });
}
