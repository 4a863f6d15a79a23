using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.content;
using vantrel.server.conversations.cachedData;
using vantrel.server.wire;

namespace vantrel.server.conversations.decks;

/// <summary>Asks for the decks that the game shows without anybody owning them.</summary>
internal sealed class GetDisplayDecks() : CachedDataRequest("DisplayDecks")
{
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

    protected override IEnumerable<(string Name, object Data)> GroupsIn(ContentSet content) =>
        [("themes", new DisplayDecks([.. content.Get<CardSet>().Decks.Select(Shown)]))];
}

internal sealed record DisplayDecks(SerializableDeck[] Decks);
