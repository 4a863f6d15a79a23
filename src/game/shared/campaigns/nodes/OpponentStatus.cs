namespace vantrel.campaigns.nodes;

/// <summary>How the player stands with an opponent.</summary>
public enum OpponentStatus
{
    /// <summary>Can be played now.</summary>
    Available = 0,
    Unavailable = 1,

    /// <summary>Was won.</summary>
    Complete = 2,
    Lost = 3,
    Hidden = 4,
}
