using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>How many matches of a league are left in this stretch of its time that only decide between equals.</summary>
public sealed class LeagueTiebreakersRemaining : NetworkMessageEvent
{
    [JsonName("TournamentDefID")]
    public TournamentID? TournamentDefID { get; set; }

    [JsonName("EntryID")]
    public TournamentEntryID? EntryID { get; set; }

    [JsonName("Week")]
    public int Week { get; set; }

    [JsonName("TiebreakersPlayedThisWeek")]
    public int TiebreakersPlayedThisWeek { get; set; }

    [JsonName("TiebreakersRemaining")]
    public int TiebreakersRemaining { get; set; }
}
