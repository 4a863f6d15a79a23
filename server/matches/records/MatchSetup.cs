namespace vantrel.server.matches.records;

/// <summary>All that a match begins with.</summary>
/// <param name="First">Who has the first turn; if nobody is named, chance decides.</param>
internal sealed record MatchSetup(ulong Seed, PlayerSetup One, PlayerSetup Other, int? First = null)
{
    /// <summary>Whether the players get first hands although something lies in play.</summary>
    public bool HasFirstHands { get; init; }

    /// <summary>Whether a second hand has three or four cards that give power, as new players are told who take one.</summary>
    public bool HasGoodSecondHands { get; init; }

    /// <summary>Whether whoever begins has lost at the end of that turn.</summary>
    public bool IsOneTurn { get; init; }

    public bool IsMidway => !HasFirstHands && (One.IsMidway || Other.IsMidway);
}
