/*
 * Names the round and entry for which a choice is open, and the identifiers to choose from.
 */
using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>The player has to choose what they play with.</summary>
public sealed class TournamentV2SelectionPending : NetworkMessageEvent
{
    /// <summary>
    /// The same shape also comes inside TournamentV2Status, in PendingSealedSelections, so a
    /// renamed key changes both messages.
    /// </summary>
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("PlayerID")]
    public TournamentEntryID? PlayerID { get; set; }

    [JsonName("IntervalID")]
    public TournamentLeagueIntervalID? IntervalID { get; set; }

    [JsonName("RoundType")]
    public TournamentV2RoundFormats RoundType { get; set; }

    [JsonName("Selections")]
    public WrappedID[] Selections { get; set; } = [];
}
