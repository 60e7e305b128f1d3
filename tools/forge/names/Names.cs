namespace Lantern.Forge;

/// <summary>What code, rows and layouts ask for by a name or number.</summary>
internal enum Named
{
    Text,
    Setting,
    Help,
    Item,
    Monster,
    Model,
    Effect,

    /// <summary>Keeps copies of an effect that is often needed.</summary>
    Pool,

    /// <summary>Part of an atlas.</summary>
    Sprite,

    /// <summary>A sprite, or loaded from <c>data/i</c>.</summary>
    Icon,

    /// <summary>Loaded from <c>data/CommonTex</c>.</summary>
    Painting,

    /// <summary>Any of these, or loaded from another folder, as maps and titles are.</summary>
    Picture,

    /// <summary>The number of a monster's face.</summary>
    Portrait,
    Template,

    /// <summary>The number of something that opens to a character.</summary>
    Function,

    /// <summary>With its family: <c>Mount.S_C_MountData</c>.</summary>
    Record,
}

/// <summary>All that exists under a name.</summary>
internal sealed class Names(SourceTree sources)
{
    private readonly World world = World.Of(sources);
    private readonly LayoutIndex layouts = LayoutIndex.Of(sources);
    private readonly HashSet<string> functions =
    [
        .. FunctionCheck.NeedNoRow, .. World.Of(sources).Asset.system_openDBPairList.Select(function => $"{function.Key}"),
    ];
    private readonly HashSet<string> files = JobCheck.Planned(sources).Select(job => job.Path).ToHashSet(StringComparer.OrdinalIgnoreCase);
    private readonly HashSet<string> loaded =
    [
        .. JobCheck.Planned(sources).Where(job => job.Path.StartsWith("data/")).Select(job => Path.GetFileNameWithoutExtension(job.Path)),
    ];

    public static Names Of(SourceTree sources) => sources.Once(() => new Names(sources));

    /// <summary>Nothing when it exists, or stands for none.</summary>
    public IEnumerable<Finding> Missing(string place, Named kind, string name) =>
        name is "" or "0" or "null" or ['-', ..] || Has(kind, name) ? []
        : [new(place, $"there is no {(kind == Named.Help ? "help text" : kind.ToString().ToLowerInvariant())} {name}")];

    private bool Has(Named kind, string name) => kind switch
    {
        Named.Text => world.Texts.ContainsKey(name),
        Named.Setting => world.Settings.ContainsKey(name),
        Named.Help => world.Asset.HelpDBPairList.Exists(help => help.Key.ToString() == name),
        Named.Item => int.TryParse(name, out var item) && world.Items.ContainsKey(item),
        Named.Monster => int.TryParse(name, out var monster) && world.Monsters.ContainsKey(monster),
        Named.Model => world.Models.Contains(name) || IsPackage(name),
        Named.Effect => IsPackage(name),
        Named.Pool => SceneStep.HasPool(name),
        Named.Sprite => world.Sprites.Contains(name),
        Named.Icon => world.Sprites.Contains(name) || files.Contains($"data/i/{name}.bytes"),
        Named.Painting => files.Contains($"data/CommonTex/{name}.bytes"),
        Named.Picture => world.Sprites.Contains(name) || loaded.Contains(name),
        Named.Function => functions.Contains(name),
        Named.Record => typeof(ProtoRecord).Assembly.GetType(name) is not null,
        Named.Portrait => Has(Named.Icon, $"head_Boss_{name}"),
        _ => layouts.Resources.Contains(name) || files.Contains($"resources/{name}.assetbundle"),
    };

    private bool IsPackage(string name) => files.Contains($"ab/{name}.assetbundle");
}
