using System.Globalization;
using vantrel.analytics;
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
/// Buys the way into a run for one currency. It isn't there if that doesn't buy it. Whoever lacks gems is offered some.
/// </summary>
public sealed class EnterEventsJoinEventButton : VersionedSubscriber<EnterEventsData>, ISelectableValidatorWithTooltip
{
    [Authored]
    private CurrencyTypes currencyType = CurrencyTypes.VantrelBux;

    /// <summary>For a ticket in place of the currency: each kind of run has its own.</summary>
    [Authored]
    private bool isTicket;

    /// <summary>Whether the button is only there for players who have a ticket, or who have none.</summary>
    [Authored]
    private Holders holders = Holders.Everybody;

    [Authored]
    private BuyInPromptBehaviour prompt = null!;

    [Authored]
    private Text? label;

    /// <summary>The button.</summary>
    [Authored]
    private SceneObject shown = null!;

    private int price;

    public enum Holders
    {
        Everybody,
        WithTicket,
        WithoutTicket,
    }

    public bool Validate => Model is { EnteringEvent: false } && (canAfford || currency == CurrencyTypes.RealCurrency);

    public bool enabled => ActiveAndEnabled;

    public LocalizableText? DisabledTooltip { get; } = new("runs.toolittle");

    protected override ulong version => base.version + WalletProvider.Find().Version;

    private CurrencyTypes ticket =>
        Model!.GetOne<BuyInData>().BuyInMode == BuyInData.Mode.Draft ? CurrencyTypes.VantrelDraftTicket : CurrencyTypes.VantrelForgeTicket;

    private CurrencyTypes currency => isTicket ? ticket : currencyType;

    private bool canAfford => balanceOf(currency) >= price;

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
            AnalyticsManager.LogSceneChangeMessage($"NotEnoughGems:{Model.GetOne<BuyInData>().BuyInMode}");
            var back = new GoToLanding(Model.GetOne<BuyInData>().BuyInMode);
            prompt.Event_Dismiss();
            store.ShowExternalProductSuggestion(price, back, VantrelModalScope.Session);
        }
    }

    protected override void dirtyUpdate()
    {
        price = EventPriceUtil.GetPrice(Model!.GetOne<GameModeData>().Mode, currency);
        shown.SetActive(price > 0 && (holders == Holders.Everybody || holders == Holders.WithTicket == balanceOf(ticket) > 0));

        if (label.Exists())
        {
            label.Value = price.ToString("N0", CultureInfo.CurrentCulture);
        }
    }
    private static int balanceOf(CurrencyTypes currency) => WalletProvider.Find().Get(currency).GetValue();
}
