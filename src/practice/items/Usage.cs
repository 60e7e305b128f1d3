namespace Lantern.Practice;

/// <summary>A thing that a player wants to use. He owns it, and has the level for it unless it is gear.</summary>
/// <param name="Count">How many he wants to use: at least one, and no more than lie there.</param>
public sealed record Usage(Player Player, int Position, Item Piece, itemdefDB Row, int Count)
{
    /// <summary>Takes so many from the bag.</summary>
    public void Spend(int count = 1)
    {
        Player.World.Get<Bags>().TakeFrom(Player, Position, count);
        Player.Did(Deed.Used, Piece.Type, count);
    }
}
