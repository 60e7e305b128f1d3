/*
 * Sets up attribute lines, stars, a count with its price, and one reward row for each RewardState.
 * The star row is the only part with state here: NextStar advances it whenever the automatic
 * routine, toggled by its button, calls for a step. The reward rows answer taps by drawing
 * themselves anew.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>Attribute lines, stars, a count, prices, the automatic routine and rewards in all their states.</summary>
public sealed partial class WidgetsSheetView : CustomBehavior
{
    private const int UnitPrice = 30;
    private const int AllStars = 7;

    private int stars = 3;

    public override void Init(object? param)
    {
        Dictionary<int, long> now = new() { [1] = 186200, [2] = 8200, [3] = 12400, [4] = 6240, [8] = 1250 };
        // The second set is five percent higher in whole numbers: 186200 becomes 195510, and 1250
        // becomes 1312, the half cut off.
        AttributeLines.Fill(rising_grid, now, now.ToDictionary(pair => pair.Key, pair => pair.Value * 21 / 20));
        AttributeLines.Fill(last_grid, now);
        AttributeLines.Fill(plain_grid, now);
        StarRow.Show(stars_go, 2);
        StarRow.Show(star_grid, stars, AllStars);

        // Each change of the count reprices the sum: 3 pieces at 30 make 90.
        CountChooser.On(count_go, most_go, count => PriceTag.Show(sum_go, UtilCurrencyItemID.Diamond, count * UnitPrice)).Show(1, 20);
        PriceTag.ShowCost(gold_go, UtilCurrencyItemID.Gold, 10);
        PriceTag.ShowCost(dear_go, UtilCurrencyItemID.Honor, 48_000_000);
        PriceTag.Show(thing_go, UtilCurrencyItemID.Shoes, 2);

        var auto = AutoRoutine.On(this, 0.3f, NextStar, on => auto_lbl.Text = on ? "Stop" : "Automatic");
        auto_go.OnClick(auto.Toggle);
        Rows.Fill(goal_grid, goal_pref, Enum.GetValues<RewardState>(), (cell, state, _) => ShowGoal(new RewardRow(cell), state));
    }

    /// <summary>
    /// Runs from 1 to 7 and round again: 3 gives 4, 7 gives 1, and 0 never comes.
    /// </summary>
    private void NextStar() => StarRow.Show(star_grid, stars = stars % AllStars + 1, AllStars);

    private static void ShowGoal(RewardRow row, RewardState state)
    {
        CommonAwardInfo[] awards =
        [
            new() { typeId = UtilCurrencyItemID.DiamondBind, num = 50 },
            new() { typeId = UtilCurrencyItemID.Gold, num = 20000 },
            new() { typeId = UtilCurrencyItemID.Shoes, num = 3 },
        ];
        _ = state switch
        {
            RewardState.Ready => row.Show("Send 20 lanterns", awards).Progress(28, 20),
            RewardState.Go => row.Show("Send 50 lanterns from the bridge of Mistfall", awards).Progress(28, 50),
            RewardState.Waiting => row.Show("Stay for an hour", awards).Time(754),
            _ => row.Show("Reach level 30", awards),
        };
        // A tap draws the same row again. Only Ready moves on, to Claimed; the other states are
        // drawn as they were.
        row.State(state, () => ShowGoal(row, state == RewardState.Ready ? RewardState.Claimed : state));
    }
}
