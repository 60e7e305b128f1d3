using System.Diagnostics.CodeAnalysis;

namespace Lantern.Practice;

/// <summary>
/// A battle whose sides are drawn up before anybody comes in: a duel, and the fights that players sign up for. People whom the
/// server leads take the free places; all of them fight as somebody of one level.
/// </summary>
public abstract class MatchBattle : Battle
{
    private readonly Dictionary<Role, int> sides = [];
    private readonly World world;
    private readonly int level;

    [SetsRequiredMembers]
    protected MatchBattle(World world, string map, int function, int level, IReadOnlyDictionary<int, (float X, float Y)> camps)
        : base(map, function, camps) => (this.world, this.level) = (world, level);

    /// <summary>Who fights, and for which side.</summary>
    public IReadOnlyDictionary<Role, int> Sides => sides;

    public void Enlist(Player player, int side) => sides[player.Role] = side;

    /// <summary>Brings each side up to so many people.</summary>
    public void Fill(int each)
    {
        var free = new Queue<Player>(world.Starter.Company.Select(part => world.Reach(part.Id)!)
            .Where(member => !sides.ContainsKey(member.Role) && world.Get<Company>().IsFree(member)).OrderBy(_ => world.Chance.Next()));
        foreach (var side in Camps.Keys)
        {
            var missing = each - sides.Values.Count(taken => taken == side);
            while (missing-- > 0 && free.TryDequeue(out var member)) Enlist(member, side);
        }
    }

    /// <summary>All who were enlisted come in. False, with the reason told, when the one for whom it begins cannot.</summary>
    public bool Begin(Player player)
    {
        if (!world.Get<Instances>().Enter(player, this)) return false;
        // A character may have been deleted since he was found.
        var others = sides.Keys.Where(role => role != player.Role).Select(role => world.Reach(role.Id)).OfType<Player>();
        foreach (var other in others.ToArray())
        {
            if (other.IsCompany) Call([other], level);
            else world.Get<Instances>().Join(other, this);
        }
        return true;
    }

    protected internal override (float X, float Y) Enter(Player player)
    {
        var (x, y) = base.Enter(player);
        // Where he waits for the beginning.
        if (player.IsCompany) World.Get<Company>().Send(player, x, y);
        return (x, y);
    }

    protected override int SideOf(Player player) => sides[player.Role];

    protected override void Ending() => KeepPeace();

    protected internal override void Left(Player player)
    {
        base.Left(player);
        SendHome(player);
    }
}
