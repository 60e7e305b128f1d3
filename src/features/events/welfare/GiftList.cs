namespace Lantern;

/// <param name="Gifts">As they stand in a row of the tables.</param>
/// <param name="Seconds">Until it can be claimed; 0 when no clock brings it.</param>
/// <param name="Level">That brings it; 0 when none does.</param>
internal sealed record ListedGift(int Id, string Title, string Gifts, RewardState State, int Seconds = 0, int Level = 0);

/// <summary>Gifts below each other: first what can be claimed, last what was.</summary>
internal static class GiftList
{
    public static IEnumerable<CommonAwardInfo> Awards(string gifts) =>
        Gifts.For(gifts, My.Character.mJob).Select(gift => new CommonAwardInfo { typeId = gift.Item, num = gift.Count });

    /// <typeparam name="T">Marks each row with its gift and state.</typeparam>
    public static List<T> Fill<T>(Grid grid, Node template, IEnumerable<ListedGift> gifts, Action<int> claim) where T : GiftRowData, new()
    {
        var rows = new List<T>();
        Rows.Fill(grid, template, gifts.OrderBy(gift => gift.State).ThenBy(gift => gift.Id), (node, gift, _) =>
        {
            var row = node.Need<T>();
            (row.id, row.m_State) = (gift.Id, (int)gift.State);
            rows.Add(row);
            var shown = new RewardRow(node).Show(gift.Title, Awards(gift.Gifts)).State(gift.State, Claim);
            var reached = Math.Min(My.Character.mLevel, gift.Level);
            if (gift.Level > 0) shown.Progress(reached, gift.Level, $"{Level(reached)} / {Level(gift.Level)}");
            if (gift.Seconds > 0) shown.Time(gift.Seconds, HasCome, left => Global.GetTip("Online_Gift_tips", Countdown.Clockwork(left)));

            void HasCome() => new RewardRow(node).Remark("").State(RewardState.Ready, Claim);

            void Claim()
            {
                Global.OpenCloseSound();
                claim(gift.Id);
            }
        });
        return rows;
    }

    private static string Level(int level) => Global.GetTotalLevelString(level, needShowLevelStr: false);
}

/// <summary>Which gift a row shows.</summary>
public abstract class GiftRowData : Component
{
    public int id;
    public int m_State;
}
