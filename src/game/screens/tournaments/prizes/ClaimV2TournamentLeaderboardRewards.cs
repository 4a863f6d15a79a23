/*
 * Claims the player's unclaimed leaderboard rewards in one tournament, a request at a time, and
 * hands each answer to take in the base class, which collects the rewards and notes a missing
 * answer.
 */
using System.Collections;
using vantrel.tournaments.messages;
using vrk.core.ids;

namespace vantrel.tournaments.prizes;

/// <summary>Takes what the player's rank in a tournament has brought.</summary>
public sealed class ClaimV2TournamentLeaderboardRewards(TournamentID tournamentID) : ClaimV2TournamentRewards
{
    protected override IEnumerator execute()
    {
        var claims = TournamentsV2Provider.Find().GetUnclaimedLeaderboardRewards(tournamentID).Where(static claim => claim.Selections is not { Length: > 0 });

        // ToArray runs the lazy query once, before the first wait, so the loop doesn't read the
        // provider's claims between requests.
        foreach (var claim in claims.ToArray())
        {
            var request = new AskTournament<TournamentV2LeaderboardRewards>(
                tournamentID,
                new ClaimTournamentV2LeaderboardReward(tournamentID, claim.PlayerID!, []),
                answer => tournamentID.Equals(answer.TournamentID) && Equals(answer.Player?.PlayerID, claim.PlayerID));
            yield return request;
            take(request.SuccessResponse);
        }
    }
}
