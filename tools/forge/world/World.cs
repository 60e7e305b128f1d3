namespace Lantern.Forge;

/// <summary>The content as the checks look at it: typed rows by key, and the lists of the starter world.</summary>
internal sealed class World
{
    private const string Folder = "content/world";
    private readonly TableReader tables;
    private readonly SourceTree sources;

    public World(SourceTree sources)
    {
        this.sources = sources;
        tables = TableFiles.Read(sources.Root);
        var asset = tables.Asset;
        Maps = ByKey(asset.mapinfoDBPairList);
        Items = ByKey(asset.itemdefDBPairList);
        People = ByKey(asset.npcdefDBPairList);
        Monsters = ByKey(asset.mondefDBPairList);
        Jobs = ByKey(asset.jobskilldefDBPairList);
        Buffs = ByKey(asset.buff_msgDBPairList);
        Settings = ByKey(asset.global_configDBPairList).ToDictionary(row => row.Key, row => row.Value._var);
        Texts = ByKey(asset.words_configDBPairList).ToDictionary(row => row.Key, row => row.Value._content);
        Spawns = List("spawns");
        Models = List("models").Select(row => row["model"]).ToHashSet();
        Effects = List("effects").Select(row => row["effect"]).ToHashSet();
        Functions = sources.Rows("src/game/ui/functions/functions.csv").Rows.Select(row => row["function"]).ToHashSet();
        Functions.UnionWith(asset.func_dynamic_openDBPairList.Select(row => row.Key.ToString()));
        var skin = new SkinCatalogue(sources);
        Sprites = [.. skin.Pieces.Keys, .. skin.Sprites.Where(sprite => !sprite.Place.Contains('/')).Select(sprite => sprite.Name)];
        Icons = sources.Files($"{SkinCatalogue.Folder}/items", "*.png").Select(file => Path.GetFileNameWithoutExtension(file)!).ToHashSet();
    }

    public ClientConfigDB Asset => tables.Asset;

    public IReadOnlyDictionary<string, mapinfoDB> Maps { get; }

    public IReadOnlyDictionary<int, itemdefDB> Items { get; }

    public IReadOnlyDictionary<int, npcdefDB> People { get; }

    public IReadOnlyDictionary<int, mondefDB> Monsters { get; }

    public IReadOnlyDictionary<int, jobskilldefDB> Jobs { get; }

    public IReadOnlyDictionary<int, buff_msgDB> Buffs { get; }

    public IReadOnlyDictionary<string, string> Settings { get; }

    public IReadOnlyDictionary<string, string> Texts { get; }

    public List<CsvRow> Spawns { get; }

    public HashSet<string> Models { get; }

    public HashSet<string> Effects { get; }

    /// <summary>Ids that the function dispatcher knows.</summary>
    public HashSet<string> Functions { get; }

    /// <summary>Names of all that lies in an atlas.</summary>
    public HashSet<string> Sprites { get; }

    /// <summary>Numbers of item icons.</summary>
    public HashSet<string> Icons { get; }

    public static World Of(SourceTree sources) => sources.Once(() => new World(sources));

    /// <summary>With the rows that features add, as the practice server reads them.</summary>
    public List<CsvRow> List(string name) =>
    [
        .. new[] { Folder, "src/features" }.SelectMany(folder => sources.Files(folder, name + ".csv"))
            .Where(file => !file.Contains("/tables/", StringComparison.Ordinal)).SelectMany(file => sources.Rows(file).Rows),
    ];

    public string PlaceOf(string table, object key) => tables.PlaceOf(table, key.ToString()!) ?? table;

    /// <summary>A row of the starter world, which must be found in it; a feature may describe what is only ever shown.</summary>
    public bool IsPlaced(string table, object key) => PlaceOf(table, key).StartsWith(Folder, StringComparison.Ordinal);

    public static Dictionary<TKey, TRow> ByKey<TKey, TRow>(IEnumerable<DBPair<TKey, TRow>> pairs)
        where TKey : notnull
        where TRow : class =>
        pairs.ToDictionary(pair => pair.Key, pair => pair.Value);

    /// <summary>What is wrong with a place on a map; nothing when it lies on it.</summary>
    public IEnumerable<string> Point(string where, string map, float x, float y)
    {
        if (!Maps.ContainsKey(map)) yield return $"{where}: there is no map {map}";
        else if (x is <= 1 or >= 119 || y is <= 1 or >= 119) yield return $"{where}: ({x}, {y}) lies outside of {map}";
    }

    /// <summary>Items of a list <c>id;count|...</c> that do not exist.</summary>
    public IEnumerable<string> ItemsOf(string where, string list) => Unknown(where, list, "item", Items.ContainsKey);

    public static IEnumerable<string> Unknown(string where, string list, string what, Func<int, bool> exists) =>
        from entry in list.Split('|', StringSplitOptions.RemoveEmptyEntries)
        let id = entry.Split(';')[0]
        where !int.TryParse(id, out var number) || !exists(number)
        select $"{where}: there is no {what} {id}";

    /// <summary>The names of those texts that are empty.</summary>
    public static IEnumerable<string> Empty(string where, params (string Name, string Text)[] texts) =>
        texts.Where(text => text.Text.Length == 0).Select(text => $"{where}: {text.Name} is empty");
}
