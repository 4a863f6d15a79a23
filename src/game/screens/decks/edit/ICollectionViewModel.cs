using vantrel.decks.model;

namespace vantrel.decks.edit;

/// <summary>The cards that a screen offers, as a collection of which players remember what they have seen.</summary>
public interface ICollectionViewModel
{
    /// <summary>Under which it is remembered.</summary>
    string CollectionViewName { get; }

    IArchetypeStacks CollectionViewStacks { get; }

    /// <summary>A card is new while fewer copies were seen than there are, and fewer than these. At -1 none is ever new.</summary>
    int CollectionMaxSeenCountForNew { get; }
}
