namespace Lantern;

internal static class BossHours
{
    /// <summary>12:30:00 becomes 12:30.</summary>
    public static string WithoutSeconds(string time) => time.Length > 3 ? time[..^3] : "";
}
