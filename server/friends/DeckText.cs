using System.Globalization;
using System.Text.RegularExpressions;
using vantrel.server.cards;

namespace vantrel.server.friends;

/// <summary>Decks as players send them to each other: their name and picture, and a line for each card, such as "4 Kiln Hound (Set1 #10)".</summary>
internal static partial class DeckText
{
    /// <param name="deck">Whose picture is named, too.</param>
    /// <param name="name">What it is called in the player's language.</param>
    public static string Of(ThemeDeck deck, string name) => string.Join('\n', [name, $"PICTURE:{deck.Box}", .. deck.Cards.Select(static entry =>
        FormattableString.Invariant($"{entry.Count} {entry.Card.Name} (Set{entry.Card.Number.Set} #{entry.Card.Number.Number})"))]);

    /// <summary>The card that others envy the owner for; none if there is no card in the text.</summary>
    public static Card? FinestOf(string text, CardSet cards) => numbers().Matches(text)
        .Select(match => cards.Cards.FirstOrDefault(card => card.Number == new CardNumber(read(match.Groups[1]), read(match.Groups[2]))))
        .OfType<Card>()
        .MaxBy(static card => ((int)card.Rarity, card.Cost));

    private static int read(Group digits) => int.Parse(digits.ValueSpan, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"\(Set(\d{1,4}) #(\d{1,4})\)")]
    private static partial Regex numbers();
}
