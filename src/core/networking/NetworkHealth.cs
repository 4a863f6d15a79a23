namespace vrk.core.networking;

/// <summary>How good the connection to the game server is.</summary>
public enum NetworkHealth
{
    Good = 0,
    Warning = 1,
    Error = 2,
    Disconnected = 3,
}
