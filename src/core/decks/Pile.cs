using vrk.core.archetypes;

namespace vrk.core.decks;

/// <summary>A part of a deck, such as the cards that are drawn from: how many copies it has of each.</summary>
/// <param name="name">The pile's name.</param>
/// <param name="cards">An entry for each single card.</param>
public sealed class Pile(string name, params ArchetypeID[] cards)
    : System.Collections.ObjectModel.ReadOnlyDictionary<ArchetypeID, int>(cards.CountBy(static card => card).ToDictionary())
{
    public string Name => name;

    /// <summary>The piles of a deck, by their names.</summary>
    public static Dictionary<string, Pile> GetPiles(SerializableDeck deck) =>
        deck.Piles.ToDictionary(static pile => pile.Key, static pile => new Pile(pile.Key, pile.Value));

    /// <summary>Each single card, in the pile's order.</summary>
    public ArchetypeID[] ToArray() => [.. cards];
}
