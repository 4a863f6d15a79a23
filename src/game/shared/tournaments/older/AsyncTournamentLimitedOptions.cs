using vantrel.tournaments.records;
using vrk.core.archetypes;

namespace vantrel.tournaments.older;

/// <summary>The cards that a tournament hands out.</summary>
public sealed class AsyncTournamentLimitedOptions : LimitedCards
{
    [JsonName("AdditionalProduct")]
    public ArchetypeID[]? AdditionalProduct { get; set; }
}
