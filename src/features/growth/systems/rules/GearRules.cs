namespace Lantern;

/// <summary>How a piece of the growth systems' gear is strengthened with others, for its panel and for the server.</summary>
internal static class GearRules
{
    private const int StepsOfAPlace = 1000, Whole = 10000;

    /// <summary>What a level gives, and what leads to the next.</summary>
    public static player_sys_eqp_strengthenDB? Step(itemdefDB piece, int level) =>
        JsonDB.Get_player_sys_eqp_strengthenDB(piece._sub_type * StepsOfAPlace + level);

    /// <summary>The same; none once the piece can't rise.</summary>
    public static player_sys_eqp_strengthenDB? NextStep(itemdefDB piece, int level) =>
        level < piece._strengthen ? Step(piece, level) : null;

    /// <summary>The experience that a piece brings as food. Of what it was fed itself a part is lost.</summary>
    public static int Worth(itemdefDB piece, int level, int experience)
    {
        var step = Step(piece, level);
        var own = JsonDB.Get_player_sys_eqp_expDB(piece._phase)?._base_exp ?? 0;
        var all = own + experience + (step?._total_exp ?? 0);
        return (int)((float)(step?._coef ?? Whole) / Whole * all);
    }
}
