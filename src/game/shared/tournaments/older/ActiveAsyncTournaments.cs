/*
 * Answers GetActiveAsyncTournaments, and is what AsyncTournamentsProvider refills its tables from.
 */
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>All tournaments of the older kind, and the player's runs.</summary>
public sealed class ActiveAsyncTournaments : NetworkMessageEvent
{
    [JsonName("tournamentDefinitions")]
    public AsyncTournamentDefinition[] TournamentDefinitions { get; set; } = [];

    [JsonName("tournamentProgress")]
    public AsyncTournamentProgress[] TournamentProgress { get; set; } = [];

    /// <summary>
    /// A tournament without an entry here counts as not claimed in the provider.
    /// </summary>
    [JsonName("claimedLeaderboard")]
    public Dictionary<TournamentID, bool> ClaimedLeaderboard { get; set; } = [];
}
