namespace vrk.core.commands;

/// <summary>The clock that something timed follows.</summary>
public enum Timespace
{
    /// <summary>Game time, which can be slowed and stopped.</summary>
    Game = 0,

    /// <summary>Real time.</summary>
    Unscaled = 1,
}
