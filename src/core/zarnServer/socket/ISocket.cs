namespace vrk.core.zarnServer.socket;

/// <summary>A connection that is made once.</summary>
public interface ISocket
{
    bool IsConnected { get; }

    /// <summary>Throws if there is no connection in the end. The socket is closed then.</summary>
    Task Connect(CancellationToken cancel);
}
