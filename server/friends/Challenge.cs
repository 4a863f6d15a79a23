using vantrel.server.accounts;
using vantrel.server.matches.live;

namespace vantrel.server.friends;

/// <summary>A player has asked a friend for a match.</summary>
/// <param name="Opponent">Who is to answer.</param>
/// <param name="Path">By which both name it.</param>
internal sealed record Challenge(Entrant Challenger, Account Opponent, Guid Path)
{
    /// <summary>Whether they have said yes. Then they choose a deck.</summary>
    public bool IsAccepted { get; set; }
}
