/*
 * Claims what a run and the leaderboard have brought, presents it, and takes the player to the
 * tournament selection. A flag shared between the commands lets one claim run at a time, and a
 * second command ends at once. Legacy tournaments and newer ones are claimed on separate paths
 * that fill the same list of offers. Empty offers are dropped before the presentation, and the
 * newer claims are acknowledged only after it has ended without interruption.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.rewards;
using vantrel.tournaments.data;
using vantrel.tournaments.older;
using vrk.core.collection;
using vrk.core.errors;
using vrk.core.notifications;

namespace vantrel.tournaments.prizes;

/// <summary>Gives the player all that they have won in a tournament, shows it to them, and leads them to the list.</summary>
public sealed class ClaimAnyTournamentRewards(DataComposition data) : Command
{
    /// <summary>
    /// The box makes the bool a shared reference, so execute clears the same flag that it has set.
    /// </summary>
    private static readonly PerGame<StrongBox<bool>> claimInProgress = new(static () => new());

    /// <summary>There is one at a time.</summary>
    public static bool ClaimInProgress => claimInProgress.Value.Value;

    protected override IEnumerator execute()
    {
        var isRunning = claimInProgress.Value;

        if (isRunning.Value)
        {
            yield break;
        }

        isRunning.Value = true;

        // The flag is also cleared if the claim throws. Left set, it would make each later command
        // end at once.
        try
        {
            yield return claim();
        }
        finally
        {
            isRunning.Value = false;
        }
    }

    private IEnumerator claim()
    {
        var prizes = data.GetOne<TournamentAvailablePrizesData>();
        var offers = new List<IHasRewards>();
        yield return VantrelTournamentUtil.IsLegacyTournament(prizes.TournamentID) ? claimOlder(prizes, offers) : claim(prizes, offers);
        // The newer path adds its claims before they have run, so one that brought nothing can
        // still be in the list.
        offers.RemoveAll(static offer => offer.Rewards is not { Count: > 0 });

        if (offers.Count > 0)
        {
            var presentation = new PresentRewardsToPlayer(offers);
            yield return presentation;

            // Leaves without acknowledging anything and without a change of scene.
            if (presentation.Interrupted)
            {
                yield break;
            }

            // Offers from the legacy path aren't of this type and are passed over.
            foreach (var claim in offers.OfType<ClaimV2TournamentRewards>())
            {
                claim.Acknowledge();
            }
        }

        // Also reached if there was nothing to present.
        if (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.TournamentSelect)
        {
            yield return new SceneTransition(VtrScenes.TournamentSelect);
        }
    }

    private static IEnumerator claim(TournamentAvailablePrizesData prizes, List<IHasRewards> offers)
    {
        if (prizes is { RunPrizesAvailable: true, EntryID: not null })
        {
            var claim = new ClaimV2TournamentRoundRewards(prizes.TournamentID);
            // Added before it runs, so the check for incomplete claims below sees it whatever
            // comes of it.
            offers.Add(claim);
            yield return claim.WithSpinnerWithoutMessage(VantrelModalScope.Session);
        }

        if (prizes.LeaderboardPrizesAvailable)
        {
            var claim = new ClaimV2TournamentLeaderboardRewards(prizes.TournamentID);
            offers.Add(claim);
            yield return claim.WithSpinnerWithoutMessage(VantrelModalScope.Session);
        }

        // One prompt covers both claims, and none is shown while the session isn't initialized.
        if (SessionProvider.Find().Initialized && offers.OfType<ClaimV2TournamentRewards>().Any(static claim => claim.IsIncomplete))
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt("event.claimerror.later"));
        }
    }

    private IEnumerator claimOlder(TournamentAvailablePrizesData prizes, List<IHasRewards> offers)
    {
        // Whoever has given up a run has its prizes already.
        offers.AddRange(Notifications.Find().All
            .Select(static one => one.Payload)
            .OfType<AsyncTournamentRewards>()
            .Where(rewards => Equals(rewards.EntryID, prizes.EntryID)));
        var isRunDue = prizes is { RunPrizesAvailable: true, EntryID: not null };

        // Rewards already found among the notifications take the place of a request for this run.
        if (isRunDue && offers.Count == 0)
        {
            var claim = new ClaimTournamentRunRewards(prizes.EntryID!);
            yield return claim.WithSpinnerWithoutMessage(VantrelModalScope.Session);
            yield return take(claim.AvailableRewards, claim.Status, offers);
        }

        if (!prizes.LeaderboardPrizesAvailable)
        {
            yield break;
        }

        var wait = data.GetOne<TournamentTimeData>().LeaderboardWaitTime;

        // The leaderboard is claimed only when no waiting time is left.
        if (wait <= TimeSpan.Zero)
        {
            var claim = new ClaimTournamentLeaderboardRewards(prizes.TournamentID);
            yield return claim.WithSpinnerWithoutMessage(VantrelModalScope.Session);
            yield return take(claim.AvailableRewards, claim.Status, offers);
        }
        else if (!isRunDue)
        {
            // The cast cuts off the fraction: 90 seconds give 1 minute, while 59 seconds give 0
            // and so the text for less than a minute. If run prizes were due, the player isn't
            // told about the wait.
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt((int)wait.TotalMinutes is > 0 and var minutes
                ? L.LT("event.waitForLeaderboardBuffer.minutes", minutes)
                : L.LT("event.waitForLeaderboardBuffer.lessThanAMinute")));
        }
    }

    /// <summary>
    /// Adds the rewards to the offers if there are any, and returns a prompt for a failure or null
    /// otherwise. The prompt appears only because the caller yields it.
    /// </summary>
    private static DisplayVantrelPrompt? take(IHasRewards? rewards, ErrorInfo status, List<IHasRewards> offers)
    {
        if (rewards is not null)
        {
            offers.Add(rewards);
        }

        return status.Failed
            ? new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(L.LT("event.claimerror.label", status.Exception?.Message ?? "")))
            : null;
    }
}
