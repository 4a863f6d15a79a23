using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Asks for the packs of a run that the player hasn't opened.</summary>
[VrkJsonMessage]
public sealed class GetTournamentV2UnacknowledgedPacks(TournamentID tournamentID, TournamentEntryID playerID)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("PlayerID")]
    public TournamentEntryID PlayerID => playerID;
}
