using vantrel.cards;
using vantrel.collection;
using vantrel.decks.edit.filters;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.decks.edit;

/// <summary>A deck of the cards that the player has got for a tournament. They lie in the deck's own piles.</summary>
public sealed class EditDeckFromTournament : EditDeckFromPool
{
    /// <param name="entry">With which the player takes part.</param>
    /// <param name="tournamentFormat">In which the tournament is played.</param>
    /// <param name="isDraft">Whether the cards were drafted, so that the player has seen each of them.</param>
    /// <param name="request">Has the server keep the deck; null if it may not be changed.</param>
    /// <param name="more">What the views need to know of the tournament.</param>
    public EditDeckFromTournament(
        TypedID entry, DeckFormatID tournamentFormat, bool isDraft, Func<SerializableDeck, DeckSaveRequest>? request, params ReadOnlySpan<DataComponent> more)
        : base(new BasicMana(), ArchetypeSourceData.Sources.Event, LocalCollectionViewProvider.GetEventCollectionViewName(entry), request)
    {
        CollectionMaxSeenCountForNew = isDraft ? -1 : int.MaxValue;
        var mode = isDraft || tournamentFormat.Equals(DeckConstants.Draft.DeckFormatID) ? GameModes.Draft : GameModes.None;
        buildModel(RemainingStacks, DeckFormatData.DefaultDeckFlavor, mode, tournamentFormat, [new DraftOwnershipData(), .. more]);
    }

    public override int CollectionMaxSeenCountForNew { get; }

    protected override DeckConstants limits => format.DeckConstants;

    protected override string defaultName => "tournament.defaultDeckName";

    protected override void fillPool(DeckComponent deck)
    {
        addPile(deck, DeckConstants.GENERAL_PILE);
        addPile(deck, DeckConstants.MARKET_PILE);
        addPile(deck, DeckConstants.LIMITED_COLLECTION_PILE);
        addBasicPower();
    }
}
