using System.Globalization;
using System.Text.RegularExpressions;

namespace vantrel.server.cards.files;

/// <summary>Reads theme decks. Their cards are written as in the deck lists that players exchange.</summary>
internal sealed partial class DecksReader(IEnumerable<Card> cards, List<CardFault> faults)
{
    private readonly Dictionary<string, Card> cards = cards.ToDictionary(card => card.Name, StringComparer.OrdinalIgnoreCase);

    /// <summary>None if something in it is wrong.</summary>
    public ThemeDeck? Read(string file, string text)
    {
        var before = faults.Count;
        var deck = new ThemeDeck("", []);

        foreach (var (i, line) in Block.In(file, text).SelectMany(block => block.Lines).Index())
        {
            try
            {
                deck = i == 0 ? headed(line.Text) : with(deck, line.Text);
            }
            catch (WordingException wrong)
            {
                faults.Add(new CardFault(file, line.Number, wrong.Message));
            }
        }

        if (faults.Count == before && deck is { Description: "" } or { Picture: "" } or { Price.Amount: 0 })
        {
            faults.Add(new CardFault(file, 1, "A deck needs a name, a picture, a price and a description in quotation marks."));
        }

        return faults.Count == before ? deck : null;
    }

    private static ThemeDeck headed(string line)
    {
        var heading = Heading.Read(line, needsNumber: false);
        return new ThemeDeck(heading.Name, heading.Colors);
    }

    private ThemeDeck with(ThemeDeck deck, string line) => (line, Option.Read(line)) switch
    {
        (['"', .. var description, '"'], _) => deck with { Description = description },
        ("starter", _) => deck with { IsStarter = true },
        (_, { Name: "picture" } picture) => deck with { Picture = Pictures.Of(named(picture.Value)) },
        (_, { Name: "price" } price) => deck with { Price = price.AsPrice },
        _ when copies().Match(line) is { Success: true } match => deck with
        {
            Cards = [.. deck.Cards, (named(match.Groups["name"].Value), int.Parse(match.Groups["count"].ValueSpan, CultureInfo.InvariantCulture))],
        },
        _ => throw new WordingException($"\"{line}\" is no card with its number of copies, like \"4 Cinderling\"."),
    };

    private Card named(string name) => cards.GetValueOrDefault(name)
        ?? throw new WordingException($"There is no card \"{name}\".{Nearest.Hint(name, cards.Keys)}");

    [GeneratedRegex(@"^(?<count>\d{1,2}) (?<name>.+?)( \(Set\d+ #\d+\))?$", RegexOptions.ExplicitCapture)]
    private static partial Regex copies();
}
