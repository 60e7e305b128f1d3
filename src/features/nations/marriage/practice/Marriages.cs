namespace Lantern.Practice;

/// <summary>Who is married to whom.</summary>
public sealed class Marriages : Service
{
    /// <summary>Also one who is away, to read and write; none for a single.</summary>
    public Player? SpouseOf(Player player) =>
        player.Keep<Marriage>().Spouse is > 0 and var id ? World.Players.Find(other => other.Role.Id == id) ?? World.Reach(id) : null;

    public sealed class Marriage
    {
        /// <summary>His role id.</summary>
        public long Spouse { get; set; }
    }
}
