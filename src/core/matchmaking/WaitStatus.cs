namespace vrk.core.matchmaking;

/// <summary>How long the player waits for an opponent.</summary>
/// <param name="estimatedWait">As the server thinks.</param>
public sealed class WaitStatus(TimeSpan estimatedWait)
{
    private readonly double start = Time.Unscaled;

    public TimeSpan EstimatedWait => estimatedWait;

    public TimeSpan Elapsed => TimeSpan.FromSeconds(Time.Unscaled - start);
}
