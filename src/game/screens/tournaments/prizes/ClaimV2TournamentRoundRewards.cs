/*
 * Claims the player's unclaimed round rewards in one tournament, a request at a time, and hands
 * each answer to take in the base class, which collects the rewards and notes a missing answer.
 */
using System.Collections;
using vantrel.tournaments.messages;
using vrk.core.ids;

namespace vantrel.tournaments.prizes;

/// <summary>Takes what the player's runs in a tournament have brought.</summary>
public sealed class ClaimV2TournamentRoundRewards(TournamentID tournamentID) : ClaimV2TournamentRewards
{
    protected override IEnumerator execute()
    {
        var claims = TournamentsV2Provider.Find().GetUnclaimedRoundRewards(tournamentID).Where(static claim => claim.Selections is not { Length: > 0 });

        foreach (var claim in claims.ToArray())
        {
            // The round is compared too, because claims of several rounds can share the tournament
            // and the player.
            var request = new AskTournament<TournamentV2RoundRewards>(
                tournamentID,
                new ClaimTournamentV2RoundReward(tournamentID, claim.RoundID!, claim.PlayerID!, []),
                answer => tournamentID.Equals(answer.TournamentID) && Equals(answer.RoundID, claim.RoundID) && Equals(answer.Player?.PlayerID, claim.PlayerID));
            yield return request;
            take(request.SuccessResponse);
        }
    }
}
