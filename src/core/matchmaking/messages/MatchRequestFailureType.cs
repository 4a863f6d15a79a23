namespace vrk.core.matchmaking.messages;

/// <summary>Why another player didn't take a request for a match.</summary>
public enum MatchRequestFailureType
{
    NONE = 0,
    Rejected = 1,
    Canceled = 2,
    Timeout = 3,
    Unavailable = 4,
}
