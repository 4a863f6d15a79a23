/*
 * Describes a further way to enter, with its own fees, participants and products.
 */
using vrk.core.account;

namespace vantrel.tournaments.records;

/// <summary>Another way in.</summary>
public sealed class AlternativeTournamentV2EntryData
{
    [JsonName("EntryFees")]
    public AsyncTournamentEntryFee[] EntryFees { get; set; } = [];

    /// <summary>
    /// May be null, as may EntryGrantedProducts, whereas EntryFees starts empty.
    /// </summary>
    [JsonName("LimitedParticipants")]
    public AccountID[]? LimitedParticipants { get; set; }

    [JsonName("EntryGrantedProducts")]
    public EntryGrantedProduct[]? EntryGrantedProducts { get; set; }
}
