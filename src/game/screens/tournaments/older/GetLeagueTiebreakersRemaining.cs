using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Asks how many matches of a league are left that only decide between equals.</summary>
public sealed class GetLeagueTiebreakersRemaining(TournamentID tournament, TournamentEntryID entry) : NetworkMessageEvent
{
    [JsonName("TournamentDefID")]
    public TournamentID TournamentDefID => tournament;

    [JsonName("EntryID")]
    public TournamentEntryID EntryID => entry;
}
