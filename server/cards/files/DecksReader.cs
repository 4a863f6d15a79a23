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
        var lines = Block.In(file, text).SelectMany(block => block.Lines).ToArray();
        var (heading, picture, price, description, isStarter) = (null as Heading, null as Card, null as Price?, "", false);
        var piles = new List<(Card, int)>();

        foreach (var (i, line) in lines.Index())
        {
            try
            {
                if (i == 0)
                {
                    heading = Heading.Read(line.Text, needsNumber: false);
                }
                else if (line.Text is ['"', .. var quoted, '"'])
                {
                    description = quoted;
                }
                else if (line.Text == "starter")
                {
                    isStarter = true;
                }
                else if (Option.Read(line.Text) is { } option)
                {
                    (picture, price) = option.Name switch
                    {
                        "picture" => (named(option.Value), price),
                        "price" => (picture, option.AsPrice),
                        _ => throw new WordingException($"A deck has no {option.Name}."),
                    };
                }
                else if (copies().Match(line.Text) is { Success: true } match)
                {
                    piles.Add((named(match.Groups["name"].Value), int.Parse(match.Groups["count"].ValueSpan, CultureInfo.InvariantCulture)));
                }
                else
                {
                    throw new WordingException($"\"{line.Text}\" is no card with its number of copies, like \"4 Cinderling\".");
                }
            }
            catch (WordingException wrong)
            {
                faults.Add(new CardFault(file, line.Number, wrong.Message));
            }
        }

        if (faults.Count == before && (heading, picture, price, description) is ({ } named2, { } shown, { } cost, not ""))
        {
            return new ThemeDeck(named2.Name, named2.Colors, description, shown, cost, piles, isStarter);
        }

        if (faults.Count == before)
        {
            faults.Add(new CardFault(file, 1, "A deck needs a name, a picture, a price and a description in quotation marks."));
        }

        return null;
    }

    private Card named(string name) => cards.GetValueOrDefault(name)
        ?? throw new WordingException($"There is no card \"{name}\".{Nearest.Hint(name, cards.Keys)}");

    [GeneratedRegex(@"^(?<count>\d{1,2}) (?<name>.+?)( \(Set\d+ #\d+\))?$", RegexOptions.ExplicitCapture)]
    private static partial Regex copies();
}
