namespace vrk.core.zarnServer.gateway;

/// <summary>Finds a game server and begins a session with it.</summary>
public interface IZarnConnector
{
    /// <returns>A session in which the player can sign in; null if there is none.</returns>
    Task<ZarnSession?> Connect(CancellationToken cancel);
}
