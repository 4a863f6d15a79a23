namespace vrk.core.errors;

/// <summary>The codes that every layer shares. Each area keeps its own, positive ones with what they belong to.</summary>
public static class CoreErrors
{
    public const int NONE = 0;
    public const int UNEXPECTED_EXCEPTION = -1;

    /// <summary>The operation was interrupted or cancelled.</summary>
    public const int GENERIC_INTERRUPTION = -2;

    /// <summary>The connection to the game server was lost.</summary>
    public const int GENERIC_DISCONNECTED = -3;
}
