using System.Text.Json.Serialization;

namespace Lantern.Practice;

/// <summary>A wedding that is to come, or that is being held.</summary>
public sealed class WeddingBooking
{
    /// <summary>A row of <c>wedding_book</c>.</summary>
    public int Kind { get; set; }

    public DateTimeOffset Time { get; set; }

    /// <summary>Role ids.</summary>
    public long Husband { get; set; }

    public long Wife { get; set; }

    /// <summary>0 where nobody has paid, such as for couples of the company.</summary>
    public long PaidBy { get; set; }

    [JsonIgnore]
    public wedding_bookDB? Row => JsonDB.Get_wedding_bookDB(Kind);

    public bool IsOf(Player player) => player.Role.Id == Husband || player.Role.Id == Wife;
}
