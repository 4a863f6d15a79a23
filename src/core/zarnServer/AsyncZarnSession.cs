namespace vrk.core.zarnServer;

/// <summary>A session whose messages are read on a thread of its own.</summary>
public sealed class AsyncZarnSession
{
    /// <summary>The last measured way to the server and back, in milliseconds.</summary>
    public int LatencyAverage { get; init; }

    /// <summary>What the server granted with the session.</summary>
    public IReadOnlyDictionary<string, string> Options { get; init; } = new Dictionary<string, string>();

    public ZarnTime ServerTimeNow { get; init; }
}
