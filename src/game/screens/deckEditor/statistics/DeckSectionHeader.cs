using vantrel.decks.model;

namespace vantrel.deckEditor.statistics;

/// <summary>Begins the cards of one kind where a deck is shown.</summary>
/// <param name="name">What they are.</param>
/// <param name="count">How many copies.</param>
public sealed class DeckSectionHeader(string name, int count) : DataComponent
{
    public string Name => name;

    public int Count => count;

    /// <summary>The cards behind their name; nothing if there are none.</summary>
    public static IEnumerable<DataComposition> Above(string name, IEnumerable<ArchetypeStack> cards)
    {
        ArchetypeStack[] stacks = [.. cards];
        return stacks.Length == 0 ? []
            : [new DataComposition(new DeckSectionHeader(name, stacks.Sum(static stack => stack.Count))), .. stacks.Select(static stack => stack.Composition!)];
    }
}
