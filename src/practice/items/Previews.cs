namespace Lantern.Practice;

/// <summary>What is earned is what its preview shows.</summary>
public static class Previews
{
    /// <summary>The row of <c>common_front_award_show</c>, for his level.</summary>
    public static List<Pile> For(Player player, int awards) => For(player, JsonDB.Get_common_front_award_showDB(awards)?._award ?? []);

    /// <summary>A list of rewards by level.</summary>
    public static List<Pile> For(Player player, DBReward[] bands) =>
    [
        .. bands.Where(band => band._min_level <= player.Level && player.Level <= band._max_level)
            .SelectMany(band => band._value)
            .Select(award => new Pile(award._value_x, award._value_y) { Bound = award._value_z > 0 }),
    ];
}
