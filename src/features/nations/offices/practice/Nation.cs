namespace Lantern.Practice;

/// <summary>A nation as it is kept from run to run. Change it through <see cref="Offices"/>, so that its people hear of it.</summary>
public sealed class Nation
{
    private const int FirstFunds = 10_000;

    public int Id { get; set; }

    public int Funds { get; set; } = FirstFunds;

    /// <summary>Empty until somebody writes one.</summary>
    public string Notice { get; set; } = "";

    /// <summary>0 for none.</summary>
    public int Ally { get; set; }

    /// <summary>Nations that wish to be its ally, with the second in which they asked.</summary>
    public SortedDictionary<int, int> Suitors { get; set; } = [];

    /// <summary>Who holds an office, by role id.</summary>
    public SortedDictionary<long, Post> Officers { get; set; } = [];

    /// <summary>The role id of its commander, who may hold an office as well; 0 for none.</summary>
    public long Commander { get; set; }

    public int WarsWon { get; set; }

    public int WarsLost { get; set; }

    public Kept Kept { get; set; } = new();

    /// <summary>What a feature keeps of this nation: its research, who moved there today.</summary>
    public T Keep<T>() where T : class, new() => Kept.Get<T>();
}

/// <param name="Office">A row of <c>country_office</c>.</param>
/// <param name="Since">Seconds since 1970.</param>
public sealed record Post(int Office, int Since);
