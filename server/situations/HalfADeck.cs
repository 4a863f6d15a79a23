/*
 * Takes both the purse and the deck list from the one theme deck that deckOf finds, so the granted
 * cards fit the deck. Purse adds what the starters lack of it, and DecksOf yields it without the
 * power cards in its general pile.
 */
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.decks;
using vantrel.server.economy.ledger;

namespace vantrel.server.situations;

/// <summary>Has begun a deck of two colours, for which there is no power yet. Its cards are all there, and one of them also as premium.</summary>
internal sealed class HalfADeck : Situation
{
    /// <summary>
    /// Has to equal the name of a deck in the set, or First in deckOf throws.
    /// </summary>
    private const string begun = "Murky Water";

    public override void Prepare(Account account) => new ReturningPlayer().Prepare(account);

    public override IReadOnlyList<Change> Purse(LiveContent content)
    {
        var set = content.Get<CardSet>();
        var owned = Ownership.StartersOf(set);
        // Starter copies count towards the deck: a pile of 3 with 1 nontradable copy owned adds 2,
        // and one with 3 owned comes to 0 and is dropped.
        return
        [
            .. base.Purse(content),
            .. deckOf(set).Cards.Where(pile => pile.Card.Rarity != Rarity.Basic)
                .Select(pile => new Copies(pile.Card.ID, pile.Count - owned.GetValueOrDefault(pile.Card.ID).Nontradable, IsTradable: false))
                .Where(copies => copies.Amount > 0),
            new Copies(cards.definitions.CardDefinition.PremiumIDOf(deckOf(set).Cards.First(static pile => pile.Card.IsUnit).Card), 3, IsTradable: false),
        ];
    }

    public override IEnumerable<SerializableDeck> DecksOf(Edition cards)
    {
        var deck = SerializableDeck.Of(deckOf(cards.Set));
        var power = cards.Set.Cards.Where(card => card.Kind == CardKind.Power).Select(card => card.ID).ToHashSet();
        yield return deck with { Piles = new(deck.Piles) { [DeckPiles.General] = [.. deck.Piles[DeckPiles.General].Where(card => !power.Contains(card))] } };
    }

    private static ThemeDeck deckOf(CardSet set) => set.Decks.First(deck => deck.Name == begun);
}
