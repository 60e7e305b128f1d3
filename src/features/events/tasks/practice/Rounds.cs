using System.Collections;

namespace Lantern.Practice;

/// <summary>What Auntie Luo needs today.</summary>
public sealed class DailyQuests : QuestFamily
{
    public override int Function => 99701;

    protected internal override int Kind => 16;

    protected internal override int PerDay => 2;

    protected override IDictionary Rows => JsonDB.taskDailyDefDBDict;
}

/// <summary>Captain Han's roads.</summary>
public sealed class GuardRounds : QuestFamily
{
    public override int Function => 12;

    protected internal override int Kind => 7;

    protected internal override int PerDay => 3;

    protected override IDictionary Rows => JsonDB.taskGuarddefDBDict;
}

/// <summary>Errands of the nation, for the herald.</summary>
public sealed class NationRounds : QuestFamily
{
    public override int Function => 25;

    protected internal override int Kind => 8;

    protected internal override int PerDay => 2;

    protected override IDictionary Rows => JsonDB.tasknormalCydefDBDict;
}

/// <summary>Fights in the marches of another nation. A hundred numbers belong to each.</summary>
public sealed class RoundsAbroad : QuestFamily
{
    public override int Function => 21;

    protected internal override int Kind => 9;

    protected internal override int PerDay => 2;

    protected override IDictionary Rows => JsonDB.taskenemyCydefDBDict;

    protected override bool Suits(Player player, int id) => NationOf(id) != player.Role.Nation;

    /// <summary>The same enemies at home do not count.</summary>
    protected override void Count(Player player, int target)
    {
        var nation = JsonDB.Get_mapinfoDB(player.Place?.Id ?? "")?._county;
        if (Mine(player).Any(quest => quest.Value.State != Running || NationOf(quest.Key) == nation)) base.Count(player, target);
    }

    private int NationOf(int id) => (id - Ids[0]) / 100 + 1;
}

/// <summary>Beacons are lit one after the other; the ring of the quest is the one whose turn it is.</summary>
public sealed class BeaconRounds : QuestFamily
{
    private readonly Dictionary<int, int[]> beacons = [];

    public override int Function => 11;

    protected internal override int Kind => 10;

    protected internal override int PerDay => 1;

    protected override IDictionary Rows => JsonDB.taskfhlydefDBDict;

    protected override Quest Begin(Player player, int id) => new() { State = Offered, Ring = BeaconsOf(id)[0] };

    public override void GiveUp(Player player, int id)
    {
        if (player.Role.Quests.TryGetValue(id, out var quest)) quest.Ring = BeaconsOf(id)[0];
        base.GiveUp(player, id);
    }

    protected override void Count(Player player, int target)
    {
        foreach (var (id, quest) in Mine(player))
        {
            if (quest.State != Running || quest.Ring != target) continue;
            quest.Ring = BeaconsOf(id)[Math.Min(quest.Count + 1, BeaconsOf(id).Length - 1)];
            Advance(player, id, quest);
            if (quest.State == Running) player.Alert(Starter.Say("TASKS_NEXT_BEACON"));
        }
    }

    private int[] BeaconsOf(int id)
    {
        if (beacons.TryGetValue(id, out var known)) return known;
        var row = JsonDB.Get_taskfhlydefDB(id * 100 + Running)!;
        return beacons[id] = Parse.Numbers(row._t_target, '|');
    }
}
