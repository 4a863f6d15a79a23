using vantrel.cards;
using vantrel.collection;
using vantrel.decks.edit.filters;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.decks.edit;

/// <summary>A deck of the cards that the player has picked in a draft.</summary>
public sealed class EditDeckFromDraft : EditDeckFromPool
{
    private readonly ArchetypeID[] picks;

    /// <param name="draft">The player's draft.</param>
    /// <param name="picks">A card for each pick.</param>
    /// <param name="request">Has the server keep the deck.</param>
    /// <param name="more">What the views of this kind of draft need to know.</param>
    public EditDeckFromDraft(
        TypedID draft, IEnumerable<ArchetypeID> picks, Func<SerializableDeck, DeckSaveRequest> request, params ReadOnlySpan<DataComponent> more)
        : base(new BasicMana(), ArchetypeSourceData.Sources.Draft, LocalCollectionViewProvider.GetDraftCollectionViewName(draft), request)
    {
        this.picks = [.. picks];
        buildModel(RemainingStacks, DeckFormatData.DefaultDeckFlavor, GameModes.Draft, DeckConstants.Draft.DeckFormatID, [new DraftOwnershipData(), .. more]);
    }

    protected override DeckConstants limits => DeckConstants.Draft;

    protected override string defaultName => "draft.defaultDeckName";

    protected override void fillPool(DeckComponent deck)
    {
        pool.AddAllCounts(picks.Select(static card => KeyValuePair.Create(card, 1)), update: false);
        addBasicPower();
    }
}
