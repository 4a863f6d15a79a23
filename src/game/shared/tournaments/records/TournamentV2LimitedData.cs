using vrk.core.archetypes;

namespace vantrel.tournaments.records;

/// <summary>The cards that a round hands out.</summary>
public sealed class TournamentV2LimitedData : LimitedCards
{
    [JsonName("AdditionalProducts")]
    public ArchetypeID[]? AdditionalProducts { get; set; }
}
