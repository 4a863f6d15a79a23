/*
 * Works out from card type and product type which customizer kind the subscribed archetype is, and
 * tells the listeners of each kind whether it is theirs. Data without an archetype counts as no
 * kind.
 */
using vantrel.cards;
using vantrel.cards.data;
using vantrel.store;
using vrk.core.archetypes;
using static vantrel.looks.customizer.PlaymatCustomizerController;

namespace vantrel.looks.customizer;

/// <summary>Says of which kind something is.</summary>
public sealed class PlaymatCustomizerSelectionTypeRenderer : Subscriber<ArchetypeComponent>
{
    [Authored]
    private EventForType[] onArchetypeMatchesEvents = [];

    protected override void dataChanged()
    {
        if (!Data!.Has<ArchetypeComponent>())
        {
            tell(SelectionType.Uninitialized);
        }
    }

    protected override void modelChanged()
    {
        // Product types count only where there is no card type, so a card that is neither avatar
        // nor deck image ends as Uninitialized and is logged.
        var type = (Model!.TryGetOne<CardTypeData>(), Model.TryGetOne<ProductData>()?.ProductType) switch
        {
            ({ CardType: CardTypes.Avatar }, _) => SelectionType.Avatars,
            ({ CardType: CardTypes.DeckImage }, _) => SelectionType.DeckImages,
            (null, ProductTypes.Sleeve) => SelectionType.CardBacks,
            (null, ProductTypes.Collectibles) => SelectionType.Totems,
            (null, ProductTypes.CollectibleBases) => SelectionType.PlaymatSkins,
            _ => SelectionType.Uninitialized,
        };

        if (type == SelectionType.Uninitialized)
        {
            Log.Error($"Archetype {Model.ArchetypeID} did not resolve to a playmat customizer type.");
        }

        tell(type);
    }

    /// <summary>
    /// Each listener is told, also with false, so that what the last type turned on can go off
    /// again.
    /// </summary>
    private void tell(SelectionType type) =>
        Array.ForEach(onArchetypeMatchesEvents, one => one.OnArchetypeMatches.Invoke(one.SelectionType == type));

    public sealed class EventForType
    {
        [Authored]
        public SelectionType SelectionType { get; set; }

        [Authored]
        public SceneEvent<bool> OnArchetypeMatches { get; } = new();
    }
}
