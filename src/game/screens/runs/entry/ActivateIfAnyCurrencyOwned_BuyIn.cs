/*
 * Invokes one of two scene events at each update: onHasCurrency if the wallet holds more than 0 of
 * the currency and the entered mode is among those set here, otherwise onNoCurrency.
 */
using vantrel.landing;
using vantrel.store.wallet;

namespace vantrel.runs.entry;

/// <summary>Tells whether the player owns some of a currency that opens the way to play.</summary>
public sealed class ActivateIfAnyCurrencyOwned_BuyIn : VersionedSubscriber<BuyInData>
{
    [Authored]
    private BuyInData.Mode mode = BuyInData.Mode.Forge;

    [Authored]
    private CurrencyTypes currencyType = CurrencyTypes.VantrelForgeTicket;

    [Authored]
    private SceneEvent onHasCurrency = new();

    [Authored]
    private SceneEvent onNoCurrency = new();

    /// <summary>
    /// Includes the wallet's version so that a new balance counts as a change too.
    /// </summary>
    protected override ulong version => base.version + WalletProvider.Find().Version;

    protected override void dirtyUpdate()
    {
        // The field may combine modes: with Gauntlet and Crucible set, an entered Gauntlet matches
        // and Forge doesn't.
        var isFor = Model!.BuyInMode is { } entered && (entered & mode) == entered;
        (isFor && WalletProvider.Find().Get(currencyType).GetValue() > 0 ? onHasCurrency : onNoCurrency).Invoke();
    }
}
