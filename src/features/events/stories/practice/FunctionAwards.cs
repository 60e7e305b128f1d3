/*
 * Pays a character once for each function he reaches, by level and, for some, by a step of the
 * story. State derives the answer from the claimed ids and these two conditions; the red point,
 * the claim and the list sent to the client all rest on it.
 */
using Misc;

namespace Lantern.Practice;

/// <summary>Each function that a character reaches pays him once.</summary>
public sealed class FunctionAwards : Service
{
    private const int Window = 2009, States = 9;
    private const int RedPoint = 1305;
    private const int Waits = 0, CanGet = 1, HasGot = 2;

    /// <summary>
    /// A mere sign, 1 or 0, however many awards can be claimed.
    /// </summary>
    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[RedPoint] = JsonDB.level_noticeDBDict.Any(entry => State(player, entry.Key, entry.Value) == CanGet) ? 1 : 0;

    /// <summary>The last few are still to be claimed.</summary>
    protected internal override void Furnish(Player player) =>
        player.Keep<FunctionBook>().Claimed.UnionWith(JsonDB.level_noticeDBDict.Keys.SkipLast(4));

    [Answer("misc", 105)]
    private void Show(Player player, string ask) => Tell(player);

    [Answer("misc", 106)]
    private void Claim(Player player, Msg_C_S_Get_SystemOpen_Award ask)
    {
        // Only CanGet passes, so an unknown id, an early claim or a second one pays nothing and
        // just gets the list again.
        if (JsonDB.Get_level_noticeDB(ask.id) is { } row && State(player, ask.id, row) == CanGet)
        {
            player.Keep<FunctionBook>().Claimed.Add(ask.id);
            player.Reward([.. Previews.For(player, row._award_show_front)]);
        }
        Tell(player);
    }

    private static int State(Player player, int id, level_noticeDB row)
    {
        // Claimed comes before the conditions, since Furnish also marks functions whose level is
        // not reached.
        if (player.Keep<FunctionBook>().Claimed.Contains(id)) return HasGot;
        // With _open_level 20 and _extra_limit 150, level 20 is enough, but the quest must stand
        // at 151.
        return IsReached(player, row) && IsTold(player, row) ? CanGet : Waits;
    }

    private static bool IsReached(Player player, level_noticeDB row) => player.Level >= row._open_level;

    /// <summary>Some wait for a step of the story too.</summary>
    private static bool IsTold(Player player, level_noticeDB row) =>
        row._extra_limit == 0 || player.Role.Quests.GetValueOrDefault(Story.Id)?.State > row._extra_limit;

    private static void Tell(Player player)
    {
        // Both conditions travel beside the state, so that the client can mark each one by itself.
        var states = JsonDB.level_noticeDBDict.Select(entry => new SystemOpenAwardState
        {
            id = entry.Key, state = State(player, entry.Key, entry.Value),
            levelLimit = IsReached(player, entry.Value), task150Limit = IsTold(player, entry.Value),
        });
        player.Tell(Window, States, new Msg_S_C_SystemOpen_Award_State { stateList = [.. states] });
    }

    public sealed class FunctionBook
    {
        public HashSet<int> Claimed { get; set; } = [];
    }
}
