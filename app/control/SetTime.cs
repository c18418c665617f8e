namespace Tomoshibi.App.Control;

/// <summary>
/// A clock that a walk sets and that goes on with the frames. It begins at the same noon whenever that is, so that no walk depends on its day.
/// </summary>
sealed class SetTime : TimeProvider
{
    static readonly TimeZoneInfo japan = TimeZoneInfo.CreateCustomTimeZone("Japan", TimeSpan.FromHours(9), "Japan", "Japan");

    long now = new DateTimeOffset(2026, 5, 13, 3, 0, 0, TimeSpan.Zero).UtcTicks;

    public override TimeZoneInfo LocalTimeZone => japan;
    public override DateTimeOffset GetUtcNow() => new(Interlocked.Read(ref now), TimeSpan.Zero);
    public void Set(DateTimeOffset time) => Interlocked.Exchange(ref now, time.UtcTicks);
    public void Skip(TimeSpan length) => Interlocked.Add(ref now, length.Ticks);
}
