using System.Globalization;

namespace Tomoshibi.Tests;

/// <summary>A device clock that stands where a test puts it.</summary>
public sealed class SetClock(string utc, double zoneHours = 9) : TimeProvider
{
    public DateTimeOffset Time { get; set; } = DateTimeOffset.Parse(utc + "Z", CultureInfo.InvariantCulture);

    public override DateTimeOffset GetUtcNow() => Time;
    public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone($"test{zoneHours}", TimeSpan.FromHours(zoneHours), "test", "test");
}
