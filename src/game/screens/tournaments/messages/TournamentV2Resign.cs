/*
 * Tells the server to end one run, named by its tournament and entry.
 */
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Gives up a run.</summary>
[VrkJsonMessage]
public sealed class TournamentV2Resign(TournamentID tournamentID, TournamentEntryID playerID)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("PlayerID")]
    public TournamentEntryID PlayerID => playerID;
}
