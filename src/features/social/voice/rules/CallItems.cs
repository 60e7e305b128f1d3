namespace Lantern;

/// <summary>What calls all others into a voice room.</summary>
internal static class CallItems
{
    public const int NationsBugle = 2059, GuildBell = 2060;
}
