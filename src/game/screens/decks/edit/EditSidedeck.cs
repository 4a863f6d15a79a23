using vantrel.cards;
using vantrel.decks.edit.filters;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.decks.edit;

/// <summary>
/// A deck between two games of a match: the player exchanges its cards for those of its sideboard, and nothing else comes in or goes. The
/// match itself hears of the deck, so that there is no request.
/// </summary>
public sealed class EditSidedeck : EditDeckFromPool
{
    /// <param name="game">Which game is over.</param>
    /// <param name="flavor">The way to play that the deck is for.</param>
    public EditSidedeck(TypedID game, string flavor)
        : base(new BasicMana(), ArchetypeSourceData.Sources.Event, $"Sidedeck-{game}", request: null) =>
        buildModel(RemainingStacks, flavor, GameModes.None, formatID: null, new DraftOwnershipData(), new LeftCardsFilterData(RemainingStacks));

    public override int MinimumMana => 0;

    protected override DeckConstants limits => format.DeckConstants;

    protected override string defaultName => "deckbuilder.sidedeck.name";

    /// <summary>What is left goes back with it.</summary>
    public override SerializableDeck AsSerializableDeck()
    {
        var deck = base.AsSerializableDeck();
        deck.Piles[DeckConstants.SIDEBOARD_PILE] =
            [.. RemainingStacks.Counts.Where(static card => card.Value > 0).SelectMany(static card => Enumerable.Repeat(card.Key, card.Value))];
        return deck;
    }

    /// <summary>There are few cards beside the deck, and players have to see them.</summary>
    public override void SetDefaultFilters()
    {
    }

    protected override void fillPool(DeckComponent deck)
    {
        addPile(deck, DeckConstants.GENERAL_PILE);
        addPile(deck, DeckConstants.MARKET_PILE);
        addPile(deck, DeckConstants.SIDEBOARD_PILE);
    }

    /// <summary>It has the power that it came with.</summary>
    protected override Dictionary<ArchetypeID, int> findPowerToAdd() => [];
}
