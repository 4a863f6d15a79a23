/*
 * Runs a fixed chain of steps and waits for each before the next: checks, choices, draft, league
 * intervals, packs, rewards, deck and at last the tournament's screen. The run and the round are
 * looked up once near the start and used to the end, while the packs are asked for anew. If there
 * is nothing to enter or the packs can't be had, the player is led to the list; if a step is
 * broken off, the command just ends and leaves them where they are.
 */
using System.Collections;
using vantrel.cards.archetypes;
using vantrel.commands;
using vantrel.decks.contents;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.packOpening;
using vantrel.prompts;
using vantrel.rewards;
using vantrel.store;
using vantrel.tournaments.data;
using vantrel.tournaments.league;
using vantrel.tournaments.limited;
using vantrel.tournaments.messages;
using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.tournaments.entry;

/// <summary>
/// Leads the player into a tournament in which they play. On the way they see to all that waits for them there: choices, rewards, packs and an
/// unfinished deck. Where nothing goes on for them they come to the list.
/// </summary>
/// <param name="delayCurrentEntrySet">Whether their run may be told a moment later.</param>
public sealed class EnterV2Tournament(TournamentID tournamentID, bool delayCurrentEntrySet) : Command
{
    /// <summary>In seconds.</summary>
    private const float DELAY_ENTRY_WAIT_TIME = 0.1f;

    protected override IEnumerator execute()
    {
        var check = new PreMultiplayerModeValidations();
        yield return check;

        if (check.Status.Failed)
        {
            Log.Warning($"Failed pre-multiplayer check: {check.Status}");
            yield break;
        }

        if (delayCurrentEntrySet)
        {
            // Has to come before the entry is looked up, since a run that isn't known yet would
            // send the player to the list.
            yield return new Wait(DELAY_ENTRY_WAIT_TIME);
        }

        var provider = TournamentsV2Provider.Find();

        // The tournament must be visible, and both a run and a round to display must have their
        // IDs. The names bound here serve all later steps.
        if (!VantrelTournamentTimeUtil.IsVisible(tournamentID) || provider.GetCurrentEntry(tournamentID) is not { PlayerID: { } run } entry
            || VantrelTournamentTimeUtil.GetRoundToDisplay(provider.GetTournamentDefinition(tournamentID)) is not { RoundID: { } roundID } round)
        {
            yield return new SceneTransition(VtrScenes.TournamentSelect);
            yield break;
        }

        // Begun only after the checks, because it interrupts the context of any earlier
        // tournament. It is kept for the trip to the pack opening below.
        var context = CreateTournamentContext.Begin(tournamentID, run, roundID);
        var selections = new ResolvePendingTournamentLimitedSelections(provider.GetPendingLimitedSelections(run));
        yield return selections;

        if (!selections.SelectionsComplete)
        {
            yield break;
        }

        var draft = new DraftForTournament(run);
        yield return draft;

        if (draft.Interrupted)
        {
            yield break;
        }

        // Whoever is out of a live round can still see how it ends.
        if (!entry.Active && (!round.IsSynchronous || VantrelTournamentTimeUtil.HasEnded(tournamentID)))
        {
            // An inactive run ends up here at once if the round isn't live, but in a live round
            // only when the whole tournament has ended.
            yield return new SceneTransition(VtrScenes.TournamentSelect);
            yield break;
        }

        // Comes before the question for packs, so that packs gained by claiming can be in the
        // answer.
        yield return new ClaimV2LeagueIntervals(run);
        // Only an answer for this run is taken, and only a refusal for this tournament.
        var packs = new AskServer<TournamentV2UnacknowledgedPacks, InvalidateTournamentV2Status>(
            new GetTournamentV2UnacknowledgedPacks(tournamentID, run), static _ => "tournament.error.tournament_over",
            answer => run.Equals(answer.PlayerID), refusal => refusal.Refuses(tournamentID));
        yield return packs.WithSpinnerWithoutMessage(VantrelModalScope.Session);

        if (packs.Response is null)
        {
            yield return new SceneTransition(VtrScenes.TournamentSelect);
            yield break;
        }

        // Done before packs are counted below, so that things which can't be opened don't lead to
        // the pack opening.
        yield return takeWhatIsNoPack(run);

        var rewards = new PresentAllPendingRewardsToPlayer();
        yield return rewards;

        if (rewards.Interrupted)
        {
            yield break;
        }

        if (provider.GetUnacknowledgedPacks(run) is { Packs.Length: > 0 })
        {
            // Must be said before the scene changes. The pack opening isn't among the context's
            // own scenes, so going there would otherwise interrupt the context.
            context.AddTemporaryScene(VtrScenes.PackOpening);
            var opening = new GoToPackOpening(new TournamentContext(tournamentID, run, roundID), new TournamentProgressData(entry, round));
            yield return opening;

            if (opening.Canceled)
            {
                yield break;
            }
        }

        var (progress, format) = (new TournamentProgressData(entry, round), new TournamentLimitedFormatData(round, entry));

        // Whoever is out has no use for a deck any more, but for their place.
        if (entry.Active && format.HasEditableLimitedDeck && !VantrelTournamentUtil.IsTournamentDeckValid(progress.Deck, tournamentID))
        {
            // Ends here: the tournament's screen isn't opened until the deck is valid and the
            // player enters again.
            yield return new EditLimitedTournamentDeck(tournamentID);
            yield break;
        }

        yield return new SceneTransition(VtrScenes.Tournaments);

        // Whoever gets a deck by lot sees it before the first match.
        if (format.HasRandomDeck && progress is { Deck: { } deck, CurrentRoundWins: 0, CurrentRoundLosses: 0 })
        {
            // Started without waiting, so this command is over while the preview is shown. After
            // the first win or loss in the round it no longer comes.
            CommandUtil.Execute(new ShowDeckPreview(deck, L.LT("tournament.randomdeck.title")));
        }
    }

    /// <summary>There is nothing to open.</summary>
    private IEnumerator takeWhatIsNoPack(TournamentEntryID run)
    {
        var archetypes = Archetypes.Find();

        foreach (var thing in TournamentsV2Provider.Find().GetUnacknowledgedPacks(run)?.Packs ?? [])
        {
            // True for a thing without a product, with a product that isn't known, or with one of
            // another type than packs.
            if (thing.ProductID is not { } id
                || !archetypes.TryGetArchetype(id, out var product)
                || product.GetAttribute(VantrelAttributes.ProductType).Value != ProductTypes.Packs)
            {
                // One request at a time. The answer must name both the run and the pack, so that
                // one meant for another pack isn't taken for this.
                yield return new AskTournament<TournamentV2PackAcknowledged>(
                    tournamentID, new TournamentV2AcknowledgePack(tournamentID, run, thing.PackID),
                    answer => run.Equals(answer.PlayerID) && answer.PackID == thing.PackID);
            }
        }
    }
}
