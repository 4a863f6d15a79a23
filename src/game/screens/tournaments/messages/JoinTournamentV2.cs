/*
 * Carries everything needed to enter a tournament in one message: the way to pay, the decks, the
 * chosen archetypes and free-form extra values.
 */
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Enters a tournament.</summary>
[VrkJsonMessage]
public sealed class JoinTournamentV2(
    TournamentID tournamentID, string currency, IReadOnlyList<DeckID> decks, IReadOnlyList<ArchetypeID> selections,
    IReadOnlyDictionary<string, object?> metaData)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    /// <summary>Its name; empty for nothing to pay.</summary>
    [JsonName("Currency")]
    public string Currency => currency;

    /// <summary>
    /// The collections are handed on without copying and can't be null, so a caller with nothing to
    /// send passes empty ones.
    /// </summary>
    [JsonName("Decks")]
    public IReadOnlyList<DeckID> Decks => decks;

    [JsonName("Selections")]
    public IReadOnlyList<ArchetypeID> Selections => selections;

    [JsonName("MetaData")]
    public IReadOnlyDictionary<string, object?> MetaData => metaData;
}
