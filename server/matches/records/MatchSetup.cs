using vantrel.server.matches.state;

namespace vantrel.server.matches.records;

/// <summary>All that a match begins with.</summary>
/// <param name="First">Who begins; if nobody is named, chance decides.</param>
internal sealed record MatchSetup(ulong Seed, IReadOnlyList<Printed> FirstDeck, IReadOnlyList<Printed> SecondDeck, int? First = null);
