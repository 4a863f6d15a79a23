namespace vantrel.decks.model;

/// <summary>From which pile a shown card comes, which decides what can be done with it.</summary>
public sealed class ArchetypeSourceData(ArchetypeSourceData.Sources source) : DataComponent
{
    public enum Sources
    {
        Collection = 0,
        Deck = 1,
        Sideboard = 2,
        Avatar = 3,
        Purchase = 4,
        Draft = 5,
        None = 6,
        Market = 7,
        GameHistory = 8,
        DeckPreview = 9,
        Event = 10,
        Social = 11,
    }

    public Sources Source { get; set; } = source;

    public void ForceSetSource(Sources newSource) => Source = newSource;

    public override string ToString() => $"[ArchetypeSourceData: Source={Source}]";
}
