namespace Lantern.Practice;

/// <summary>What is kept of each city, by its map.</summary>
public sealed class CityBook
{
    public SortedDictionary<string, City> Cities { get; set; } = [];

    /// <summary>The guilds of the company have got theirs.</summary>
    public bool IsSeeded { get; set; }

    public City Of(string map) => Cities.TryGetValue(map, out var city) ? city : Cities[map] = new City();
}

public sealed class City
{
    /// <summary>When its guild took it, in seconds since 1970.</summary>
    public int Since { get; set; }

    /// <summary>The newest first.</summary>
    public List<Capture> Chronicle { get; set; } = [];

    /// <summary>What guilds have paid to fight for it, by their ids.</summary>
    public SortedDictionary<long, int> Bids { get; set; } = [];

    public int RaidsToday { get; set; }

    public int RaidsYesterday { get; set; }
}

public sealed record Capture(int Time, int Nation, string Guild);
