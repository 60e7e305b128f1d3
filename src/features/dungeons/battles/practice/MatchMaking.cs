namespace Lantern.Practice;

/// <summary>
/// A battle for which players sign up alone. Whoever searches is matched within seconds; people whom the server leads take the
/// places that are left.
/// </summary>
public abstract class MatchMaking : Service
{
    /// <summary>What clients are told of their search.</summary>
    protected const int Searching = 1, SearchOver = -1;

    private const int PerSide = 3;

    /// <summary>Levels by which those whom the server leads are weaker, so that players decide it.</summary>
    private const int Handicap = 6;

    /// <summary>Milliseconds: of a search, and for which clients show whom one will fight.</summary>
    private const int Search = 4000, Introduction = 5500;

    /// <summary>Seconds between two calls for others.</summary>
    private const int BetweenCalls = 30;

    private readonly List<Player> searching = [];
    private readonly Dictionary<Player, ScoredBattle> found = [];
    private readonly Dictionary<long, int> called = [];

    /// <summary>The text that calls others to it.</summary>
    protected abstract string Call { get; }

    protected abstract ScoredBattle Draw(int level);

    protected abstract void TellStatus(Player player, int status);

    /// <summary>Who will fight, the sides in turn.</summary>
    protected abstract void TellMatch(Player player, IEnumerable<Role> fighters);

    protected internal override void Left(Player player)
    {
        searching.Remove(player);
        found.Remove(player);
    }

    [Answer(101)]
    protected void SignUp(Player player)
    {
        if (player.Place is null || found.ContainsKey(player)) return;
        if (World.Get<Teams>().Find(player) is not null) player.Refuse("MATCH_IN_TEAM");
        else if (!IsFree(player)) player.Refuse(player.Dead ? "INSTANCE_DEAD" : "INSTANCE_INSIDE");
        else
        {
            if (!searching.Contains(player))
            {
                searching.Add(player);
                World.After(Search, () => Match(player));
            }
            TellStatus(player, Searching);
        }
    }

    [Answer(102)]
    protected void Cancel(Player player) => searching.Remove(player);

    /// <summary>He has been paid when it ended.</summary>
    [Answer(104)]
    protected void Leave(Player player)
    {
        if (World.Get<Instances>().Of(player) is ScoredBattle { IsOver: true }) World.Get<Travel>().GoBack(player);
    }

    [Answer(106)]
    protected void Invite(Player player)
    {
        if (World.Seconds - called.GetValueOrDefault(player.Role.Id, -BetweenCalls) < BetweenCalls)
        {
            player.Refuse("MATCH_CALLED");
            return;
        }
        called[player.Role.Id] = World.Seconds;
        World.Get<Chat>().SayAndEcho(player, Channel.World, Starter.Say(Call));
        player.Alert(Starter.Say("MATCH_CALL_SENT"));
    }

    /// <summary>The battle he was found for begins, with everybody; he is in it already when another was faster.</summary>
    protected void Begin(Player player)
    {
        if (!found.TryGetValue(player, out var battle)) return;
        var others = found.Where(entry => entry.Value == battle).Select(entry => entry.Key).ToArray();
        if (battle.Begin(player))
        {
            foreach (var other in others) found.Remove(other);
            return;
        }
        // Or he could not search again until the match has waited long enough.
        found.Remove(player);
        TellStatus(player, SearchOver);
    }

    private bool IsFree(Player player) =>
        player is { Dead: false, Place: not null } && World.Get<Instances>().Of(player) is not { IsOver: false };

    private void Match(Player first)
    {
        if (!searching.Contains(first)) return;
        foreach (var busy in searching.FindAll(player => !IsFree(player) || World.Get<Teams>().Find(player) is not null))
        {
            searching.Remove(busy);
            TellStatus(busy, SearchOver);
        }
        if (!searching.Contains(first)) return;
        var battle = Draw(Math.Max(1, (int)searching.Average(player => player.Level) - Handicap));
        var sides = battle.Camps.Keys.ToArray();
        Player[] players = [.. searching.Take(sides.Length * PerSide)];
        foreach (var (i, player) in players.Index())
        {
            searching.Remove(player);
            battle.Enlist(player, sides[i % sides.Length]);
            found[player] = battle;
        }
        battle.Fill(PerSide);
        var turns = battle.Sides.GroupBy(one => one.Value).SelectMany(side => side.Select((one, i) => (one.Key, Turn: i, Side: side.Key)));
        Role[] fighters = [.. turns.OrderBy(one => one.Turn).ThenBy(one => one.Side).Select(one => one.Key)];
        foreach (var player in players) TellMatch(player, fighters);
        // Some clients ask for it themselves, unless a key or a gate has closed what they showed.
        World.After(Introduction, () =>
        {
            foreach (var waiting in players.Where(player => found.GetValueOrDefault(player) == battle)) Begin(waiting);
        });
    }
}
