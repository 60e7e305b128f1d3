using System.Diagnostics.CodeAnalysis;

namespace Lantern.Practice;

/// <summary>A run of a guild: mates whom the server leads come along, and its waves are counted on a panel of its own.</summary>
public abstract class GuildRun : Instance
{
    private readonly List<Player> mates = [];

    [SetsRequiredMembers]
    protected GuildRun(string map, int function) => (Map, Type, Function, Seconds) = (map, 0, function, 600);

    protected int Total => Waves.Sum(wave => wave.Foes.Count);

    protected int Slain { get; private set; }

    public void Call(IEnumerable<Player> friends, Player leader)
    {
        foreach (var friend in friends.Where(friend => Place.World.Get<Instances>().Join(friend, this)))
        {
            mates.Add(friend);
            Place.World.Get<Company>().Follow(friend, leader);
        }
    }

    protected internal override void Fell(Monster monster) => Slain++;

    /// <summary>With the last one who is led by a client the mates go home.</summary>
    protected internal override void Left(Player player)
    {
        if (Players.Any(other => !other.IsCompany)) return;
        Place.World.After(0, () =>
        {
            foreach (var mate in mates) Place.World.Get<Company>().Dismiss(mate);
            mates.Clear();
        });
    }

    /// <summary>Tells the end in words of its own.</summary>
    protected internal override FuBenDisplayInfo.DisPlay? Result(Player player, IReadOnlyList<Pile> earned)
    {
        player.Tell(End());
        return null;
    }

    protected abstract ProtoRecord End();
}
