/*
 * Claims a league entry's unclaimed interval rewards one after another and decides which cards
 * count as seen. The execute method first marks the collection so far as seen, then sends a
 * request for each claim and waits for the answer. Unless the claim is for the newest interval, it
 * works out which cards were gained and marks those too. An answer without a collection ends the
 * command, and the later claims aren't sent.
 */
using System.Collections;
using vantrel.collection;
using vantrel.tournaments.limited;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.tournaments.league;

/// <summary>
/// Takes all that the parts of a league have brought so far. Only the cards of the part that has just begun are new to the player: of those before
/// there would be too many.
/// </summary>
public sealed class ClaimV2LeagueIntervals(TournamentEntryID playerID) : Command
{
    private LocalCollectionViewProvider viewProvider = null!;

    protected override IEnumerator execute()
    {
        var provider = TournamentsV2Provider.Find();
        viewProvider = Finder.FindOrThrow<LocalCollectionViewProvider>();
        // Fixed in an array up front, so the loop doesn't depend on the provider's own sequence
        // while answers come in.
        LeagueIntervalClaim[] claims = [.. provider.GetUnclaimedLeagueIntervalRewards(playerID)];

        if (claims.Length > 0)
        {
            var known = new TournamentLimitedCollectionData(provider.GetEntry(playerID));
            markSeen(known, known.LimitedCollection);
        }

        foreach (var claim in claims)
        {
            if (claim.Selections is { Length: > 0 })
            {
                Log.Error(
                    $"Received a League claim with selections, but we can't handle them yet. Tournament {claim.TournamentID} Interval {claim.IntervalID}");
            }

            // The collection and isNew are both read before the request, so they describe the
            // state before this claim. The collection is what the answer is compared with below.
            var cards = new TournamentLimitedCollectionData(provider.GetEntry(playerID));
            var isNew = isNewestPart(provider, claim);
            var request = new AskTournament<TournamentV2LeagueIntervalClaimResult>(
                claim.TournamentID!,
                new ClaimTournamentV2LeagueInterval(claim.TournamentID!, playerID, claim.RoundID!, claim.IntervalID!, null),
                answer => Equals(answer.TournamentID, claim.TournamentID) && Equals(answer.Player?.PlayerID, playerID)
                    && Equals(answer.RoundID, claim.RoundID) && Equals(answer.IntervalID, claim.IntervalID));
            yield return request;

            // What is refused or cut off still waits.
            if (request.SuccessResponse?.Player?.Collection is not { } now)
            {
                yield break;
            }

            if (!isNew)
            {
                // Remove takes out one copy at a time, so duplicates count: if the answer holds A,
                // A, B and the collection held A, B, one A is left as gained.
                var got = now.ToList();

                foreach (var card in cards.LimitedCollection)
                {
                    got.Remove(card);
                }

                cards.UpdateLimitedCollection(now);
                markSeen(cards, got);
            }
        }
    }

    /// <summary>
    /// True if the claim is for the current interval of the active round and that interval isn't
    /// the round's first. Cards of the first interval are therefore marked as seen even while it is
    /// current, and so are all cards when there is no active round.
    /// </summary>
    private static bool isNewestPart(TournamentsV2Provider provider, LeagueIntervalClaim claim) =>
        provider.GetActiveTournamentRound(claim.TournamentID!) is { RoundID: { } round, LeagueData.Intervals: [var first, ..] } && round.Equals(claim.RoundID)
        && !Equals(first.IntervalID, claim.IntervalID) && Equals(provider.GetActiveRoundInterval(claim.TournamentID!, round)?.IntervalID, claim.IntervalID);

    private void markSeen(TournamentLimitedCollectionData cards, IEnumerable<ArchetypeID> seen)
    {
        foreach (var card in seen)
        {
            viewProvider.MarkArchetypeAsSeen(cards.CollectionViewName, card);
        }
    }
}
