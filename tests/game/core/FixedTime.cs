namespace Lantern.Tests.Core;

/// <summary>A clock on the wall that stands still.</summary>
internal sealed class FixedTime(DateTime utc, string zone = "UTC") : TimeProvider
{
    public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.FindSystemTimeZoneById(zone);

    public override DateTimeOffset GetUtcNow() => new(utc, TimeSpan.Zero);
}
