using vantrel.navigation;
using vrk.core.archetypes;

namespace vantrel.decks.edit.lists;

/// <summary>The cards beside a deck, of which it is built. Which of them are shown is the source's business.</summary>
public sealed class CollectionCards(CollectionSource source) : DeckEditList(source), IChoice
{
    /// <summary>Which card stands first on the page that the player has opened.</summary>
    public int First { get; set; }

    /// <summary>The same as they have left it another time, until all cards are there again.</summary>
    public int? Left { get; set; }

    object? IChoice.Chosen
    {
        get => Left ?? First;
        set => Left = value as int?;
    }

    /// <returns>-1 if the card isn't shown.</returns>
    public int IndexOf(ArchetypeID card) => source.FindIndex(0, other => other.ArchetypeID.Equals(card));

    /// <inheritdoc cref="CollectionSource.FindIndex"/>
    public int FindIndex(int start, Predicate<ArchetypeComponent> match) => source.FindIndex(start, match);
}
