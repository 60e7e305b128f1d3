namespace Lantern;

/// <summary>A piece and the suit into which it can be tied.</summary>
internal sealed record SuitPiece(InterItem Piece, GearSuit Suit)
{
    public static SuitPiece? Of(InterItem? piece) =>
        piece is not null && JsonDB.Get_itemdefDB(piece.mTypeID) is { } row && GearSuit.Of(row) is { } suit ? new(piece, suit) : null;

    public CellPair[] Cost(int grade) => Suit.Cost(Piece.mSuitFlag, grade);

    public bool CanMake(int grade) =>
        grade > Piece.mSuitFlag && Suit.Has(grade) && Suit.Gifts(grade).Length > 0 && Cost(grade).All(pile => pile.InBag);

    /// <summary>How many pieces of this phase are worn with that grade.</summary>
    public int Worn(int system, int grade) => (GearSystem.Of(system)?.Places ?? []).Count(place =>
        My.Character.mItems.TryGetValue(place, out var worn) && worn.mSuitFlag == grade
        && JsonDB.Get_itemdefDB(worn.mTypeID)?._phase == Suit.Phase);
}
