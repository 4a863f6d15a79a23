using vantrel.server.content;

namespace vantrel.server.cards;

/// <summary>Finds the cards that content files speak of.</summary>
internal sealed class CardNames(IEnumerable<Card> cards)
{
    private readonly Dictionary<string, Card> byName = cards.ToDictionary(card => card.Name, StringComparer.OrdinalIgnoreCase);

    /// <summary>None if there is no such card.</summary>
    public Card? Find(string name) => byName.GetValueOrDefault(name);

    /// <exception cref="WordingException">There is no such card.</exception>
    public Card this[string name] => byName.GetValueOrDefault(name)
        ?? throw new WordingException($"There is no card \"{name}\".{Nearest.Hint(name, byName.Keys)}");
}
