/*
 * Switches the button on or off at each model change, from the fees of one way in and the player's
 * progress.
 */
using vantrel.store.wallet;
using vantrel.tournaments.data;

namespace vantrel.tournaments.entry;

/// <summary>Shows a button only if the player can enter with what it pays.</summary>
public sealed class SetActiveFromTournamentEntryFeeData : Subscriber<TournamentBuyInData>
{
    [Authored]
    private SceneObject purchaseButton = null!;

    [Authored]
    private bool isFreeButton;

    [Authored]
    private CurrencyTypes[] currencyTypes = [];

    [Authored]
    private string alternativeEntryMethod = "";

    /// <summary>
    /// Hidden while there is no model, once the player participates, or if the way in has no fees
    /// entry. A single fee hides a free button; a paid one needs a fee for every listed currency.
    /// </summary>
    protected override void modelChanged() => purchaseButton.SetActive(
        Model is not null && Model.TryGetOne<TournamentProgressData>() is not { IsParticipating: true } && Model.FeesOf(alternativeEntryMethod) is { } fees
        && (isFreeButton ? fees.Count == 0 : Array.TrueForAll(currencyTypes, fees.ContainsKey)));
}
