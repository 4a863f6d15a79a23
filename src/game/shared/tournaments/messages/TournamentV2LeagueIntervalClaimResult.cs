/*
 * Names the round and interval whose packs were handed out, beside the run as the base class
 * carries it.
 */
using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>The player has got products of a league.</summary>
public sealed class TournamentV2LeagueIntervalClaimResult : TournamentV2PlayerMessage
{
    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("IntervalID")]
    public TournamentLeagueIntervalID? IntervalID { get; set; }

    /// <summary>
    /// Stays empty rather than null if the message leaves it out, unlike both IDs.
    /// </summary>
    [JsonName("Packs")]
    public UnacknowledgedPack[] Packs { get; set; } = [];
}
