/*
 * Requests a window of the leaderboard around one entry, sized by two counts.
 */
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Asks for the player's rank and those around them.</summary>
[VrkJsonMessage]
public sealed class GetTournamentV2PlayerLeaderboard(TournamentID tournamentID, TournamentEntryID? playerID, int above, int below)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("PlayerID")]
    public TournamentEntryID? PlayerID => playerID;

    /// <summary>
    /// Sent as given, like Below: no range is checked here, so the caller chooses sensible counts.
    /// </summary>
    [JsonName("Above")]
    public int Above => above;

    [JsonName("Below")]
    public int Below => below;
}
