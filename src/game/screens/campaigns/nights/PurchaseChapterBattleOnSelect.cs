using System.Collections;
using vantrel.navigation;
using vantrel.notices;
using vantrel.sound;
using vantrel.store;
using vantrel.store.products;
using vantrel.store.purchases;
using vantrel.store.validators;
using vantrel.store.wallet;
using vrk.core.archetypes;
using vrk.core.ui;
using vrk.core.ui.prompts;
using vrk.engine.drawing;

namespace vantrel.campaigns.nights;

/// <summary>Buys a chapter of nights, or what can be had besides for one of them.</summary>
/// <typeparam name="TModel">What it is for.</typeparam>
public abstract class PurchaseForNights<TModel> : Subscriber<TModel>, IPriceValidator
    where TModel : DataComponent
{
    [Authored]
    private Text label = null!;

    /// <summary>All that is seen of the offer. It is gone where there is nothing to buy.</summary>
    [Authored]
    private SceneObject offer = null!;

    private Command? purchase;
    private ulong shownVersion;
    private double shownSince = double.PositiveInfinity;

    public bool Validate => Time.Unscaled - shownSince >= calm && purchase is not { Completed: false } && price?.CanAfford == true;

    public bool enabled => Enabled;

    public Shortfall Shortfall => price is { } cost ? Shortfall.Of(cost.Currency, (int)cost.Price) : default;

    /// <summary>How long it can't be bought at first, in seconds.</summary>
    protected virtual double calm => 0;

    protected abstract PriceData? price { get; }

    protected abstract ArchetypeID? product { get; }

    public void Event_Purchase()
    {
        if (Validate)
        {
            CommandUtil.Execute(purchase = buy(product!).AsCommand());
        }
    }

    protected abstract void bought();

    protected override void modelChanged()
    {
        shownSince = Time.Unscaled;
        show();
    }

    protected override void update()
    {
        if (Model is not null && Finder.FindOrThrow<ProductProvider>().Version != shownVersion)
        {
            show();
        }
    }

    private void show()
    {
        shownVersion = Finder.FindOrThrow<ProductProvider>().Version;
        label.Value = price?.DisplayPrice ?? "";
        offer.SetActive(price is not null && product is { } id && !Finder.FindOrThrow<ProductProvider>().ProductPurchased(id));
    }

    private IEnumerator buy(ArchetypeID id)
    {
        var attempt = new RunPurchase(new PurchaseAndOpen(id, $"{CurrencyTypes.VantrelBux}"));
        yield return attempt;

        if (attempt.Succeeded)
        {
            CommandUtil.Execute(new PlayAudio("reward/coin"));
            Finder.FindOrThrow<ProductProvider>().Request();
            bought();
        }
    }
}

/// <summary>Buys a chapter and leads the player into it.</summary>
public sealed class PurchaseChapterBattleOnSelect : PurchaseForNights<ChapterBattleChapterData>
{
    [Authored]
    private DismissablePromptBehaviour prompt = null!;

    protected override PriceData? price => Model?.GetPriceData(CurrencyTypes.VantrelBux);

    protected override ArchetypeID? product => Finder.FindOrThrow<ProductProvider>().GetChapterProductID(new CampaignID(Model!.ArchID.ToString()));

    protected override void bought()
    {
        Finder.FindOrThrow<HandleChapterBattleData>().Refresh();

        // Whoever has gone elsewhere meanwhile isn't fetched back.
        if (!this.Exists())
        {
            Toaster.Tell(L.LT("store.bought", Finder.FindOrThrow<ProductProvider>().Lookup.GetValueOrDefault(product!)?.Name?.DisplayText ?? ""));
            return;
        }

        CommandUtil.Execute(new CreatePlayChapterBattleContext(Model!));
        CommandUtil.Execute(new SceneTransition(VtrScenes.PlayChapterBattle));

        if (prompt.Exists())
        {
            prompt.Event_Dismiss();
        }
    }
}

/// <summary>Buys what can be had besides for a night that was won. The rewards show it.</summary>
public sealed class PurchasePremiumChapterBattle : PurchaseForNights<ChapterBattleNodeData>
{
    /// <summary>The player goes on from the result with a press anywhere, and a second one isn't meant for this.</summary>
    protected override double calm => 0.8;

    protected override PriceData? price => Model?.GetPremiumPriceData(CurrencyTypes.VantrelBux);

    protected override ArchetypeID? product =>
        Model!.NodePlayStatus == ChapterBattleNodeData.PlayStatus.Complete ? Model.PremiumChapterBattleProductID : null;

    protected override void bought() => Toaster.Tell(L.LT("store.bought", Model!.IntroTitle));
}
