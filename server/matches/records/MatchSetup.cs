namespace vantrel.server.matches.records;

/// <summary>All that a match begins with.</summary>
/// <param name="First">Who has the first turn; if nobody is named, chance decides.</param>
internal sealed record MatchSetup(ulong Seed, PlayerSetup One, PlayerSetup Other, int? First = null)
{
    public bool IsMidway => One.IsMidway || Other.IsMidway;
}
