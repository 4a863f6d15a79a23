namespace vantrel.server.cards;

/// <summary>A deck that is ready to be played and shows what its colours are about.</summary>
/// <param name="Cards">With the number of copies.</param>
/// <param name="IsStarter">Whether new players own its cards.</param>
internal sealed record ThemeDeck(
    string Name, IReadOnlyList<Color> Colors, string Description, Card Picture, Price Price, IReadOnlyList<(Card Card, int Count)> Cards, bool IsStarter)
{
    public Guid ID { get; } = StableID.Of($"deck {Name}");

    /// <summary>Of what players buy to have it.</summary>
    public Guid ProductID { get; } = StableID.Of($"deck product {Name}");
}
