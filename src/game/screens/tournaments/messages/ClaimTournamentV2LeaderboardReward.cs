/*
 * Carries a claim on leaderboard prizes to the server as JSON, with its values fixed at
 * construction.
 */
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Takes the prizes of the standings.</summary>
[VrkJsonMessage]
public sealed class ClaimTournamentV2LeaderboardReward(
    TournamentID tournamentID, TournamentEntryID playerID, IReadOnlyList<TournamentRewardSelectionID> selection)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("PlayerID")]
    public TournamentEntryID PlayerID => playerID;

    /// <summary>
    /// The caller's list itself, not a copy: changes made before serializing would be sent too.
    /// </summary>
    [JsonName("Selection")]
    public IReadOnlyList<TournamentRewardSelectionID> Selection => selection;
}
