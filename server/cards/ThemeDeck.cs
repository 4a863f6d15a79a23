namespace vantrel.server.cards;

/// <summary>A deck that is ready to be played and shows what its colours are about.</summary>
internal sealed record ThemeDeck(string Name, IReadOnlyList<Color> Colors)
{
    public Guid ID { get; } = StableID.Of($"deck {Name}");

    /// <summary>Of what players buy to have it.</summary>
    public Guid ProductID { get; } = StableID.Of($"deck product {Name}");

    public string Description { get; init; } = "";

    /// <summary>The name of the picture of one of its cards.</summary>
    public string Picture { get; init; } = "";

    /// <summary>What players own of that picture; null if they can't choose it for decks of their own.</summary>
    public Guid? Box { get; init; }

    /// <summary>With the number of copies.</summary>
    public IReadOnlyList<(Card Card, int Count)> Cards { get; init; } = [];

    /// <summary>Whether new players own its cards.</summary>
    public bool IsStarter { get; init; }
}
