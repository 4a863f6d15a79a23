using vantrel.cards.data;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.cards.stacks;

/// <summary>
/// Shows its indicator on cards that keep the deck from being played, since it has more copies than the player, or may not have them, and on those that are to
/// be bought.
/// </summary>
public sealed class MoreItemsThanOwnedIndicator : VersionedSubscriber<ArchetypeStack>
{
    [Authored]
    private SceneObject indicator = null!;

    private Collection collection = null!;
    private DeckEditScene? deckEditScene;

    /// <summary>The card may lie in the deck and in its market.</summary>
    protected override ulong version => base.version + collection.Version + deckVersion;

    private ulong deckVersion => deckEditScene.Exists()
        ? deckEditScene.Model.InProgressVersion + deckEditScene.Model.Composition.GetOne<DeckFormatData>().Version
        : 0;

    protected override void start()
    {
        collection = Collection.Find();
        Finder.TryFind(out deckEditScene);
    }

    protected override void dirtyUpdate() =>
        indicator.SetActive(Model!.TryGetOne<ArchetypeSourceData>()?.Source == ArchetypeSourceData.Sources.Purchase || isForbidden() || isShort());

    private bool isForbidden() =>
        deckEditScene.Exists()
        && Finder.FindOrThrow<DeckValidationProvider>().GetAllowedCards(deckEditScene.Model.Composition.GetOne<DeckFormatData>().DeckFormatID) is { } rule
        && !rule.ValidateArchetype(Model!.ActiveArchetype);

    /// <summary>Cards of events belong to nobody.</summary>
    private bool isShort() =>
        deckEditScene.Exists()
        && deckEditScene.SelectedMode == DeckBuilderConfig.Mode.Collection
        && CardTypeData.Get(Model!.RenderComposition) is not { IsFreeMana: true }
        && (isShort(Model.CommonArchetypeID) || (Model.PremiumArchetypeID is { } premium && isShort(premium)));

    private bool isShort(ArchetypeID card) =>
        deckEditScene!.Model.Deck.CardCounts.GetValueOrDefault(card) + deckEditScene.Model.Market.CardCounts.GetValueOrDefault(card)
        > collection.GetTotalCount(card);
}
