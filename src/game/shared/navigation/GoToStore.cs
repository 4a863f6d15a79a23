using System.Collections;
using vantrel.analytics;
using vantrel.store;
using vrk.core.archetypes;

namespace vantrel.navigation;

/// <summary>Leads the player to a part of the store. While that is closed they read so, and stay where they are.</summary>
public sealed class GoToStore : Command
{
    private readonly string? section;
    private readonly string? category;
    private readonly string? fromScene;
    private readonly ArchetypeID? productID;

    /// <param name="category">Null for all of the section.</param>
    /// <param name="section">Null for the first one.</param>
    /// <param name="fromScene">Where the player comes from, for reports; null for the present screen.</param>
    public GoToStore(string? category, string? section, string? fromScene = null) =>
        (this.category, this.section, this.fromScene) = (category, section, fromScene);

    /// <param name="state">The part of the store.</param>
    /// <param name="fromScene">Where the player comes from, for reports; null for the present screen.</param>
    /// <param name="productID">What the store shows at once; null for nothing.</param>
    public GoToStore(ShopState state, string? fromScene = null, ArchetypeID? productID = null)
    {
        (section, category) = partOf(state);
        (this.fromScene, this.productID) = (fromScene, productID);
    }

    /// <summary>The parts of the store to which links lead.</summary>
    public enum ShopState
    {
        None = 0,
        MainPacks = 1,
        MainTotems = 2,
        Gems = 3,
        MainPromos = 4,
        MainThemeDecks = 5,
        CommunityPacks = 6,
        CommunityAvatars = 7,
        CommunityCardBacks = 8,
        CommunityTotems = 9,
        Community = 10,
        CommunityVanity = 11,
        CommunityPromos = 12,
    }

    /// <summary>Leads back from a screen on which players see more of a product. They can't stay there, so they come home if the store has closed.</summary>
    /// <inheritdoc cref="GoToStore(ShopState, string?, ArchetypeID?)"/>
    public static Command Back(ShopState state, ArchetypeID? productID = null) =>
        ScreenFeature.IsClosed(VtrScenes.Store) ? new GoToLanding() : new GoToStore(state, productID: productID);

    protected override IEnumerator execute()
    {
        if (ScreenFeature.IsClosed(VtrScenes.Store))
        {
            yield return ScreenFeature.TellClosed();
            yield break;
        }

        AnalyticsManager.LogSceneChangeMessage(nameof(VtrScenes.Store), fromScene);
        var store = Finder.FindOrThrow<StoreProvider>();
        store.ChangeSection(section);
        store.ChangeCategory(category);
        store.SetInitialProduct(productID);

        if (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Store)
        {
            yield return new SceneTransition(VtrScenes.Store);
        }
    }

    private static (string Section, string? Category) partOf(ShopState state) => state switch
    {
        ShopState.MainPacks => ("Main", "Packs"),
        ShopState.MainTotems => ("Main", "Totems"),
        ShopState.Gems => ("Gems", null),
        ShopState.MainPromos => ("Main", "Promo"),
        ShopState.MainThemeDecks => ("Main", "ThemeDecks"),
        ShopState.CommunityPacks => ("Community", "Packs"),
        ShopState.CommunityAvatars => ("Community", "Avatars"),
        ShopState.CommunityCardBacks => ("Community", "CardBacks"),
        ShopState.CommunityTotems => ("Community", "Totems"),
        ShopState.Community => ("Community", null),
        ShopState.CommunityVanity => ("Community", "CommunityVanity"),
        ShopState.CommunityPromos => ("Community", "CommunityPromo"),
        _ => ("Main", null),
    };
}
