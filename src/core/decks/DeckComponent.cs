using vrk.core.attributes;
using vrk.core.data.composition;

namespace vrk.core.decks;

/// <summary>One of the player's decks.</summary>
public sealed class DeckComponent(SerializableDeck deck) : DataComponent
{
    public readonly DeckID DeckID = deck.DeckID;

    private readonly ReadOnlyAttributes attributes = deck.Attributes;

    public static implicit operator ReadOnlyAttributes?(DeckComponent? deck) => deck?.attributes;
}
