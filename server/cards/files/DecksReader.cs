/*
 * Builds a ThemeDeck line by line: the first line of the file gives name and colours, and each
 * later one returns a changed copy of the deck. Lines may come in any order after the first, and
 * card names are looked up in the CardNames given.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using vantrel.server.content;

namespace vantrel.server.cards.files;

/// <summary>Reads theme decks. Their cards are written as in the deck lists that players exchange.</summary>
internal sealed partial class DecksReader(CardNames cards, IReadOnlyCollection<Belonging> belongings, ContentSource source)
{
    /// <summary>None if something in it is wrong.</summary>
    public ThemeDeck? Read(string file)
    {
        var isRight = true;
        var deck = new ThemeDeck("", []);

        foreach (var (i, line) in source.BlocksOf(file).SelectMany(block => block.Lines).Index())
        {
            // The operator does not short-circuit, so later lines are checked after a fault as
            // well. A line that throws leaves the deck as it was.
            isRight &= source.Check(line, () => deck = i == 0 ? headed(line.Text) : with(deck, line.Text));
        }

        // Asked only when all lines were right, so that a faulty picture line is not also reported
        // as a missing picture.
        if (isRight && deck is { Description: "" } or { Picture: "" })
        {
            source.Blame(new Line(file, 1, ""), "A deck needs a name, a picture and a description in quotation marks.");
            return null;
        }

        return isRight ? deck : null;
    }

    private static ThemeDeck headed(string line)
    {
        var heading = Heading.Read(line, needsNumber: false);
        return new ThemeDeck(heading.Name, heading.Colors);
    }

    /// <summary>
    /// The first arm that fits wins. The "is var" in the picture arm is always true and only names
    /// the card found; Box stays null if no belonging shows that card.
    /// </summary>
    private ThemeDeck with(ThemeDeck deck, string line) => (line, Option.Read(line)) switch
    {
        (['"', .. var description, '"'], _) => deck with { Description = description },
        ("starter", _) => deck with { IsStarter = true },
        (_, { Name: "picture" } picture) when cards[picture.Value] is var card => deck with
        {
            Picture = Pictures.Of(card),
            Box = belongings.FirstOrDefault(one => one.Shows == card)?.ID,
        },
        _ when copies().Match(line) is { Success: true } match => deck with
        {
            Cards = [.. deck.Cards, (cards[match.Groups["name"].Value], int.Parse(match.Groups["count"].ValueSpan, CultureInfo.InvariantCulture))],
        },
        _ => throw new WordingException($"\"{line}\" is no card with its number of copies, like \"4 Cinderling\"."),
    };

    /// <summary>
    /// "4 Cinderling (Set1 #18)" gives 4 and "Cinderling": the name is matched lazily, so the set
    /// and number at the end are left out of it.
    /// </summary>
    [GeneratedRegex(@"^(?<count>\d{1,2}) (?<name>.+?)( \(Set\d+ #\d+\))?$", RegexOptions.ExplicitCapture)]
    private static partial Regex copies();
}
