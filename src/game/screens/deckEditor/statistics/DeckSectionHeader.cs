namespace vantrel.deckEditor.statistics;

/// <summary>Begins the cards of one kind on the wall of a whole deck.</summary>
/// <param name="Name">What they are.</param>
/// <param name="Count">How many copies.</param>
public sealed class DeckSectionHeader(string name, int count) : DataComponent
{
    public string Name => name;

    public int Count => count;
}
