using System.Text.Json.Serialization;

namespace Lantern.Practice;

/// <summary>A guild as it is kept from run to run. Change it through <see cref="Guilds"/>, so that its members hear of it.</summary>
public sealed class Guild
{
    public const int Hall = BuildingRules.Hall, Vault = BuildingRules.Vault, WingRoom = BuildingRules.WingRoom;
    public const int MartialClub = BuildingRules.MartialClub, WineShop = BuildingRules.WineShop;

    private const int FirstMembers = 4, MembersPerLevel = 4;
    private const int UpkeepPerLevel = 100;

    public long Id { get; set; }

    /// <summary>Without the mark of the server, which clients put before it.</summary>
    public string Name { get; set; } = "";

    public string Flag { get; set; } = "";

    public string Notice { get; set; } = "";

    /// <summary>Money 19014. It belongs to all members.</summary>
    public int Funds { get; set; }

    /// <summary>Money 19015: bricks carried, all told.</summary>
    public int Bricks { get; set; }

    /// <summary>Levels by the type of the building.</summary>
    public SortedDictionary<int, int> Buildings { get; set; } =
        new() { [Hall] = 1, [Vault] = 1, [WingRoom] = 1, [MartialClub] = 1, [WineShop] = 1 };

    /// <summary>By role id.</summary>
    public SortedDictionary<long, Membership> Members { get; set; } = [];

    /// <summary>Role ids of those who wish to join, with the second in which they asked.</summary>
    public SortedDictionary<long, int> Applicants { get; set; } = [];

    /// <summary>Whoever asks is in at once.</summary>
    public bool IsOpen { get; set; } = true;

    public int NeededLevel { get; set; }

    public long NeededPower { get; set; }

    /// <summary>The oldest first.</summary>
    public List<GuildEvent> Log { get; set; } = [];

    /// <summary>The map of the city that it holds; empty for none.</summary>
    public string City { get; set; } = "";

    public Kept Kept { get; set; } = new();

    [JsonIgnore]
    public int Level => Buildings[Hall];

    [JsonIgnore]
    public int MostMembers => FirstMembers + MembersPerLevel * Level;

    [JsonIgnore]
    public bool IsFull => Members.Count >= MostMembers;

    [JsonIgnore]
    public int Upkeep => UpkeepPerLevel * Level * (10 - Buildings[Vault] + 1) / 10;

    /// <summary>The name under which clients know it.</summary>
    [JsonIgnore]
    public string FullName => Starter.Say("C_U_L_11071", Guilds.Server, Name);

    /// <summary>0 once nobody is left in it.</summary>
    [JsonIgnore]
    public long Leader => Members.FirstOrDefault(member => member.Value.Title == Guilds.Leader).Key;

    /// <summary>What a feature keeps of this guild: its depot, its research, its pig. It goes with the guild.</summary>
    public T Keep<T>() where T : class, new() => Kept.Get<T>();
}

public sealed class Membership
{
    /// <summary>A row of <c>GuildTitle</c>.</summary>
    public int Title { get; set; } = Guilds.Member;

    /// <summary>Seconds since 1970.</summary>
    public int Joined { get; set; }

    /// <summary>When he was last in the world.</summary>
    public int Seen { get; set; }

    // Contribution that he has earned here

    public int Ever { get; set; }

    public int ThisWeek { get; set; }

    public int LastWeek { get; set; }
}

/// <summary>A line of the guild's log. The kinds are those that clients have texts for.</summary>
public sealed record GuildEvent(int Kind, int Time, string Name, string Other, int First, int Second);

public enum GuildNews
{
    Joined = 1,
    Left = 2,
    Founded = 3,
    /// <summary>Who, whom, and the title.</summary>
    Appointed = 4,
    /// <summary>Who, and the new level; so are the next ones.</summary>
    RaisedHall = 5,
    RaisedVault = 6,
    RaisedWingRoom = 7,
    /// <summary>Who, and the funds.</summary>
    Donated = 8,
    RaisedMartialClub = 9,
    RaisedWineShop = 10,
    Removed = 16,
    HandedOver = 17,
    /// <summary>Who, how many, and which thing; so are the next ones.</summary>
    Stored = 18,
    TookOut = 19,
    Destroyed = 20,
    /// <summary>Who, of whom, and two numbers.</summary>
    Captured = 21,
    /// <summary>The sum.</summary>
    PaidUpkeep = 22,
}
