namespace vrk.core.matchmaking;

/// <summary>How far the player's request for a match is.</summary>
public enum Statuses
{
    /// <summary>The server hasn't answered yet.</summary>
    Requesting = 0,

    /// <summary>The player waits for an opponent.</summary>
    Waiting = 1,

    /// <summary>The player doesn't want to wait any more.</summary>
    Canceling = 2,

    Canceled = 3,

    InGame = 4,

    GameOver = 5,

    Error = 6,

    /// <summary>There is an opponent, and the server waits for both.</summary>
    ReadyForGame = 7,
}
