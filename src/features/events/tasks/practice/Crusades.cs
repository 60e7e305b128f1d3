using System.Collections;

namespace Lantern.Practice;

/// <summary>
/// Crusades: an order names a target, and the more stars it has, the graver. Several orders at once ask for as many heads.
/// </summary>
public sealed class Crusades : QuestFamily
{
    private const int LastOfTheDay = 32026;
    private const int MergeWindow = 19;

    public override int Function => 107207;

    protected internal override int Kind => 11;

    protected internal override int PerDay => 5;

    protected override int[] AlsoPlayed => [19];

    protected override IDictionary Rows => JsonDB.taskqdtfdefDBDict;

    /// <summary>The orders by their stars, as the quests are.</summary>
    private static int[] Orders => [.. Parse.Groups(JsonDB.Get_taskpublicdefDB(1)!._taskTaoFaStarToId).Select(entry => entry[1])];

    /// <summary>The orders come back with it.</summary>
    public override void GiveUp(Player player, int id)
    {
        if (!player.Role.Quests.TryGetValue(id, out var quest) || quest.State != Running) return;
        player.Reward(new Pile(Orders[Array.IndexOf(Ids, id)], quest.Ring));
        Drop(player, id);
        Refill(player);
    }

    /// <summary>Without an order there is only the reminder to use one.</summary>
    protected override IEnumerable<int> Due(Player player) => Mine(player).Length == 0 && DoneToday(player) < PerDay ? [Ids[0]] : [];

    protected override int Needed(int id, Quest quest) => Math.Max(1, quest.Ring);

    protected override bool Pay(Player player, int id, Quest quest)
    {
        var gifts = Previews.For(player, Step(id, Finished)!.Preview).Select(pile => pile * quest.Ring);
        if (DoneToday(player) + quest.Ring >= PerDay) gifts = gifts.Concat(Previews.For(player, LastOfTheDay));
        return World.Get<Bags>().Give(player, [.. gifts]);
    }

    protected override void Close(Player player, int id)
    {
        for (var more = player.Role.Quests[id].Ring; more > 1; more--) CountDone(player, id);
        base.Close(player, id);
    }

    [Answer("TaskQdtf", 300)]
    private void Show(Player player) => player.Tell(new TaskQdtf.S_C_PanelData { nNum = UsesLeft(player) });

    [Answer("TaskQdtf", 100)]
    private void Use(Player player, TaskQdtf.C_S_Use_TaoFaLing ask)
    {
        var star = Array.IndexOf(Orders, ask.taoFaLingId);
        if (star < 0 || star >= Ids.Length || ask.nNum < 1) return;
        var id = Ids[star];
        if (Mine(player).Any(quest => quest.Value.State != Offered)) player.Refuse("CRUSADE_RUNS");
        else if (ask.nNum > UsesLeft(player)) player.Refuse("SelectCrusadeTip_8");
        else if (player.NeedsLevel(Step(id, Running)!.Level) && player.Pay(new Pile(ask.taoFaLingId, ask.nNum)))
        {
            foreach (var (old, _) in Mine(player)) Drop(player, old);
            Choices.Celebrate(player, id, finished: false);
            Tell(player, id, player.Role.Quests[id] = new Quest { State = Running, Ring = ask.nNum });
        }
    }

    [Answer("TaskQdtf", 200)]
    private void Merge(Player player, TaskQdtf.C_S_HeCheng_TaoFaLing ask)
    {
        // The first order has no lesser one to be made of.
        var isMade = Array.IndexOf(Orders, ask.nCompositeId) > 0
            && JsonDB.FusionSystemDBDict.Values.FirstOrDefault(row => row._mergeID == ask.nCompositeId) is { } recipe
            && World.Get<Composing>().Make(player, recipe, ask.nNum);
        if (!isMade) player.Tell(MergeWindow, 1, new Fusionsystem.Fusionsystem { windowparam = 0 });
    }

    private int UsesLeft(Player player) =>
        Math.Max(0, PerDay - DoneToday(player) - Mine(player).Where(quest => quest.Value.State != Offered).Sum(quest => quest.Value.Ring));
}
