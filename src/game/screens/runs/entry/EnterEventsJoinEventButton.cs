using System.Globalization;
using vantrel.data;
using vantrel.landing;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.runs.forge;
using vantrel.store.products;
using vantrel.store.purchases;
using vantrel.store.wallet;
using vrk.core.ui;
using vrk.engine.drawing;

namespace vantrel.runs.entry;

/// <summary>
/// Buys the way into a run for one currency. It isn't there if that doesn't buy it, or if it is a ticket that the player lacks. Whoever lacks
/// gems is offered some.
/// </summary>
public sealed class EnterEventsJoinEventButton : VersionedSubscriber<EnterEventsData>, ISelectableValidatorWithTooltip
{
    [Authored]
    private CurrencyTypes currencyType = CurrencyTypes.VantrelBux;

    /// <summary>For a ticket in place of the currency: each kind of run has its own.</summary>
    [Authored]
    private bool isTicket;

    [Authored]
    private BuyInPromptBehaviour prompt = null!;

    [Authored]
    private Text? label;

    /// <summary>The button.</summary>
    [Authored]
    private SceneObject shown = null!;

    private int price;

    public bool Validate => Model is { EnteringEvent: false } && (canAfford || currency == CurrencyTypes.RealCurrency);

    public bool enabled => ActiveAndEnabled;

    public LocalizableText? DisabledTooltip { get; } = new("runs.toolittle");

    protected override ulong version => base.version + WalletProvider.Find().Version;

    private CurrencyTypes currency => !isTicket ? currencyType
        : Model!.GetOne<BuyInData>().BuyInMode == BuyInData.Mode.Draft ? CurrencyTypes.VantrelDraftTicket : CurrencyTypes.VantrelForgeTicket;

    private int balance => WalletProvider.Find().Get(currency).GetValue();

    private bool canAfford => balance >= price;

    public void Click()
    {
        if (Model!.EnteringEvent)
        {
            return;
        }

        var mode = Model.GetOne<GameModeData>().Mode;

        if (canAfford)
        {
            Model.EnteringEvent = true;
            ForgeMode.SuperHackedCurrencyToUse = currency;
            prompt.GoOnWith(new RequestForgeMode(mode, currency).WithSpinnerWithoutMessage(VantrelModalScope.Session));
        }
        else if (currency == CurrencyTypes.RealCurrency && Finder.TryFind(out GoToExternalProductSuggestion? store))
        {
            var back = new GoToLanding(Model.GetOne<BuyInData>().BuyInMode);
            prompt.Event_Dismiss();
            store.ShowExternalProductSuggestion(price, back, VantrelModalScope.Session);
        }
    }

    protected override void dirtyUpdate()
    {
        price = EventPriceUtil.GetPrice(Model!.GetOne<GameModeData>().Mode, currency);
        shown.SetActive(price > 0 && (!isTicket || balance > 0));

        if (label.Exists())
        {
            label.Value = price.ToString("N0", CultureInfo.CurrentCulture);
        }
    }
}
