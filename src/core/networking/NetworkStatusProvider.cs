namespace vrk.core.networking;

/// <summary>Tells how good the connection to the game server is.</summary>
public class NetworkStatusProvider : Component
{
    /// <summary>In milliseconds; −1 while it is not known.</summary>
    public virtual int LatencyAverage => -1;
}
