/*
 * Reports which entry is ready for which game, so a receiver can compare the IDs with the match it
 * shows.
 */
using vrk.core.ids;
using vrk.core.match;

namespace vantrel.tournaments.messages;

/// <summary>Somebody is ready for a live match.</summary>
public sealed class TournamentV2PlayerReadyForMatch : NetworkMessageEvent
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("PlayerID")]
    public TournamentEntryID? PlayerID { get; set; }

    [JsonName("GameID")]
    public GameID? GameID { get; set; }
}
