/*
 * Picks a prefab for each card or player of a match, then gets, sets up and gives back the views
 * made from it. OnStarted fills the fields that the other methods read, so it must run first.
 * After that getPrefabForData chooses by data and configuration, fetchRenderer takes an instance
 * from a pool if the prefab has one and otherwise leaves it to the base class, configureRenderer
 * puts the frame's settings on it, and cleanupRenderer hands it back. Only the four unit token
 * prefabs get pools here.
 */
using vantrel.cards;
using vantrel.cards.data;
using vantrel.match.state;
using vrk.core.loader;
using vrk.core.match;
using vrk.core.pooling;
using vrk.core.rendering;
using vrk.core.switchboard;

namespace vantrel.match.views;

/// <summary>Shows the cards and players of a match. Units on the board come and go often, so their views are kept for the next ones.</summary>
public sealed class MatchRenderProvider : ArchetypeRenderProvider
{
    /// <summary>Holds the views that are kept.</summary>
    [Authored]
    private Transform prefabPoolRoot = null!;

    /// <summary>
    /// chooseToken picks from these four definitions and OnStarted makes a pool from each. One that
    /// is added to chooseToken alone gives views that aren't pooled.
    /// </summary>
    [Authored]
    private SubscriptionProviderPrefabPoolDef p1UnitTokenPrefabPoolDef = null!;

    [Authored]
    private SubscriptionProviderPrefabPoolDef p2UnitTokenPrefabPoolDef = null!;

    [Authored]
    private SubscriptionProviderPrefabPoolDef p1HeroUnitTokenPrefabPoolDef = null!;

    [Authored]
    private SubscriptionProviderPrefabPoolDef p2HeroUnitTokenPrefabPoolDef = null!;

    [Authored]
    private SubscriptionProvider IdentityOnlyPrefab = null!;

    [Authored]
    private SubscriptionProvider Player1DetailedPrefab = null!;

    [Authored]
    private SubscriptionProvider Player2DetailedPrefab = null!;

    [Authored]
    private SubscriptionProvider Player1LegacyPrefab = null!;

    [Authored]
    private SubscriptionProvider Player1JanusPrefab = null!;

    [Authored]
    private SubscriptionProvider Player2LegacyPrefab = null!;

    [Authored]
    private SubscriptionProvider Player2JanusPrefab = null!;

    [Authored]
    private string CardBackPrefabPath = "";

    [Authored]
    private SubscriptionProvider P1LocationPrefab = null!;

    [Authored]
    private SubscriptionProvider P1PremiumLocationPrefab = null!;

    [Authored]
    private SubscriptionProvider P2LocationPrefab = null!;

    [Authored]
    private SubscriptionProvider P2PremiumLocationPrefab = null!;

    private AnimationMatchData? match;
    private SubscriptionProvider player1Prefab = null!;
    private SubscriptionProvider player2Prefab = null!;
    private SubscriptionProvider? cardBackPrefab;
    private PrefabPoolGroup<SubscriptionProvider> prefabPoolGroup = null!;

    private EntityComponent? player1 => match.Exists() ? match.Player1Entity : null;

    private EntityComponent? player2 => match.Exists() ? match.Player2Entity : null;

    protected override void OnStarted()
    {
        base.OnStarted();
        selector.FallThroughCase = chooseToken;
        match = Finder.TryFind<AnimationMatchData>();
        cardBackPrefab = Loader.Load<SubscriptionProvider>(CardBackPrefabPath, this);
        // Read once, so a switch that changes later has no effect on this provider. Without a
        // switchboard the legacy prefabs are used.
        var isJanus = Finder.TryFind(out FeatureSwitchboard? features) && features.GetStatus("janusfeature");
        player1Prefab = isJanus ? Player1JanusPrefab : Player1LegacyPrefab;
        player2Prefab = isJanus ? Player2JanusPrefab : Player2LegacyPrefab;
        prefabPoolGroup = new PrefabPoolGroup<SubscriptionProvider>(
        [
            p1UnitTokenPrefabPoolDef.CreatePrefabPool(prefabPoolRoot),
            p2UnitTokenPrefabPoolDef.CreatePrefabPool(prefabPoolRoot),
            p1HeroUnitTokenPrefabPoolDef.CreatePrefabPool(prefabPoolRoot),
            p2HeroUnitTokenPrefabPoolDef.CreatePrefabPool(prefabPoolRoot),
        ]);
    }

    protected override SubscriptionProvider getPrefabForData(DataComposition data, VisibilityConfiguration configuration)
    {
        // The order of the cases matters. An entity that isn't introduced gets the card back even
        // if its card type is known, so its face doesn't show. An entity without a card type is
        // taken for a player.
        data.TryGetOne(out EntityComponent? entity);
        var prefab =
            entity is { Introduced: false } ? cardBackPrefab
            : data.TryGetOne(out CardTypeData? card) && card.CardType is not null ? selector.Select(card, configuration)
            : entity is not null ? choosePlayer(entity, (VantrelConfiguration)configuration)
            : null;
        return prefab.Exists() ? prefab : throw new InvalidOperationException($"Cannot find prefab for data {data} and config {configuration}");
    }

    protected override RendererInfo fetchRenderer(DataComposition data, VisibilityConfiguration configuration)
    {
        var prefab = getPrefabForData(data, configuration);

        if (!prefabPoolGroup.HasPool(prefab))
        {
            return base.fetchRenderer(data, configuration);
        }

        var instance = prefabPoolGroup.Request(prefab, Transform);

        // The card that it showed before may have had one.
        if (componentsOf(instance).Tint is var tint && tint.Exists())
        {
            // configureRenderer leaves the tint alone when the configuration has none, so without
            // this reset a reused view would keep the old colour.
            tint.Tint = default;
        }

        return new RendererInfo(prefab, instance);
    }

    protected override void cleanupRenderer(RendererInfo info)
    {
        forget(info.Instance);
        prefabPoolGroup.Release(info.Prefab, info.Instance);
    }

    protected override void configureRenderer(VisibilityConfiguration configuration, SubscriptionProvider instance)
    {
        base.configureRenderer(configuration, instance);
        // The cast throws for any other kind of configuration, so this provider works only with
        // those of a match.
        var wanted = (VantrelMatchConfiguration)configuration;

        if (instance.Data!.TryGetOne(out OpponentInteractingData? interaction))
        {
            // The setter marks the data dirty only when the value changes, so setting it each time
            // causes no needless update.
            interaction.OpponentInteracting = wanted.OpponentInteracting;
        }

        if (wanted.tintColor is { } tint && componentsOf(instance).Tint is var light && light.Exists())
        {
            light.Tint = tint;
        }
    }

    private SubscriptionProvider choosePlayer(EntityComponent player, VantrelConfiguration configuration)
    {
        // Comes before the look at the players, so an invisible entity gets its prefab even
        // without a match.
        if (configuration.Mode == DisplayMode.Invisible)
        {
            return IdentityOnlyPrefab;
        }

        var isPlayer1 = player == player1;

        // Without a match both players are null, so a visible entity ends up here too.
        if (!isPlayer1 && player != player2)
        {
            throw new InvalidOperationException($"Could not resolve entity {player} into a prefab!");
        }

        return configuration.Mode != DisplayMode.Detailed ? (isPlayer1 ? player1Prefab : player2Prefab)
            : isPlayer1 ? Player1DetailedPrefab
            : Player2DetailedPrefab;
    }

    /// <summary>Units and sites on the board, on the side of the player who controls them.</summary>
    private SubscriptionProvider chooseToken(VisibilityConfiguration configuration, CardTypeData card)
    {
        // A card that nobody controls counts as player 1's. Ids are compared, not entities; while
        // player1 is null, a card that somebody controls is put on the opponent's side.
        var isOpponents = card.TryGetOne<EntityInPlayData>()?.ControllingPlayer is { } player && player != player1?.EntityID;

        // These prefabs have no pool, so fetchRenderer gets their views from the base class.
        if (card.CardType == CardTypes.CardTypeA)
        {
            return isOpponents ? (card.IsPremium ? P2PremiumLocationPrefab : P2LocationPrefab)
                : card.IsPremium ? P1PremiumLocationPrefab
                : P1LocationPrefab;
        }

        // fetchRenderer looks for a pool by this prefab, so it has to be the definition's own.
        // IsPremium makes no difference for these cards here.
        return (isOpponents ? (card.IsHeroUnit ? p2HeroUnitTokenPrefabPoolDef : p2UnitTokenPrefabPoolDef)
            : card.IsHeroUnit ? p1HeroUnitTokenPrefabPoolDef
            : p1UnitTokenPrefabPoolDef).Prefab;
    }
}
