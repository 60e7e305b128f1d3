namespace Lantern.Practice;

public enum Phase
{
    /// <summary>Clients are loading the map.</summary>
    Arriving,
    Countdown,
    Fighting,
    Won,
    Lost,
}

/// <summary>
/// One run through a private copy of a map. A feature fills it in and hands it to <see cref="Instances.Enter"/>; a run with other
/// goals than its waves derives from it.
/// </summary>
public partial class Instance
{
    public required string Map { get; init; }

    /// <summary>The kind of dungeon, by which clients choose their result screen.</summary>
    public required int Type { get; init; }

    /// <summary>Its row in the table of that kind.</summary>
    public int Id { get; init; }

    /// <summary>Whose deeds <see cref="Deed.Played"/> and <see cref="Deed.Won"/> are reported; 0: none.</summary>
    public int Function { get; init; }

    /// <summary>The time limit, from the end of the countdown.</summary>
    public int Seconds { get; init; } = 300;

    /// <summary>Without any, the run lasts until its feature calls <see cref="Win"/> or it is lost.</summary>
    public IReadOnlyList<Wave> Waves { get; init; } = [];

    /// <summary>What the one who opens it pays.</summary>
    public IReadOnlyList<Pile> Cost { get; init; } = [];

    /// <summary>Shown inside, and given to each winner.</summary>
    public IReadOnlyList<Pile> Rewards { get; init; } = [];

    /// <summary>Called for each winner before he is paid and told: keep his progress here.</summary>
    public Action<Player>? OnWin { get; init; }

    /// <summary>Who lost his line in it is taken back in. When nobody else is there, it waits for him until its time is up.</summary>
    public bool TakesBack { get; set; }

    /// <summary>Told to whoever is taken back in.</summary>
    public string Name { get; init; } = "";

    public Place Place { get; internal set; } = null!;

    public Phase Phase { get; internal set; }

    public bool IsOver => Phase is Phase.Won or Phase.Lost;

    /// <summary>Who is inside.</summary>
    public IReadOnlyList<Player> Players => Party;

    /// <summary>How many waves have come.</summary>
    public int WavesCome { get; internal set; }

    /// <summary>The monsters of the present wave, with its dead.</summary>
    public List<Monster> Foes { get; } = [];

    /// <summary>Whole seconds of fighting, so far or in all.</summary>
    public int Elapsed => Phase < Phase.Fighting ? 0 : (int)(((IsOver ? EndedAt : Place.World.Now) - BeganAt) / 1000);

    /// <summary>Seconds on its clock.</summary>
    public virtual int TimeLeft => Math.Max(0, Seconds - Elapsed);

    internal List<Player> Party { get; } = [];

    /// <summary>Role ids of all who have been in it. However often somebody comes back, it counts once.</summary>
    internal HashSet<long> Entered { get; } = [];

    /// <summary>Role ids of those who lost their line in it. They are paid with the others.</summary>
    internal HashSet<long> Missing { get; } = [];

    /// <summary>Whose clients have seen the countdown.</summary>
    internal HashSet<Player> Counted { get; } = [];

    /// <summary>Nobody is in it whom a client leads.</summary>
    internal bool IsDeserted => Party.TrueForAll(member => member.IsCompany);

    internal long BeganAt { get; set; }

    internal long EndedAt { get; set; }

    public void Win() => Place.World.Get<Instances>().End(this, Phase.Won);

    public void Lose() => Place.World.Get<Instances>().End(this, Phase.Lost);

    /// <summary>Puts one more monster into the present wave.</summary>
    public Monster Add(Spawn spawn)
    {
        var monster = new Monster(Place.World, spawn, JsonDB.Get_mondefDB(spawn.Kind)!);
        Foes.Add(monster);
        Place.Add(monster);
        return monster;
    }

    /// <summary>Seconds that one may stay after the end.</summary>
    protected internal virtual int Lingering => 2 * ResultSeconds;

    /// <summary>It goes on without anybody whom a client leads, until it is won or lost.</summary>
    protected internal virtual bool Lasts => TakesBack && Party.Count == 0 && Missing.Count > 0;

    /// <summary>Somebody comes in. Answers where he arrives: side by side, one to the right, one to the left.</summary>
    protected internal virtual (float X, float Y) Enter(Player player)
    {
        var beside = (Party.Count + 1) / 2 * (Party.Count % 2 == 0 ? -2 : 2);
        return (Place.Row._trans_x + beside, Place.Row._trans_y);
    }

    /// <summary>Where those who come in look: at the first foe, or without any at the middle of the map.</summary>
    protected internal virtual (float X, float Y)? Ahead => Waves.FirstOrDefault()?.Foes is [var foe, ..] ? (foe.X, foe.Y) : null;

    /// <summary>The countdown is over.</summary>
    protected internal virtual void Began()
    {
    }

    /// <summary>Once a second of the fight.</summary>
    protected internal virtual void EverySecond()
    {
    }

    protected internal virtual void Fell(Monster monster)
    {
    }

    /// <summary>One of its players has fallen.</summary>
    protected internal virtual void Fell(Player player, Fighter by)
    {
        // While one of those whom a client leads stands, the fallen come back.
        if (Party.TrueForAll(member => member.Dead || member.IsCompany)) Lose();
    }

    /// <summary>He is on his feet again, where he fell.</summary>
    protected internal virtual void Rose(Player player)
    {
    }

    /// <summary>One of its players has gone, before the end or after it.</summary>
    protected internal virtual void Left(Player player)
    {
    }

    protected internal virtual void Cleared() => Win();

    protected internal virtual void TimeIsUp() => Lose();

    /// <summary>Whether the end is a victory for him.</summary>
    protected internal virtual bool HasWon(Player player) => Phase == Phase.Won;

    /// <summary>What a victory brings him. He sees it inside.</summary>
    protected internal virtual IEnumerable<Pile> Promised(Player player) => Rewards;

    /// <summary>What one of its players is given at the end.</summary>
    protected internal virtual IEnumerable<Pile> Earned(Player player) => Phase == Phase.Won ? Promised(player) : [];
}
