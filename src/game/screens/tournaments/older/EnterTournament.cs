/*
 * Takes the player through what stands between them and play: the check before multiplayer, the
 * draft, waiting rewards and packs, and the deck. Each step is yielded and must end before the
 * next begins, and one that fails, is interrupted or is canceled ends the command. The player goes
 * back to the selection if the tournament isn't visible, they have no run in it, or the packs
 * can't be fetched. Otherwise the last step opens the tournament, or the deck editor if the deck
 * isn't ready.
 */
using System.Collections;
using vantrel.commands;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.packOpening;
using vantrel.rewards;
using vantrel.tournaments.data;
using vantrel.tournaments.entry;
using vantrel.tournaments.limited;
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Leads the player into a tournament of the older kind in which they play. On the way they see to all that waits for them there.</summary>
public sealed class EnterTournament(TournamentID tournamentID) : Command
{
    /// <summary>How long rewards that were announced may take, in seconds.</summary>
    private const float patience = 10;

    protected override IEnumerator execute()
    {
        var check = new PreMultiplayerModeValidations();
        yield return check;

        if (check.Status.Failed)
        {
            Log.Warning($"Failed pre-multiplayer check: {check.Status}");
            yield break;
        }

        var provider = AsyncTournamentsProvider.Find();

        // The entry ID found in the progress becomes the run that all later steps use.
        if (!VantrelTournamentTimeUtil.IsVisible(tournamentID) || provider.GetTournamentProgress(tournamentID) is not { EntryID: { } run })
        {
            yield return new SceneTransition(VtrScenes.TournamentSelect);
            yield break;
        }

        // A context that already runs for this tournament is used again. The pack opening below
        // adds its scene to it.
        var context = keepContext(run);
        var draft = new DraftForTournament(run);
        yield return draft;

        if (draft.Interrupted)
        {
            yield break;
        }

        // The filter keeps an answer about another run from ending the wait.
        var packs = new AskServer<AsyncTournamentUnacknowledgedPacks, ClaimAsyncTournamentRewardError>(
            new GetUnacknowledgedPacks(run), static refusal => refusal.Error?.DisplayText ?? "tournament.error.tournament_over",
            answer => run.Equals(answer.EntryID));
        yield return packs;

        if (packs.Response is null)
        {
            yield return new SceneTransition(VtrScenes.TournamentSelect);
            yield break;
        }

        // The answer above is only tested for null; what waits for the player is read from the
        // provider.
        if (provider.GetUnacknowledgedPacks(run) is { } waiting)
        {
            if (waiting.AdditionalRewards == true)
            {
                // Goes on as soon as a notification of rewards is there, or after 10 seconds
                // without one.
                yield return new While(static () => !AvailableRewards.AnyNotifications()).InterruptAfter(patience);
                var rewards = new PresentAllPendingRewardsToPlayer();
                yield return rewards;

                // The flag is cleared only after this check, so an interrupted presentation leaves
                // it set.
                if (rewards.Interrupted)
                {
                    yield break;
                }

                // They are waited for once.
                waiting.AdditionalRewards = null;
            }

            if (waiting.Packs.Length > 0)
            {
                context.AddTemporaryScene(VtrScenes.PackOpening);
                var opening = new GoToPackOpening(new TournamentContext(tournamentID, run), VantrelTournamentUtil.GetCurrentProgressData(tournamentID));
                yield return opening;

                if (opening.Canceled)
                {
                    yield break;
                }
            }
        }

        // A format without an editable deck is ready as it is. The progress is read again here,
        // after the draft and the packs, rather than carried over from the start.
        var isReady = !VantrelTournamentUtil.GetCurrentLimitedFormatData(tournamentID).HasEditableLimitedDeck
            || VantrelTournamentUtil.IsTournamentDeckValid(VantrelTournamentUtil.GetCurrentProgressData(tournamentID).Deck, tournamentID);
        // Executed and not yielded, so this command doesn't wait for it.
        CommandUtil.Execute(isReady ? new SceneTransition(VtrScenes.Tournaments) : new EditLimitedTournamentDeck(tournamentID));
    }

    /// <summary>That of the same tournament goes on, and that of another one ends.</summary>
    private CreateTournamentContext keepContext(TournamentEntryID run) =>
        CommandRegistry.GetRunningCommands().OfType<CreateTournamentContext>().FirstOrDefault(running => running.TournamentID.Equals(tournamentID))
        ?? CreateTournamentContext.Begin(tournamentID, run, roundID: null);
}
