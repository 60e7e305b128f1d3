using Lantern;

namespace InterMsg;

/// <summary>A level of strengthening as a row: one sun for six levels, a moon for three, a star for each that is left.</summary>
public partial class InterItemDef
{
    private const int SunLevels = 6;
    private const int MoonLevels = 3;

    private static readonly string[] SmallStars = ["img_xingji1", "img_xingji2", "img_xingji3"];
    private static readonly string[] LargeStars = ["img_yc_xingji1", "img_yc_xingji2", "img_yc_xingji3"];

    public static void SetHardenLevel(List<Sprite> list, int level) => ShowStars(list, level, SmallStars, 0);

    /// <param name="show_empty">Also shows the stars that are missing for the next moon, unless this is the last level.</param>
    public static void SetHardenLevelBigIcon(List<Sprite> list, int level, bool show_empty)
    {
        var last = JsonDB.EquipHardenDBDict.Values.FirstOrDefault(row => row._hardenLevel == level) is { _nextId: 0 };
        ShowStars(list, level, LargeStars, show_empty && !last ? MoonLevels - level % MoonLevels : 0);
    }

    /// <summary>All pictures are of one shape, so the sprites keep the size that their layout gives them.</summary>
    private static void ShowStars(List<Sprite> row, int level, string[] pictures, int empty)
    {
        foreach (var star in row)
        {
            star.Node.SetActive(level > 0 || empty-- > 0);
            (star.SpriteName, level) = level switch
            {
                >= SunLevels => (pictures[2], level - SunLevels),
                >= MoonLevels => (pictures[1], level - MoonLevels),
                > 0 => (pictures[0], level - 1),
                _ => ("img_xingji1_di", 0),
            };
        }
        if (row.Count > 0 && row[0].Node.Parent.OrNull()?.Get<Grid>() is { Destroyed: false } grid) grid.Reposition();
    }
}
