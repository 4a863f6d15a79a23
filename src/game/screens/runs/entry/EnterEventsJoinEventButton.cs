/*
 * Sells the way into a run for one currency. dirtyUpdate looks up the price and stores it, and
 * Validate, Shortfall and Click all judge by that stored price. Click hands a purchase command to
 * the prompt, which closes so that the command can follow; if real currency is short, it closes
 * the prompt and turns to the external store instead.
 */
using vantrel.analytics;
using vantrel.data;
using vantrel.landing;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.runs.forge;
using vantrel.store;
using vantrel.store.products;
using vantrel.store.purchases;
using vantrel.store.validators;
using vantrel.store.wallet;
using vrk.core.ui;
using vrk.engine.drawing;

namespace vantrel.runs.entry;

/// <summary>Buys the way into a run for one currency. It isn't there if that doesn't buy it. Whoever lacks gems is offered some.</summary>
public sealed class EnterEventsJoinEventButton : VersionedSubscriber<EnterEventsData>, ISelectableValidatorWithTooltip, IPriceValidator
{
    [Authored]
    private CurrencyTypes currencyType = CurrencyTypes.VantrelBux;

    [Authored]
    private BuyInPromptBehaviour prompt = null!;

    [Authored]
    private Text? label;

    /// <summary>What the label says in place of the price, with how much the player has; none for the price.</summary>
    [Authored]
    private string words = "";

    /// <summary>The button.</summary>
    [Authored]
    private SceneObject shown = null!;

    /// <summary>
    /// Stays 0 until the first dirtyUpdate.
    /// </summary>
    private int price;

    /// <summary>
    /// A short balance disables the button except for RealCurrency: with 200 owned and a price of
    /// 500 it can still be clicked, because Click then leads to the store.
    /// </summary>
    public bool Validate => Model is { EnteringEvent: false } && (canAfford || currencyType == CurrencyTypes.RealCurrency);

    public bool enabled => ActiveAndEnabled;

    public Shortfall Shortfall => Model is null ? default : Shortfall.Of(currencyType, price);

    public LocalizableText? DisabledTooltip { get; } = new("runs.toolittle");

    /// <summary>
    /// The price hangs on the products and canAfford on the wallet, so a change in either has to
    /// bring an update.
    /// </summary>
    protected override ulong version => base.version + WalletProvider.Find().Version + Finder.FindOrThrow<ProductProvider>().Version;

    private int owned => WalletProvider.Find().Get(currencyType).GetValue();

    private bool canAfford => owned >= price;

    public void Click()
    {
        if (Model!.EnteringEvent)
        {
            return;
        }

        var mode = Model.GetOne<GameModeData>().Mode;

        if (canAfford)
        {
            // Set before the purchase is handed on, so that a further click returns at the check
            // above and doesn't buy twice.
            Model.EnteringEvent = true;
            // ForgeMode.GetStartGameCommand reads this, so a next run started from there is paid
            // for in the same currency.
            ForgeMode.SuperHackedCurrencyToUse = currencyType;
            prompt.GoOnWith(new RequestForgeMode(mode, currencyType).WithSpinnerWithoutMessage(VantrelModalScope.Session));
        }
        else if (currencyType == CurrencyTypes.RealCurrency && Finder.TryFind(out GoToExternalProductSuggestion? store))
        {
            AnalyticsManager.LogSceneChangeMessage($"NotEnoughGems:{Model.GetOne<BuyInData>().BuyInMode}");
            var back = new GoToLanding(Model.GetOne<BuyInData>().BuyInMode);
            prompt.Event_Dismiss();
            store.ShowExternalProductSuggestion(price, back, VantrelModalScope.Session);
        }
    }

    protected override void dirtyUpdate()
    {
        price = EventPriceUtil.GetPrice(Model!.GetOne<GameModeData>().Mode, currencyType);
        // A price of 0 means that this currency doesn't buy the way in, and hides the button.
        shown.SetActive(price > 0);

        if (label.Exists())
        {
            label.Value = words.Length > 0 ? L.LT(words, owned) : L.Amount(price);
        }
    }
}
