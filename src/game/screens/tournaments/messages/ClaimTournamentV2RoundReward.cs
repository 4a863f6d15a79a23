/*
 * Carries a claim on one round's prizes to the server; unlike the leaderboard claim, it has to
 * name the round as well.
 */
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Takes the prizes of a run.</summary>
[VrkJsonMessage]
public sealed class ClaimTournamentV2RoundReward(
    TournamentID tournamentID, TournamentRoundID roundID, TournamentEntryID playerID, IReadOnlyList<TournamentRewardSelectionID> selection)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("RoundID")]
    public TournamentRoundID RoundID => roundID;

    [JsonName("PlayerID")]
    public TournamentEntryID PlayerID => playerID;

    /// <summary>
    /// A list, so one claim can hold several choices, or none if it is empty.
    /// </summary>
    [JsonName("Selection")]
    public IReadOnlyList<TournamentRewardSelectionID> Selection => selection;
}
