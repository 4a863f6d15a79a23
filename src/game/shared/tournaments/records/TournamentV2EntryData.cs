using vrk.core.account;
using vrk.core.decks;

namespace vantrel.tournaments.records;

/// <summary>What it takes to enter, and when that is possible.</summary>
public sealed class TournamentV2EntryData
{
    [JsonName("EntryFees")]
    public AsyncTournamentEntryFee[]? EntryFees { get; set; }

    /// <summary>A deck is chosen for each.</summary>
    [JsonName("UserDeckFormats")]
    public DeckFormatID[] UserDeckFormats { get; set; } = [];

    [JsonName("EntryStartTime")]
    public ZarnTime EntryStartTime { get; set; }

    [JsonName("EntryEndTime")]
    public ZarnTime EntryEndTime { get; set; }

    /// <summary>From then on it is late.</summary>
    [JsonName("EntryWarningTime")]
    public ZarnTime? EntryWarningTime { get; set; }

    [JsonName("LimitedParticipants")]
    public AccountID[]? LimitedParticipants { get; set; }

    /// <summary>Below 0 for as often as one likes.</summary>
    [JsonName("MaxJoins")]
    public int MaxJoins { get; set; }

    [JsonName("RequireRegistration")]
    public bool RequireRegistration { get; set; }

    [JsonName("EntryGrantedProducts")]
    public EntryGrantedProduct[]? EntryGrantedProducts { get; set; }
}
