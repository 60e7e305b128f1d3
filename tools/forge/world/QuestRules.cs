using System.Text.RegularExpressions;

namespace Lantern.Forge;

/// <summary>The story and side quests: their targets, links and rewards, and whether a player can keep up with them.</summary>
internal static partial class QuestRules
{
    private const int FirstStep = 10;

    /// <summary>Nobody shall arrive within a giant.</summary>
    private const int Nearby = 6;

    public static IEnumerable<string> Faults(World world) => [.. Story(world), .. Side(world)];

    private static IEnumerable<string> Story(World world)
    {
        var story = World.ByKey(world.Asset.task150defDBPairList);
        // The last one only says that the story is told.
        foreach (var (id, row) in story.OrderBy(row => row.Key).SkipLast(1))
        {
            var quest = new Quest(
                world.PlaceOf("task150def", id), row._t_name, row._t_status_desp, row._t_shortdesp, row._t_word, row._t_award,
                row._t_target, row._t_target_num.ToString(), row._t_flyShoes, row._t_needlevel);
            foreach (var fault in Check(world, quest)) yield return fault;
        }
        var isWhole = story.Keys.Order().SequenceEqual(Enumerable.Range(FirstStep, story.Count));
        if (!isWhole) yield return $"task150def: steps run from {FirstStep} on without a gap";
        foreach (var fault in Levels(world, story)) yield return fault;
    }

    private static IEnumerable<string> Side(World world)
    {
        var states = World.ByKey(world.Asset.taskbranchdefDBPairList);
        foreach (var (id, row) in states)
        {
            var quest = new Quest(
                world.PlaceOf("taskbranchdef", id), row._t_name, row._t_status_desp, row._t_shortdesp, row._t_word, row._t_award,
                row._t_target, row._t_target_num, row._t_flyShoes, row._t_needlevel);
            foreach (var fault in Check(world, quest)) yield return fault;
        }
        var definitions = World.ByKey(world.Asset.taskdefDBPairList);
        foreach (var id in states.Keys.Select(key => key / 100).Distinct())
        {
            var isDefined = id is >= 1000 and <= 2000 && definitions.ContainsKey(id);
            if (!isDefined) yield return $"side quest {id}: has no row in taskdef, or an id outside of 1000 to 2000";
            var isWhole = Enumerable.Range(1, 3).All(state => states.ContainsKey(id * 100 + state));
            if (!isWhole) yield return $"side quest {id}: lacks one of the states 1 to 3";
        }
    }

    private static IEnumerable<string> Check(World world, Quest quest)
    {
        var where = quest.Where;
        (string, string)[] texts =
            [("t_name", quest.Name), ("t_status_desp", quest.State), ("t_shortdesp", quest.Line), ("t_word", quest.Word)];
        foreach (var fault in World.Empty(where, texts)) yield return fault;
        foreach (var fault in world.ItemsOf(where, quest.Award)) yield return fault;
        var target = int.Parse(quest.Target);
        var person = world.People.GetValueOrDefault(target);
        if (person is null && !world.Monsters.ContainsKey(target)) yield return $"{where}: there is no target {target}";
        var isFerryman = person is { _is_map_npc: not "0" };
        if (isFerryman) yield return $"{where}: {person!._t_name} offers a journey and never comes to speak of quests";
        var counts = quest.Count is not ("" or "0");
        if (counts && !quest.Line.Contains($"/{quest.Count})")) yield return $"{where}: t_shortdesp shows another number than t_target_num";

        var shoes = world.Asset.FlyingShoesDBPairList.First().Value._sCanFlyMapId.Split(';');
        if (quest.Shoes.Length > 0 && !shoes.Contains(quest.Shoes.Split('_')[0]))
        {
            yield return $"{where}: t_flyShoes names a map that FlyingShoes lacks";
        }

        if (Link().Match(quest.Line) is not { Success: true } link)
        {
            yield return $"{where}: its line leads nowhere";
            yield break;
        }
        var (map, kind) = (link.Groups[1].Value, link.Groups[4].Value);
        var (x, y) = (int.Parse(link.Groups[2].Value), int.Parse(link.Groups[3].Value));
        foreach (var fault in world.Point(where, map, x, y)) yield return fault;
        if (world.Maps.GetValueOrDefault(map)?._need_level > quest.Level) yield return $"{where}: comes before he may enter {map}";
        bool IsNear(CsvRow row) => Math.Abs(row.Number("x") - x) <= Nearby && Math.Abs(row.Number("y") - y) <= Nearby;
        var there = world.Spawns.Exists(row => row["map"] == map && row["kind"] == kind && IsNear(row));
        if (kind != quest.Target || !there) yield return $"{where}: its line leads to {map} {x} {y}, where {target} is not";
    }

    /// <summary>Who follows the story alone reaches the level of each step, or lacks a quarter of one: a bounty pays that.</summary>
    private static IEnumerable<string> Levels(World world, Dictionary<int, task150defDB> story)
    {
        var growth = world.List("levels").ConvertAll(row => (int)row.Number("experience"));
        var kills = world.Spawns.Where(row => row["type"] == "502").GroupBy(row => row["kind"])
            .ToDictionary(rows => rows.Key, rows => int.Parse(Experience().Match(rows.First()["drops"]).Groups[1].Value));
        var (level, rest) = (1, 0);
        foreach (var (step, row) in story.OrderBy(row => row.Key).SkipLast(1))
        {
            var (where, needed) = (world.PlaceOf("task150def", step), row._t_needlevel);
            var reached = level + rest / (double)growth[level - 1];
            if (needed > reached + 0.25) yield return $"{where}: needs level {needed}, the story so far leads to {reached:0.0}";
            if (needed > level) (level, rest) = (needed, 0);
            rest += int.Parse(row._dynamic_show.Split('#')[1].Split(';')[0]) + kills.GetValueOrDefault(row._t_target) * row._t_target_num;
            while (rest >= growth[level - 1]) rest -= growth[level++ - 1];
        }
    }

    [GeneratedRegex(@"event:local_goto_([a-z]+)_(\d+)_(\d+)_(\d+)_\d+\]")]
    private static partial Regex Link();

    [GeneratedRegex(@"19001;(\d+);100")]
    private static partial Regex Experience();

    private sealed record Quest(
        string Where, string Name, string State, string Line, string Word, string Award, string Target, string Count, string Shoes,
        int Level);
}
