using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using CardDefinition = vantrel.server.cards.definitions.CardDefinition;

namespace vantrel.server.economy.packs;

/// <summary>Which cards bring a player something: those that they lack, and then premium ones, so that nobody gets anything for nothing.</summary>
/// <param name="countOf">How many of a printing they have.</param>
internal sealed class Needs(Func<Guid, int> countOf)
{
    public static Needs Of(Account account, Edition cards) => Of(Ownership.Of(account, cards));

    public static Needs Of(IReadOnlyDictionary<Guid, OwnedCopies> owned) => new(id => owned.GetValueOrDefault(id).Total);

    /// <summary>Those that bring most; all if none brings anything.</summary>
    public Card[] Among(Card[] cards) =>
        Array.FindAll(cards, isLacking) is { Length: > 0 } lacking ? lacking
        : Array.FindAll(cards, card => countOf(CardDefinition.PremiumIDOf(card)) < Ownership.FullNumber) is { Length: > 0 } plain ? plain
        : cards;

    /// <summary>In which printing the player gets the card.</summary>
    public Guid PrintingOf(Card card) => isLacking(card) ? card.ID : CardDefinition.PremiumIDOf(card);

    /// <summary>The same for what was promised earlier. A premium one stays that, and so does whatever is no card.</summary>
    public Guid PrintingOf(Guid promised, CardSet set) => set.Cards.FirstOrDefault(card => card.ID == promised) is { } card ? PrintingOf(card) : promised;

    /// <summary>How many copies they have. In a deck the printings of a card count together.</summary>
    public int CopiesOf(Card card) => countOf(card.ID) + countOf(CardDefinition.PremiumIDOf(card));

    /// <summary>What they lack of a ready-made deck. Of basic cards everybody has any number.</summary>
    public IEnumerable<(Card Card, int Count)> LackingFor(ThemeDeck deck) => deck.Cards
        .Where(static pile => pile.Card.Rarity != Rarity.Basic)
        .Select(pile => (pile.Card, Count: pile.Count - CopiesOf(pile.Card)))
        .Where(static pile => pile.Count > 0);

    private bool isLacking(Card card) => CopiesOf(card) < Ownership.FullNumber;
}
