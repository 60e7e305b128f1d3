using System.Text.Json.Serialization;

namespace Lantern.Practice;

/// <summary>Whose a red packet is, by the numbers that clients know.</summary>
public enum PacketKind
{
    Guild = 1,
    World = 2,
    /// <summary>For all who are at one place, such as a wedding.</summary>
    Gathering = 3,
    Event = 4,
    Nation = 5,
    FirstPayment = 6,
}

/// <summary>A sum that is shared out. Whoever comes first draws first, and each draws once.</summary>
public sealed class Packet
{
    public int Id { get; set; }

    public PacketKind Kind { get; set; }

    /// <summary>Of <c>player_red_packet</c>, or of <c>red_packet</c> when the game gives it.</summary>
    public int Row { get; set; }

    /// <summary>A role id; 0 for the game.</summary>
    public long Sender { get; set; }

    /// <summary>The guild or the nation whose it is.</summary>
    public long Group { get; set; }

    public string Words { get; set; } = "";

    public int Total { get; set; }

    /// <summary>What the sender paid less than that.</summary>
    public int Discount { get; set; }

    public int Shares { get; set; }

    /// <summary>In seconds since 1970.</summary>
    public int Ends { get; set; }

    /// <summary>What was left has gone back.</summary>
    public bool IsClosed { get; set; }

    /// <summary>In the order in which they were drawn.</summary>
    public List<PacketShare> Drawn { get; set; } = [];

    /// <summary>Where a gathering is. After a restart there is none, so the rest goes back.</summary>
    [JsonIgnore]
    public Place? Place { get; set; }

    /// <summary>The second in which the next of the company comes for a share.</summary>
    [JsonIgnore]
    public int NextGuest { get; set; }

    [JsonIgnore]
    public int SharesLeft => IsClosed ? 0 : Shares - Drawn.Count;

    [JsonIgnore]
    public int MoneyLeft => Total - Drawn.Sum(share => share.Money);

    /// <summary>What the shares that nobody drew cost him.</summary>
    [JsonIgnore]
    public int PriceLeft => (int)((long)MoneyLeft * (Total - Discount) / Total);

    public PacketShare? ShareOf(Player player) => Drawn.Find(share => share.Role == player.Role.Id);

    /// <summary>Up to twice the average, and at least 1 for everybody after him; the last one gets the rest.</summary>
    public int Draw(Player player, Random chance)
    {
        var most = Math.Min((int)(2L * MoneyLeft / SharesLeft) - 1, MoneyLeft - SharesLeft + 1);
        var money = SharesLeft == 1 ? MoneyLeft : chance.Next(1, Math.Max(1, most) + 1);
        Drawn.Add(new PacketShare { Role = player.Role.Id, Money = money });
        return money;
    }
}

public sealed class PacketShare
{
    public long Role { get; set; }

    public int Money { get; set; }

    public bool HasThanked { get; set; }
}
