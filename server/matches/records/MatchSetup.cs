using vantrel.server.cards;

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

    /// <summary>
    /// A seed for what belongs to the match without being part of it, such as who the computer is. With the match's own that would tell who begins and how the
    /// cards lie.
    /// </summary>
    /// <param name="what">For each such thing there is another one.</param>
    public ulong SeedFor(string what) => BitConverter.ToUInt64(StableID.Of($"{what} {Seed}").ToByteArray());
}
