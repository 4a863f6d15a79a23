using vantrel.server.cards.files;

namespace vantrel.server.cards;

/// <summary>All that the card files hold. It never changes; files that changed make another.</summary>
internal sealed record CardSet(
    Words Words,
    IReadOnlyDictionary<int, string> Sets,
    IReadOnlyList<Card> Cards,
    IReadOnlyList<Belonging> Belongings,
    IReadOnlyList<ThemeDeck> Decks)
{
    private static readonly Lazy<CardSet> shipped = new(() => CardFiles.Read(CardFiles.Shipped()));

    private readonly Dictionary<CardNumber, Card> byNumber = Cards.ToDictionary(card => card.Number);

    /// <summary>The cards that the server was built with.</summary>
    public static CardSet Shipped => shipped.Value;

    public Card this[CardNumber number] => byNumber[number];

    /// <summary>The cards of a folder that is laid out like the shipped one.</summary>
    /// <exception cref="CardFilesException">Something in it is wrong.</exception>
    public static CardSet In(string folder) => CardFiles.Read(CardFiles.In(folder));
}
