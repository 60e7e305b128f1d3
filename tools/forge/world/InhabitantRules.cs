/*
 * Checks the tables of models, spawns, waves, people and monsters against each other and reports
 * each mismatch as a line of text that starts with its place. Faults joins the five checks; each
 * walks its own rows and looks up the keys in World. A row that fails one test mostly goes on to
 * the next, so a single mistake can bring several lines.
 */
namespace Lantern.Forge;

/// <summary>People, monsters and plants: their models, and where they stand.</summary>
internal static class InhabitantRules
{
    /// <summary>
    /// Compared as text with a spawn's type. It decides whether the spawn's kind is looked up among
    /// people or among monsters.
    /// </summary>
    private const string Person = "500";

    /// <summary>
    /// The list is filled at once, so all checks have run before the caller sees the first fault.
    /// </summary>
    public static IEnumerable<string> Faults(World world) =>
        [.. Models(world), .. Spawns(world), .. Waves(world), .. People(world), .. Monsters(world)];

    private static IEnumerable<string> Models(World world)
    {
        var colliders = World.ByKey(world.Asset.model_colliderDBPairList);
        var controllers = World.ByKey(world.Asset.ani_dicDBPairList);
        foreach (var row in world.List("models"))
        {
            var model = row.Whole("model");
            // What is worn or walks along stands in nobody's way, and shares its movements.
            if (row["kind"] is "wing" or "cloak" or "pet" or "treasure" or "weapon") continue;
            if (!colliders.ContainsKey(model)) yield return $"{row.Place}: model {model} has no collider";
            // Players are left out because their controllers go by school and sex, not by model;
            // the loop below looks for those.
            if (row["kind"] != "player" && !controllers.ContainsKey(model)) yield return $"{row.Place}: model {model} has no controller";
        }
        // School 3, for example, needs the controllers 3200, 3201, 999003200 and 999003201.
        foreach (var job in world.Jobs.Keys)
        {
            // A man and a woman of each school, in the world and on panels.
            foreach (var key in new[] { 200, 201 }.SelectMany(sex => new[] { job * 1000 + sex, 999_000_000 + job * 1000 + sex }))
            {
                if (!controllers.ContainsKey(key)) yield return $"{world.PlaceOf("jobskilldef", job)}: there is no controller {key}";
            }
        }
    }

    private static IEnumerable<string> Spawns(World world)
    {
        foreach (var row in world.Spawns)
        {
            var kind = row.Whole("kind");
            var isPerson = row["type"] == Person;
            // An unknown kind gives null here, which the next test reports; the later tests still
            // run for that row.
            var name = isPerson ? world.People.GetValueOrDefault(kind)?._t_name : world.Monsters.GetValueOrDefault(kind)?._name;
            if (name is null) yield return $"{row.Place}: there is no kind {kind}";
            else if (name != row["name"]) yield return $"{row.Place}: {row["name"]} is called {name} in its table";
            if (world.Monsters.TryGetValue(kind, out var monster) && monster._res_id != row["model"])
            {
                yield return $"{row.Place}: {name} has the model {monster._res_id} in its table";
            }
            if (!world.Models.Contains(row["model"])) yield return $"{row.Place}: there is no model {row["model"]}";
            if (!isPerson && row.Number("life") < 1) yield return $"{row.Place}: {name} has no life";
            foreach (var fault in world.Point(row.Place, row["map"], row.Number("x"), row.Number("y"))) yield return fault;
            foreach (var fault in world.ItemsOf(row.Place, row["drops"])) yield return fault;
            foreach (var drop in row["drops"].Split('|', StringSplitOptions.RemoveEmptyEntries))
            {
                // A drop has exactly three parts, and the last is a chance from 1 to 100: "7;1;50"
                // passes, while "7;1" and "7;1;0" do not. The pattern is tried first, so the
                // chance is parsed only when there are three parts.
                var isSound = drop.Split(';') is [_, _, var chance] && int.Parse(chance) is >= 1 and <= 100;
                if (!isSound) yield return $"{row.Place}: bad drop {drop}";
            }
        }
    }

    private static IEnumerable<string> Waves(World world)
    {
        foreach (var row in world.List("waves"))
        {
            // Waves bring monsters only; the id of a person is not accepted.
            if (!world.Monsters.ContainsKey(row.Whole("kind"))) yield return $"{row.Place}: there is no kind {row["kind"]}";
            foreach (var fault in world.ItemsOf(row.Place, row["drops"])) yield return fault;
        }
    }

    private static IEnumerable<string> People(World world)
    {
        var places = World.ByKey(world.Asset.npcgenDBPairList);
        foreach (var (id, person) in world.People.Where(person => world.IsPlaced("npcdef", person.Key)))
        {
            var where = world.PlaceOf("npcdef", id);
            // A person's own map must agree with two other tables: a spawn with this id on that
            // map, and the entry in npcgen. A missing entry counts as a mismatch.
            var stands = world.Spawns.Exists(row => row["kind"] == id.ToString() && row["map"] == person._t_place);
            var isFound = places.GetValueOrDefault(id)?._t_map == person._t_place;
            if (!stands || !isFound) yield return $"{where}: {person._t_name} stands nowhere, or in two places";
            if (person._t_word.Length == 0) yield return $"{where}: {person._t_name} has nothing to say";
            // The kind of the list stands before the "#".
            foreach (var map in person._is_map_npc.Split('#', '|').Skip(1).Where(map => !world.Maps.ContainsKey(map)))
            {
                // "3#a|b" splits into 3, a and b; the first is skipped, and a and b must both be
                // maps. An empty text leaves nothing to check.
                yield return $"{where}: leads to no map {map}";
            }
        }
    }

    private static IEnumerable<string> Monsters(World world)
    {
        foreach (var (id, monster) in world.Monsters)
        {
            // Only spawns count here. A monster that comes in waves alone is reported as well.
            var appears = world.Spawns.Exists(row => row["kind"] == id.ToString());
            if (!appears && world.IsPlaced("mondef", id)) yield return $"{world.PlaceOf("mondef", id)}: {monster._name} appears nowhere";
        }
    }
}
