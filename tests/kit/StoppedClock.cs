namespace vrk.testing;

/// <summary>Stands still until it is put forward, however long a test takes. Whoever waits for a time to pass does so as ever.</summary>
public sealed class StoppedClock : TimeProvider
{
    private readonly DateTimeOffset start = OrdinaryDay.Clock.GetUtcNow();

    public TimeSpan Moved { get; set; }

    public override DateTimeOffset GetUtcNow() => start + Moved;
}
