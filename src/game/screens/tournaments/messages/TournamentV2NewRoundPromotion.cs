/*
 * Announces a promotion with the new round, its start and its players; the live message handler
 * passes it to the command that presents round results.
 */
using vantrel.tournaments.records;
using vrk.core.ids;
using vrk.core.notifications;

namespace vantrel.tournaments.messages;

/// <summary>The player goes on into another round.</summary>
public sealed class TournamentV2NewRoundPromotion : NetworkNotificationMessage
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("EntryID")]
    public TournamentEntryID? EntryID { get; set; }

    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("RoundStartTime")]
    public ZarnTime RoundStartTime { get; set; }

    /// <summary>
    /// Not nullable, so a message without it reads as 0, not as missing.
    /// </summary>
    [JsonName("Rank")]
    public int Rank { get; set; }

    [JsonName("AllPlayersInRound")]
    public TournamentV2MatchPlayer[] AllPlayersInRound { get; set; } = [];
}
