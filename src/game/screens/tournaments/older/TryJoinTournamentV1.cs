/*
 * Runs the entry into a tournament as a loop: the player selects a deck or product if the format
 * asks for one, the price is checked, the server is asked, and a failure is explained. The loop
 * ends when the server accepts, when the player selects nothing, or when they can't choose again.
 * Only the first of these leads on into the tournament.
 */
using System.Collections;
using vantrel.cards;
using vantrel.context;
using vantrel.decks.select;
using vantrel.prompts;
using vantrel.store.wallet;
using vantrel.tournaments.data;
using vantrel.tournaments.entry;
using vantrel.tournaments.limited;
using vrk.core.errors;
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>
/// Lets the player choose what a tournament of the older kind asks for, enters them, and leads them there. If the server refuses them, they read why,
/// and choose again if that was about what they chose.
/// </summary>
public sealed class TryJoinTournamentV1(TournamentID tournamentID, DataComposition tournamentData, CurrencyTypes? currencyToUse) : Command, IFailable
{
    public ErrorInfo Status { get; private set; } = ErrorInfo.NONE;

    protected override IEnumerator execute()
    {
        var (format, buyIn) = (tournamentData.GetOne<TournamentLimitedFormatData>(), tournamentData.GetOne<TournamentBuyInData>());

        while (true)
        {
            // Starts as null on each pass, so a choice that was refused isn't sent again by
            // itself.
            var selection = null as BaseSelectDeck;

            if (format.RequiresInitialDeckSelection)
            {
                var context = TournamentContexts.CreateForEntry(tournamentID, buyIn, currencyToUse);
                selection = format.LimitedType == LimitedTournamentTypes.SelectedSealedProduct
                    ? new SelectSealedProducts(format.SelectedProduct ?? [])
                    : new SelectDeck(
                        GameModes.Event,
                        VantrelTournamentUtil.GetCurrentDeckFormat(tournamentID),
                        cancelled: false,
                        format.LimitedType == LimitedTournamentTypes.SelectedSealedDeck ? format.SelectedDeck : null);
                yield return selection;
                // Done before the result is looked at, so the context is also removed when the
                // player backs out.
                ContextObjectUtil.CleanupContextObject(TournamentContext.ContextName, context);

                // The status isn't touched here: it is still NONE on the first pass, and holds the
                // last refusal on a later one.
                if (!selection.DeckSelected)
                {
                    yield break;
                }
            }

            // A failure here skips the request to the server and is explained to the player in the
            // same way as a refusal.
            Status = buyIn.CheckPrice(tournamentID, currencyToUse);

            if (Status.Succeeded)
            {
                var join = new JoinTournament(tournamentID, currencyToUse, selection);
                yield return join.WithSpinnerWithoutMessage(VantrelModalScope.Session, waitForDisplayed: true);
                Status = join.Status;
            }

            if (Status.Succeeded)
            {
                break;
            }

            var telling = new TellWhyRefused(Status, hasChosen: selection is not null);
            yield return telling;

            if (!telling.CanChooseAgain)
            {
                yield break;
            }
        }

        // Reached only through the break above, so the server has accepted the player.
        CommandUtil.Execute(TournamentCommands.GetEnterTournamentCommand(tournamentID));
    }
}
