namespace vrk.core.zarnServer;

/// <summary>What ended the wait for an answer of the game server.</summary>
public enum SessionResponseResult
{
    NONE = 0,
    Success = 1,
    Failure = 2,

    /// <summary>The session ended.</summary>
    Error = 3,
}
