/*
 * Requests a number of leading standings of a tournament, optionally along with an entry of the
 * player's.
 */
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Asks for the best of a tournament.</summary>
[VrkJsonMessage]
public sealed class GetTournamentV2TopLeaderboard(TournamentID tournamentID, int count, TournamentEntryID? playerID)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    /// <summary>
    /// Passed on unchecked, so the caller sets the limit.
    /// </summary>
    [JsonName("Count")]
    public int Count => count;

    [JsonName("PlayerID")]
    public TournamentEntryID? PlayerID => playerID;
}
