namespace vantrel.testing;

/// <summary>It is always the same moment, so that nothing comes to its time while a test looks around.</summary>
internal sealed class StoppedClock : TimeProvider
{
    private readonly DateTimeOffset now = System.GetUtcNow();

    public override DateTimeOffset GetUtcNow() => now;
}
