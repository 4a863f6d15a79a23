namespace vrk.core.zarnServer;

/// <summary>An authenticated session with a game server.</summary>
public sealed class ZarnSession
{
    /// <summary>Why a session ended.</summary>
    public enum DisconnectReasons
    {
        UNKNOWN = 0,
        Error = 1,
        Logout = 2,
        DuplicateLogin = 3,
        Timeout = 4,

        /// <summary>A feature ended the session because what it received makes no sense.</summary>
        DataError = 5,

        /// <summary>The line was closed.</summary>
        ReadNull = 6,
    }
}
