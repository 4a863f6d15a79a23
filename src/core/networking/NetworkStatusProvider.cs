namespace vrk.core.networking;

/// <summary>Tells how good the connection to the game server is.</summary>
public class NetworkStatusProvider : Component, IVersionedModel, IConnectedService
{
    private INetworkStatusSource? source;

    public bool Initialized => source is { Initialized: true };

    public NetworkHealth Health => source!.Health;

    public ulong Version => source!.Version;

    /// <summary>In milliseconds; −1 while it is not known.</summary>
    public virtual int LatencyAverage => source is { Initialized: true } ? source.LantecyAverage : -1;

    void IConnectedService.Connect(SessionProvider session) =>
        SetSource(new ZarnNetworkStatusSource(session, disconnectOnHighLatency: false));

    /// <summary>Called once, before anyone asks for the health.</summary>
    public void SetSource(INetworkStatusSource newSource)
    {
        ArgumentNullException.ThrowIfNull(newSource, "source");
        source = source is null ? newSource : throw new InvalidOperationException("Source is already set");
    }
}
