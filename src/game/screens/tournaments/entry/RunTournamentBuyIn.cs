/*
 * Runs the buy-in from the first checks to the handover to the joining command. A failed check, a
 * dismissed prompt or a fee that can't be paid ends it early, without a status for the caller. The
 * prompt's result, a currency and a way in, is tested against the fees in the tournament data and
 * the wallet before it is passed on.
 */
using System.Collections;
using vantrel.analytics;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.store.purchases;
using vantrel.store.wallet;
using vantrel.tournaments.data;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.entry;

/// <summary>Asks the player whether they enter a tournament, and how they pay. Who has too few gems is led to more of them, and back.</summary>
public sealed class RunTournamentBuyIn(DataComposition tournamentData) : Command
{
    private readonly TournamentID tournamentID = tournamentData.GetOne<IDComponent<TournamentID>>().ID;

    protected override IEnumerator execute()
    {
        var check = new PreMultiplayerModeValidations();
        yield return check;

        if (check.Status.Failed)
        {
            Log.Warning($"Failed pre-multiplayer check: {check.Status}");
            yield break;
        }

        var prompt = new TournamentBuyInPrompt(tournamentData);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Scene, prompt);

        // One that could not be shown has no answer.
        if (prompt.Dismissed || !prompt.Resolved)
        {
            yield break;
        }

        // A null currency means a free entry, which skips the fee and wallet check below.
        var (currency, way) = prompt.Result;

        if (currency is { } chosen && !canPay(chosen, way))
        {
            yield break;
        }

        yield return TournamentCommands.GetTryJoinTournamentCommand(tournamentID, tournamentData, currency, way);
    }

    /// <summary>
    /// Returns true only if the chosen way in has a fee in this currency and the wallet covers it.
    /// Before returning false it may log an error or open the offer of more gems.
    /// </summary>
    private bool canPay(CurrencyTypes currency, string? way)
    {
        // Fails both when the way in has no fees at all and when its fees lack this currency.
        if (tournamentData.GetOne<TournamentBuyInData>().FeesOf(way) is not { } fees || !fees.TryGetValue(currency, out var fee))
        {
            Log.Error(string.IsNullOrEmpty(way)
                ? $"Attempting to buy in to tournament {tournamentID} with currency {currency}, which is not supported."
                : $"Attempting to buy in to tournament {tournamentID} with currency {currency} and entry method {way}, which is not supported.");
            return false;
        }

        // A balance equal to the fee is enough: with a fee of 100, 100 passes and 99 doesn't.
        if (WalletProvider.Find().Get(CurrencyUtil.DeterminePlatformSpecificCurrency(currency)).GetValue() >= fee)
        {
            return true;
        }

        // Only a lack of RealCurrency leads to an offer; with other currencies the command just
        // ends.
        if (currency == CurrencyTypes.RealCurrency)
        {
            AnalyticsManager.LogSceneChangeMessage($"NotEnoughGems:{tournamentID}");
            // Replaces the tournament context before the suggestion opens, whose transition leads
            // to the tournament selection.
            TournamentContexts.Create(tournamentID);
            Finder.FindOrThrow<GoToExternalProductSuggestion>().ShowExternalProductSuggestion(
                fee, new SceneTransition(VtrScenes.TournamentSelect), VantrelModalScope.Session);
        }

        return false;
    }
}
