using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>One package for each model of <c>models.csv</c>, and one for each set of movements that <c>ani_dic</c> names.</summary>
internal sealed class ModelStep : IForgeStep
{
    private const string Models = "content/world/models.csv";
    private const string Controllers = "content/world/tables/ani_dic.csv";
    internal const string Weapon = "weapon";

    private static readonly Outfit[] Schools = [Outfits.SwordMan, Outfits.BladesMan, Outfits.MageMan, Outfits.GreatMan];

    public IEnumerable<string> Code =>
    [
        "tools/forge/models", "tools/forge/figures", "tools/forge/creatures", "tools/forge/things", "tools/forge/meshes",
        "src/engine/models", "src/engine/animation", "src/engine/prefabs", "src/engine/drawing/MeshData.cs",
        // Not all effects: a new one for a skill or a panel must not have every model made again.
        "tools/forge/effects/worn", "tools/forge/effects/EffectBuilder.cs", "tools/forge/effects/Ground.cs",
        "tools/forge/effects/Lasting.cs",
        "src/engine/particles",
    ];

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        var recipes = Recipes(sources);
        foreach (var (id, recipe) in recipes) yield return Package(id, () => Recipe(recipe).Build(id), recipe);
        foreach (var row in sources.Rows(Models).Rows.Where(row => row["kind"] == Weapon))
        {
            foreach (var (school, outfit) in Schools.Index())
            {
                var id = $"{row["model"]}{1002 + school * 10}";
                yield return Package(id, () => Weapons.ToPrefab(id, outfit with { Style = Style(row["recipe"]) }),
                    $"{row["recipe"]} {outfit.Name}");
            }
        }
        foreach (var (controller, recipe) in ControllersOf(sources, recipes))
        {
            yield return Job.Package($"ab/{controller}.assetbundle", [], package =>
            {
                using var bytes = new MemoryStream();
                using (var file = new BinaryWriter(bytes)) Recipe(recipe).Controller(controller).Save(file);
                package.Add(controller + ".animator", bytes.ToArray());
            }, recipe);
        }
    }

    private static ModelRecipe Recipe(string name) =>
        Cast.All.GetValueOrDefault(name) ?? throw new InvalidDataException($"{Models}: the recipe '{name}' is not in the cast.");

    private static WeaponStyle Style(string name) =>
        WeaponStyle.All.GetValueOrDefault(name) ?? throw new InvalidDataException($"{Models}: there is no weapon style '{name}'.");

    /// <summary>Recipe by package. A player's body has two, for a man and a woman.</summary>
    public static Dictionary<string, string> Recipes(SourceTree sources)
    {
        var found = new Dictionary<string, string>();
        foreach (var row in sources.Rows(Models).Rows.Where(row => row["kind"] != Weapon))
        {
            var names = row["recipe"].Split(' ');
            for (var i = 0; i < names.Length; i++) found[names.Length == 1 ? row["model"] : $"{row["model"]}000{i + 1}"] = names[i];
        }
        return found;
    }

    /// <summary>Whose movements a controller holds: those of the first model that uses it.</summary>
    public static Dictionary<string, string> ControllersOf(SourceTree sources, Dictionary<string, string> recipes)
    {
        var found = new Dictionary<string, string>();
        foreach (var row in sources.Rows(Controllers).Rows)
        {
            var key = row["key"];
            // A player's key is his school and his sex: 100200.
            if (key.Length == 6) key = $"61{int.Parse(key[..3]) - 99:D3}000{int.Parse(key[3..]) - 199}";
            // All wings beat alike, and all cloaks hang alike.
            else if (key is "37000" or "38000") key = key[..^1] + "1";
            if (recipes.TryGetValue(key, out var recipe)) found.TryAdd(row["controller_name"], recipe);
        }
        return found;
    }

    private static Job Package(string id, Func<Node> build, string settings) =>
        Job.Package($"ab/{id}.assetbundle", [], package => new PrefabWriter(package).Write(build()), settings);
}

internal sealed class ModelCheck : ICheck
{
    public IEnumerable<string> Run(SourceTree sources)
    {
        var recipes = ModelStep.Recipes(sources);
        foreach (var (id, recipe) in recipes)
        {
            if (!Cast.All.ContainsKey(recipe))
                yield return $"content/world/models.csv: {id} asks for the recipe '{recipe}', which is not in the cast";
        }
        foreach (var row in sources.Rows("content/world/models.csv").Rows.Where(row => row["kind"] == ModelStep.Weapon))
        {
            if (!WeaponStyle.All.ContainsKey(row["recipe"])) yield return $"{row.Place}: there is no weapon style '{row["recipe"]}'";
        }
        var moved = ModelStep.ControllersOf(sources, recipes);
        foreach (var row in sources.Rows("content/world/tables/ani_dic.csv").Rows)
        {
            if (!moved.ContainsKey(row["controller_name"])) yield return $"ani_dic: no model gives movements to '{row["controller_name"]}'";
        }
    }
}
