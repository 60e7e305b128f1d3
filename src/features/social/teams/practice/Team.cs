namespace Lantern.Practice;

/// <summary>Up to eight who travel together; the first of them leads.</summary>
public sealed class Team(int id, int founded)
{
    public const int MostMembers = 8;

    public int Id { get; } = id;

    /// <summary>In seconds since 1970.</summary>
    public int Founded { get; } = founded;

    /// <summary>The leader first.</summary>
    public List<Member> Members { get; } = [];

    public Player Leader => Members[0].Player;

    /// <summary>Some targets are for fewer.</summary>
    public int Places => Math.Min(MostMembers, JsonDB.Get_Group_configDB(Target)?._max_member ?? MostMembers);

    public bool IsFull => Members.Count >= Places;

    /// <summary>What it is for: a row of <c>Group_config</c>.</summary>
    public int Target { get; set; } = 1;

    public int LowestLevel { get; set; }

    public long LowestPower { get; set; }

    /// <summary>Whoever fits the limits is taken without asking the leader.</summary>
    public bool TakesEverybody { get; set; }

    /// <summary>One that the server's own players keep open; the others end with their last real player.</summary>
    public bool IsOfCompany { get; init; }

    /// <summary>Who asks to join, and since when. Some may have left the world by now.</summary>
    public Dictionary<long, int> Applicants { get; } = [];

    /// <summary>Within its limits.</summary>
    public bool Suits(Player player) => player.Level >= LowestLevel && player.Power >= LowestPower;

    public sealed class Member(Player player)
    {
        /// <summary>Somebody who comes back is a new player with the same role.</summary>
        public Player Player { get; set; } = player;

        /// <summary>In the world's milliseconds; none while he is here.</summary>
        public long? AwaySince { get; set; }

        public bool IsAway => AwaySince is not null;

        public bool Follows { get; set; }

        /// <summary>What the others were told of him last.</summary>
        internal object? Told { get; set; }
    }
}
