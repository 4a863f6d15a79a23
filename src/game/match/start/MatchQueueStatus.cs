namespace vantrel.match.start;

/// <summary>What the player waits for. The names are part of the texts' keys.</summary>
public enum MatchQueueStatus
{
    Searching = 0,
    Loading = 1,
    Cancelling = 2,

    /// <summary>Both players have agreed to play, and one isn't there yet.</summary>
    Waiting = 3,
}
