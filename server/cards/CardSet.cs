using vantrel.server.content;

namespace vantrel.server.cards;

/// <summary>All that the card files hold. It never changes; files that changed make another.</summary>
internal sealed record CardSet(
    Words Words,
    IReadOnlyDictionary<int, string> Sets,
    IReadOnlyList<Card> Cards,
    IReadOnlyList<Belonging> Belongings,
    IReadOnlyList<ThemeDeck> Decks)
{
    private readonly Dictionary<CardNumber, Card> byNumber = Cards.ToDictionary(card => card.Number);

    /// <summary>The cards that came with the server.</summary>
    public static CardSet Shipped => ContentSet.Shipped.Get<CardSet>();

    /// <summary>For other content that speaks of cards.</summary>
    public CardNames Named { get; } = new(Cards);

    /// <summary>The newest set's last.</summary>
    public IReadOnlyList<Belonging> Packs { get; } = [.. Belongings.Where(static one => one.Kind == BelongingKind.Pack).OrderBy(static one => one.Set)];

    public Card this[CardNumber number] => byNumber[number];

    /// <summary>None if there is no such card, or no more.</summary>
    public Card? Find(CardNumber number) => byNumber.GetValueOrDefault(number);

    /// <summary>Who guides new players.</summary>
    public Belonging Guide => AvatarNamed("The Lamplighter");

    /// <exception cref="WordingException">Nobody is called so.</exception>
    public Belonging AvatarNamed(string name)
    {
        var avatars = Belongings.Where(static one => one.Kind == BelongingKind.Avatar);
        return avatars.FirstOrDefault(one => one.Name == name)
            ?? throw new WordingException($"No avatar of cards/belongings.txt is called \"{name}\".{Nearest.Hint(name, avatars.Select(static one => one.Name))}");
    }
}
