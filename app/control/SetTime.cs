namespace Tomoshibi.App.Control;

/// <summary>A device clock that a walk sets and that goes on with the frames.</summary>
sealed class SetTime : TimeProvider
{
    static readonly TimeZoneInfo japan = TimeZoneInfo.CreateCustomTimeZone("Japan", TimeSpan.FromHours(9), "Japan", "Japan");

    DateTimeOffset now = System.GetUtcNow();

    public override TimeZoneInfo LocalTimeZone => japan;
    public override DateTimeOffset GetUtcNow() => now;
    public void Set(DateTimeOffset time) => now = time.ToUniversalTime();
    public void Skip(TimeSpan length) => now += length;
}
