using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.conversations.cachedData;
using vantrel.server.wire;

namespace vantrel.server.conversations.decks;

/// <summary>Asks for the decks that the game shows without anybody owning them.</summary>
internal sealed class GetDisplayDecks : CachedDataRequest
{
    private const string type = "DisplayDecks";

    protected override DataSet Data { get; } = new(type);

    public static DataSet DataOf(IEnumerable<ThemeDeck> decks) => new(type, ("themes", new DisplayDecks([.. decks.Select(Shown)])));

    public static SerializableDeck Shown(ThemeDeck deck) => new(
        deck.ID,
        deck.Name,
        [
            new(CardAttributes.DeckName, new LocalizableText(TextKeys.NameOf(deck))),
            new(CardAttributes.UsesDeckName, true),
            new(CardAttributes.Description, new LocalizableText(TextKeys.DescriptionOf(deck))),
            new(CardAttributes.Picture, deck.Picture),
        ],
        new()
        {
            ["GeneralPile"] = [.. deck.Cards.SelectMany(pile => Enumerable.Repeat(pile.Card.ID, pile.Count))],
            [PlayerDecks.BoxPile] = deck.Box is { } box ? [box] : [],
        });

    protected override DataSet DataIn(ContentSet content) => content.Get<Edition>().ThemeDecks;
}

internal sealed record DisplayDecks(SerializableDeck[] Decks);
