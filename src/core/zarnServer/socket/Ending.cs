namespace vrk.core.zarnServer.socket;

/// <summary>Tells work on other threads to end. It has no time limit, and so nothing to dispose of.</summary>
internal sealed class Ending
{
    private readonly CancellationTokenSource source = new();

    public CancellationToken Token => source.Token;

    /// <summary>Returns at once, whatever those who are told have to do.</summary>
    public void Tell() => _ = source.CancelAsync();
}
