namespace Lantern.Practice;

/// <summary>The numbers are those that clients are told.</summary>
public enum LotState
{
    Gone = -1,
    Unsold = 10,
    Shown = 20,
    Opening = 30,
    OnSale = 40,
}

/// <summary>A good of the auction house: the very piece that its seller put up.</summary>
public sealed class Lot
{
    public long Id { get; set; }

    /// <summary>A role id.</summary>
    public long Seller { get; set; }

    public Item Piece { get; set; } = new();

    /// <summary>In jade, for all of it.</summary>
    public int Price { get; set; }

    public LotState State { get; set; }

    /// <summary>When its state ends, in seconds since 1970.</summary>
    public int Ends { get; set; }

    /// <summary>Seconds that it stays on sale.</summary>
    public int Term { get; set; }

    /// <summary>Offered by a server-led player, who takes nothing back.</summary>
    public bool IsStock { get; set; }

    public HashSet<long> Followers { get; set; } = [];

    /// <summary>Its new price was accepted, so it may be offered again.</summary>
    internal bool IsRepriced { get; set; }

    internal itemdefDB? Row => JsonDB.Get_itemdefDB(Piece.Type);
}

public sealed class AuctionShelves
{
    public long LastId { get; set; }

    public List<Lot> Lots { get; set; } = [];
}

/// <summary>What became of a character's dealings, oldest first.</summary>
public sealed class AuctionLedger
{
    public const int Bought = 1104, TakenBack = 1103, Unsold = 1201, Sold = 1202;

    private const int MostLines = 50;

    /// <summary>Lines ever written.</summary>
    public int Written { get; set; }

    public List<Line> Lines { get; set; } = [];

    public void Write(int kind, Lot lot)
    {
        Written++;
        Lines.Add(new Line(kind, lot.Piece.Type, lot.Piece.Count, lot.Price));
        if (Lines.Count > MostLines) Lines.RemoveAt(0);
    }

    public sealed record Line(int Kind, int Item, int Count, int Price);
}
