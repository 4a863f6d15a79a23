/*
 * Tells the server which single pack of a run was opened, naming it by its ID beside the
 * tournament and the entry.
 */
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Opens a pack of a run.</summary>
[VrkJsonMessage]
public sealed class TournamentV2AcknowledgePack(TournamentID tournamentID, TournamentEntryID playerID, Guid packID)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("PlayerID")]
    public TournamentEntryID PlayerID => playerID;

    [JsonName("PackID")]
    public Guid PackID => packID;
}
