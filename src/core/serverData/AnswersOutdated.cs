namespace vrk.core.serverData;

/// <summary>
/// The server may answer something else than before, though the session goes on. Raised at the session, it has each <see cref="ServerFeed"/> ask
/// again, so whoever raises it needn't know what depends on it.
/// </summary>
/// <param name="feature">That which the server has opened or closed, in lower case: only what belongs to it has changed. None for anything.</param>
public sealed class AnswersOutdated(string? feature = null) : VRKEvent
{
    private readonly List<ServerFeed> asking = [];

    public string? Feature => feature;

    /// <summary>Whether all of them know what is true now.</summary>
    public bool IsOver => asking.TrueForAll(static feed => !feed.IsRenewing);

    internal void Add(ServerFeed feed) => asking.Add(feed);
}
