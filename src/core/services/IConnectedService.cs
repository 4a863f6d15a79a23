namespace vrk.core.services;

/// <summary>
/// A service that gets its data through a source of its own choice. Start-up connects all such services of the scene, in its
/// order, before the player can sign in.
/// </summary>
public interface IConnectedService
{
    /// <summary>Sets the usual source, over the way to the game server.</summary>
    void Connect(SessionProvider session);
}
