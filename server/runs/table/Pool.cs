using vantrel.server.cards;
using vantrel.server.matches.state;

namespace vantrel.server.runs.table;

/// <summary>Builds decks of the cards that somebody has picked.</summary>
internal static class Pool
{
    /// <summary>Of one card: more can't be played.</summary>
    public const int MostCopies = 8;

    private const int cards = 27;
    private const int power = 18;

    /// <summary>The best cards of two colours, and the power that they need.</summary>
    public static (IReadOnlyList<Printed> Deck, double Worth) BestDeck(IReadOnlyList<Printed> picks)
    {
        var colors = Enum.GetValues<Color>();
        var best = (from one in colors from other in colors where one < other select pick([one, other])).MaxBy(static one => one.Worth);
        return ([.. best.Cards, .. PowerFor(best.Cards, power)], best.Worth);

        (Printed[] Cards, double Worth) pick(Color[] pair)
        {
            // Where there are too few of these, others have to do.
            Printed[] chosen = [.. picks.Where(static card => card.Kind != CardKind.Power)
                .GroupBy(static card => card.Plain).SelectMany(static copies => copies.Take(MostCopies))
                .OrderByDescending(card => Taste.Fits(card, pair)).ThenByDescending(Taste.WorthOf).Take(cards)];
            return (chosen, chosen.Sum(card => Taste.WorthOf(card) - (Taste.Fits(card, pair) ? 0 : 8)));
        }
    }

    /// <summary>Basic power, shared out as the cards show colours.</summary>
    public static IEnumerable<Printed> PowerFor(IReadOnlyList<Printed> cards, int count)
    {
        var all = cards[0].All;
        var shown = Enum.GetValues<Color>()
            .Select(color => (Color: color, Count: cards.Sum(card => card.Influence[(int)color])))
            .Where(static one => one.Count > 0)
            .ToArray();

        if (shown.Length == 0)
        {
            shown = [(Color.Fire, 1)];
        }

        var (total, left) = (shown.Sum(static one => one.Count), count);

        foreach (var (i, (color, influence)) in shown.OrderBy(static one => one.Count).Index())
        {
            // At least a few: a single one would never come.
            var some = i == shown.Length - 1 ? left : Math.Min(left, Math.Max(2, count * influence / total));
            left -= some;
            var stone = all[all.Set.Cards.First(card => card.Rarity == Rarity.Basic && card.Colors.SequenceEqual([color])).Number];

            for (; some > 0; some--)
            {
                yield return stone;
            }
        }
    }
}
