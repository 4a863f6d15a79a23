using vantrel.analytics;
using vantrel.campaigns.nodes;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.prompts.offers;
using vantrel.store;
using vantrel.store.wallet;
using vrk.core.archetypes;
using vrk.core.ui;
using vrk.engine.drawing;

namespace vantrel.campaigns.choice;

/// <summary>
/// A campaign among others, with the way in. One that isn't over yet stands before all others of its kind; one that is sold has its price there, and
/// one that has to wait says for what.
/// </summary>
public sealed class CampaignItem : VersionedSubscriber<AdvancedCampaignProgressData>
{
    private const string storeTag = "FinalBundleProduct";

    /// <summary>Leads into it.</summary>
    [Authored]
    private SceneObject play = null!;

    [Authored]
    private Text label = null!;

    /// <summary>Leads back into one that is over.</summary>
    [Authored]
    private SceneObject again = null!;

    [Authored]
    private SceneObject buy = null!;

    [Authored]
    private Text price = null!;

    /// <summary>Offers more of it than there is without.</summary>
    [Authored]
    private SceneObject upgrade = null!;

    /// <summary>Leads to where the store sells the rest of it.</summary>
    [Authored]
    private SceneObject rest = null!;

    /// <summary>Shown once the player is through with it.</summary>
    [Authored]
    private SceneObject complete = null!;

    /// <summary>Shown while something else has to be completed first.</summary>
    [Authored]
    private SceneObject locked = null!;

    /// <summary>Shown when they see that for the first time.</summary>
    [Authored]
    private SceneObject flare = null!;

    private ProductProvider products = null!;

    private enum Way
    {
        Locked,
        Play,
        Again,
        Buy,

        /// <summary>It is sold in the store.</summary>
        StoreLink,
    }

    /// <summary>Whether something else has to be completed first.</summary>
    public bool IsLocked => before is not null;

    protected override ulong version => base.version + L.Version + products.Version;

    private DataComposition? before => Data?.TryGetOne<CampaignData>() is { } campaign
        ? Finder.FindOrThrow<AdvancedCampaignProvider>().FindBefore(campaign) : null;

    /// <summary>What opens it here. Nothing does if it costs nothing, or the player has paid.</summary>
    private ProductData? offer => findOffer(isPremium: false);

    /// <summary>What the store sells of it; null if it is sold here or costs nothing.</summary>
    private List<ArchetypeID>? parts => Data!.GetOne<CampaignData>().LinkedProductIDs;

    private Way way => IsLocked ? Way.Locked
        : Model!.Status == CampaignProgressStatus.Completed ? Way.Again
        : parts?.Exists(products.ProductPurchased) == false ? Way.StoreLink
        : Model.Status == CampaignProgressStatus.Unstarted && offer is not null ? Way.Buy
        : Way.Play;

    public void Enter()
    {
        // The session may have ended, and with it what the player could have gone to.
        if (Model is null)
        {
            return;
        }

        if (way == Way.StoreLink)
        {
            Event_GoToStore();
        }
        else if (!IsLocked && Data?.GetOne<CampaignData>().CampaignID is { } id)
        {
            CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new EnterAdvancedCampaign(id)));
        }
    }

    /// <summary>The player wants to know more before they pay.</summary>
    public void Event_PromptConfirmPurchase() => prompt(offer, Data!);

    /// <summary>The same for the premium edition.</summary>
    public void Event_PromptUpgrade()
    {
        if (findOffer(isPremium: true) is { Composition: { } edition } premium)
        {
            prompt(premium, edition);
        }
    }

    /// <summary>To the first part that the player doesn't have.</summary>
    public void Event_GoToStore()
    {
        var product = parts!.Find(one => isLeft(one) && products.Lookup.GetValueOrDefault(one)?.ProductTags.Contains(storeTag) == true);
        CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(
            new GoToStore(GoToStore.ShopState.MainPromos, $"Campaign_Link_{Data!.GetOne<CampaignData>().CampaignID}", product)));
    }

    protected override void start() => products = Finder.FindOrThrow<ProductProvider>();

    protected override void dirtyUpdate()
    {
        var now = way;
        label.Value = now switch
        {
            Way.Locked => L.LT("road.choice.locked", before!.GetOne<NameLookup>().Name ?? ""),
            Way.StoreLink => L.LT("road.choice.store"),
            _ => L.LT(Data!.GetOne<AdvancedCampaignNodeData>().GetPreviouslyCompletedNode() is null ? "road.choice.begin" : "road.choice.goOn"),
        };
        play.SetActive(now is Way.Locked or Way.Play or Way.StoreLink);
        again.SetActive(now == Way.Again);
        buy.SetActive(now == Way.Buy);
        upgrade.SetActive(now != Way.Locked && parts is null && findOffer(isPremium: true) is not null);
        rest.SetActive(now is Way.Play or Way.Again && parts?.Exists(isLeft) == true);
        price.Value = offer?.GetPrice(CurrencyTypes.VantrelBux)?.DisplayPrice ?? "";
        complete.SetActive(now == Way.Again);
        locked.SetActive(now == Way.Locked);

        if (now == Way.Again && Data!.TryGetOne<AdvancedCampaignAnimateCompletionData>() is { AnimateCompletion: true } completion)
        {
            flare.SetActive(true);
            completion.CompletionAnimated();
        }
    }

    private static void prompt(ProductData? product, DataComposition shown)
    {
        AnalyticsManager.LogSceneChangeMessage($"CampaignBuyClick:{product?.ArchetypeID}");
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Scene, new ConfirmCampaignPurchasePrompt(shown.Clone())));
    }

    private bool isLeft(ArchetypeID product) => products.AvailableProducts.Contains(product) && !products.ProductPurchased(product);

    private ProductData? findOffer(bool isPremium) =>
        Data?.TryGetOne<CampaignProductData>()?.AvailableProducts.FirstOrDefault(product => product.GetOne<CampaignData>().IsPremium == isPremium);
}

/// <summary>Keeps the player out of a campaign that has to wait.</summary>
public sealed class CampaignWaits : Component, ISelectableValidator
{
    [Authored]
    private CampaignItem item = null!;

    public bool Validate => !item.IsLocked;

    public bool enabled => Enabled;
}
