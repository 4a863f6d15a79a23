using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>The matches of a run.</summary>
public sealed class AsyncTournamentGameHistoryList : NetworkMessageEvent
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("EntryID")]
    public TournamentEntryID? EntryID { get; set; }

    /// <summary>The first one first.</summary>
    [JsonName("Games")]
    public AsyncTournamentGameHistory[] Games { get; set; } = [];
}
