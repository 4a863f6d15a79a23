namespace vrk.core.networking;

/// <summary>Rates the connection to the game server. The version steps when the rating may have changed.</summary>
public interface INetworkStatusSource : IVersionedModel
{
    NetworkHealth Health { get; }

    /// <summary>In milliseconds. Only while the source is initialized.</summary>
    int LantecyAverage { get; }

    bool Initialized { get; }
}
