/*
 * Builds the CardSet in a fixed order, since each step feeds the next: first the words that card
 * lines are checked against, then the cards of the sets and their rules, and last what refers to
 * cards by name, the belongings and the theme decks. Faults gather in the shared source, and decks
 * are read only while it holds none.
 */
using vantrel.server.content;

namespace vantrel.server.cards.files;

/// <summary>Reads the cards, and what else players own.</summary>
internal sealed class CardSetReader() : ContentReader<CardSet>("cards/")
{
    private const string words = "cards/words.txt";
    private const string belongings = "cards/belongings.txt";
    private const string sets = "cards/sets/";
    private const string decks = "cards/decks/";

    protected override CardSet Read(ContentSource source)
    {
        var known = new WordsReader(source).Read(words);
        var cards = new CardsReader(known, source);

        foreach (var file in filesIn(sets))
        {
            cards.Take(file);
        }

        cards.ReadRules();
        // Has to follow ReadRules, since Cards is empty before that call.
        var names = new CardNames(cards.Cards);
        var owned = new BelongingsReader(cards.Sets, names, source).Read(belongings);
        var themeDecks = new List<ThemeDeck>();

        // A card with a fault would be missing in decks too, which says nothing new.
        if (source.Faults.Count == 0)
        {
            var reader = new DecksReader(names, owned, source);
            // A faulty deck comes back as null, which OfType drops.
            themeDecks.AddRange(filesIn(decks).Select(reader.Read).OfType<ThemeDeck>());
        }

        return new CardSet(known, cards.Sets, [.. cards.Cards.OrderBy(card => (card.Number.Set, card.Number.Number))], owned, themeDecks);

        IEnumerable<string> filesIn(string folder) => source.Files.Where(file => file.StartsWith(folder, StringComparison.Ordinal));
    }
}
