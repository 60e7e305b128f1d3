/*
 * Keeps which pieces of the story's picture a character has set in, and pays for each. A piece's
 * state is not stored but worked out by State from the set pieces and the progress of the story
 * quest. Both requests to set pieces go through Put, which takes only ready ones, and are answered
 * with the states of the kind asked for.
 */
using TaskInfo;

namespace Lantern.Practice;

/// <summary>Steps of the story earn pieces of a picture; set in, each pays once.</summary>
public sealed class Fragments : Service
{
    private const int Window = 1002, States = 22;
    private const int Panel = 9527023;
    private const int Missing = 0, Ready = 1, Set = 2;

    public override int Function => Panel;

    /// <summary>
    /// The number of pieces ready to be set, over all kinds.
    /// </summary>
    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Panel] = JsonDB.storyline_debris_taskDBDict.Values.Count(piece => State(player, piece) == Ready);

    /// <summary>Some set, some to set, and one still to earn.</summary>
    protected internal override void Furnish(Player player) =>
        player.Keep<Picture>().Pieces.UnionWith(JsonDB.storyline_debris_taskDBDict.Keys.Order().Take(3));

    [Answer("task", 111)]
    private void Show(Player player, msg_c_s_task_systemOpen_get_info ask) => Tell(player, ask.systemType);

    [Answer("task", 112)]
    private void Inlay(Player player, msg_c_s_task_systemOpen_inlay ask)
    {
        // The piece must exist and be of the kind named in the request; the answer follows in
        // either case.
        if (JsonDB.Get_storyline_debris_taskDB(ask.key) is { } piece && piece._system_type == ask.systemType) Put(player, [piece]);
        Tell(player, ask.systemType);
    }

    [Answer("task", 113)]
    private void InlayAll(Player player, msg_c_s_task_systemOpen_inlay_fast ask)
    {
        Put(player, Of(ask.systemType));
        Tell(player, ask.systemType);
    }

    private static IEnumerable<storyline_debris_taskDB> Of(int kind) =>
        JsonDB.storyline_debris_taskDBDict.Values.Where(piece => piece._system_type == kind);

    /// <summary>Earned once the story has left the step behind.</summary>
    private static int State(Player player, storyline_debris_taskDB piece)
    {
        // Asked first, because a piece that is set stays so whatever the quest says.
        if (player.Keep<Picture>().Pieces.Contains(piece._id)) return Set;
        // The step itself must be passed: with a need of 40, state 40 is still Missing and 41 is
        // Ready. Without the quest the comparison with null is false, hence Missing.
        return player.Role.Quests.GetValueOrDefault(Story.Id)?.State > piece._need_mainTask_id ? Ready : Missing;
    }

    private static void Put(Player player, IEnumerable<storyline_debris_taskDB> pieces)
    {
        // The array fixes the choice before the first reward, so nothing a reward changes can
        // alter this round.
        foreach (var piece in pieces.Where(piece => State(player, piece) == Ready).ToArray())
        {
            // From here on State says Set, so a repeated request pays nothing.
            player.Keep<Picture>().Pieces.Add(piece._id);
            player.Reward([.. Previews.For(player, piece._award_show_id)]);
            player.Did(Deed.Played, Panel);
        }
    }

    private static void Tell(Player player, int kind)
    {
        var states = Of(kind).Select(piece => new SystemOpenTaskState { key = piece._id, state = State(player, piece) });
        player.Tell(Window, States, new msg_s_c_task_systemOpen_info { systemType = kind, stateList = [.. states] });
    }

    public sealed class Picture
    {
        public HashSet<int> Pieces { get; set; } = [];
    }
}
