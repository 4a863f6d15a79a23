using vrk.core.decks;

namespace vantrel.decks.select;

/// <summary>The only decks between which the player can choose. They are not the player's own.</summary>
public sealed class DeckSelectChoices(IReadOnlyList<DeckID> decksToSelectFrom) : DataComponent
{
    public IReadOnlyList<DeckID> DecksToSelectFrom => decksToSelectFrom;
}
