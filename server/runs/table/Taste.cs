using vantrel.server.cards;
using vantrel.server.cards.rules;
using vantrel.server.matches;
using vantrel.server.matches.computer;
using vantrel.server.matches.state;

namespace vantrel.server.runs.table;

/// <summary>
/// How somebody picks cards for a deck: what a card is worth to them, more if it has the colours that they mostly have, and less if they have many of
/// its cost. Everybody likes some colours a little better than others, and that makes the decks at a table different.
/// </summary>
/// <param name="seed">The same one picks the same.</param>
internal sealed class Taste(ulong seed)
{
    /// <summary>From this pick on they have made up their mind.</summary>
    private const int firstOfColor = 6;

    private const int enoughOfCost = 5;
    private const double forUnit = 1.5;
    private const double forColor = 3;
    private const double forCost = 1;

    private readonly double[] liking = likes(seed);

    /// <summary>What a card does for its cost, as far as its print tells.</summary>
    public static double WorthOf(Printed card)
    {
        if (card.Kind == CardKind.Power)
        {
            return -2;
        }

        var rarity = 0.6 * Math.Min((int)card.Card.Rarity, (int)Rarity.Legendary);
        return rarity + (card.IsUnit
            ? card.Card.Strength + card.Card.Health + Worth.Of(card.Keywords, card.Card.Strength) + Worth.OfText(card) - 2 * card.Card.Cost + forUnit
            : card.Lines.Any(static line => line.Clauses.Any(static clause => clause.Effect is Effect.Damage or Effect.Kill)) ? 2 : 0.5);
    }

    /// <summary>The two that most of the cards have.</summary>
    public static Color[] ColorsOf(IEnumerable<Printed> cards) =>
        [.. Enum.GetValues<Color>().OrderByDescending(color => cards.Sum(card => card.Influence[(int)color] > 0 ? 1 : 0)).Take(2)];

    /// <summary>Whether a card needs no other colours than these.</summary>
    public static bool Fits(Printed card, Color[] colors) => card.Card.Colors.All(colors.Contains);

    public Printed Pick(IReadOnlyList<Printed> choice, IReadOnlyList<Printed> picks)
    {
        var colors = picks.Count + 1 >= firstOfColor ? ColorsOf(picks) : null;

        // Of a card that can't be played any more there is no use.
        return choice.MaxBy(card => picks.Count(other => other.Plain == card.Plain) >= Pool.MostCopies ? double.MinValue : WorthOf(card)
            + card.Card.Colors.Select(color => liking[(int)color]).DefaultIfEmpty().Average()
            + (colors is not null && Fits(card, colors) ? forColor : 0)
            - (picks.Count(other => other.Card.Cost == card.Card.Cost && other.Kind != CardKind.Power) >= enoughOfCost ? forCost : 0))!;
    }

    private static double[] likes(ulong seed)
    {
        var dice = new Dice(seed);
        return [.. Enum.GetValues<Color>().Select(_ => dice.Roll(200) / 100.0)];
    }
}
