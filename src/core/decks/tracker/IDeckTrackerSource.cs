using vrk.core.archetypes;

namespace vrk.core.decks.tracker;

/// <summary>Knows the game's cards.</summary>
public interface IDeckTrackerSource
{
    /// <summary>In which cards are listed.</summary>
    IComparer<DeckTrackerCardInPile> CardComparer { get; }

    /// <summary>The name of a deck's picture; null if it has none.</summary>
    string? GetDeckImage(DeckComponent deck);

    /// <summary>Several versions of a card count as one.</summary>
    ArchetypeID ResolveArchetypeID(ArchetypeID card);

    /// <returns>Null for what is no card to play with.</returns>
    DeckTrackerCardInPile? GetCard(ArchetypeID card, string pile);

    /// <summary>Whatever viewers are told of a whole deck.</summary>
    object DeckStatistics(IEnumerable<DeckTrackerCardInPile> cards);
}
