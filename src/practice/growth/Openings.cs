namespace Lantern.Practice;

/// <summary>Which functions a character has, by <c>system_open</c>; tells all services once when one opens.</summary>
public sealed class Openings : Service
{
    private const int ByLevel = 1;

    private readonly Dictionary<int, int> added = [];

    /// <summary>Few services do anything when a function opens.</summary>
    private Service[] Hearers => field ??=
        [.. World.Services.Where(service => new Action<Player, int>(service.Opened).Method.DeclaringType != typeof(Service))];

    /// <summary>For an activity, whose level stands in its calendar row. Called in <see cref="Service.Start"/>.</summary>
    public void Add(int function, int level) => added[function] = level;

    /// <summary>None for a function that is closed to all.</summary>
    public int? LevelOf(int function) =>
        JsonDB.Get_system_openDB(function) is { _t_type: ByLevel, _t_active_way: ByLevel } row ? row._t_level_active
        : added.TryGetValue(function, out var level) ? level
        : null;

    /// <summary>Opens what his level allows and was not opened yet: also what has come into the game since he was last here.</summary>
    internal void CatchUp(Player player)
    {
        var known = player.Keep<OpenFunctions>().Ids;
        var fresh = JsonDB.system_openDBDict.Keys.Union(added.Keys).Where(id => !known.Contains(id) && player.HasOpen(id))
            .OrderBy(LevelOf).ToArray();
        if (fresh.Length == 0) return;
        known.UnionWith(fresh);
        // Asked once: a new character opens hundreds of functions together.
        var serving = Hearers.Where(service => service.Serves(player)).ToArray();
        foreach (var function in fresh) World.Each(serving, service => service.Opened(player, function));
        var begun = World.Services.Where(service => fresh.Contains(service.Function)).ToHashSet();
        World.Each(service =>
        {
            if (begun.Contains(service)) service.Greet(player);
        });
        player.Renew();
        if (begun.Count > 0) player.ShowLooks();
    }

    public sealed class OpenFunctions
    {
        public HashSet<int> Ids { get; set; } = [];
    }
}
