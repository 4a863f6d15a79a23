using vrk.core.zarnServer;

namespace vrk.core.serverData;

/// <summary>Gets the data of a provider from the game server.</summary>
public abstract class ZarnSource(SessionProvider sessionProvider)
{
    protected readonly SessionProvider sessionProvider = sessionProvider;

    /// <summary>Begins to listen for the server's messages, and asks for what the source needs.</summary>
    public abstract void Initialize();
}
