using vantrel.server.cards;

namespace vantrel.server.economy.packs;

/// <summary>What is in a pack, whatever set it is of.</summary>
/// <param name="Cards">How many of each rarity.</param>
/// <param name="Shards">For a card that the player chooses.</param>
/// <param name="LegendOneIn">How seldom a legend takes the place of the rare card: one time in so many.</param>
/// <param name="LegendWithin">After how many packs there was one in any case.</param>
internal sealed record PackRules(IReadOnlyDictionary<Rarity, int> Cards, int Shards, int LegendOneIn, int LegendWithin)
{
    /// <summary>Draws the cards, the cheapest first.</summary>
    /// <param name="all">All cards of the game.</param>
    /// <param name="set">The pack's.</param>
    /// <param name="countOf">How many of a printing the player has. They get no fifth copy as long as another card of the same rarity is missing.</param>
    /// <param name="hasLegend">Whether a legend is in it.</param>
    public IReadOnlyList<Card> Draw(CardSet all, int set, Func<Guid, int> countOf, bool hasLegend, Random random)
    {
        var (drawn, needs) = (new List<Card>(), new Needs(countOf));

        foreach (var (rarity, count) in Cards.OrderBy(one => one.Key))
        {
            for (var i = 0; i < count; i++)
            {
                drawn.Add(draw(rarity == Rarity.Rare && hasLegend ? Rarity.Legendary : rarity));
            }
        }

        return drawn;

        Card draw(Rarity rarity)
        {
            var choice = all.Cards.Where(card => card.Rarity == rarity).ToArray();

            // The same card twice in a pack is dull, also where the player lacks nearly nothing else.
            choice = preferred(choice, card => !drawn.Contains(card));

            // Those that they lack come from the pack's set as long as there are any.
            return random.GetItems(preferred(needs.Among(choice), card => card.Number.Set == set), 1)[0];
        }
    }

    /// <summary>All if there is none of these.</summary>
    private static Card[] preferred(Card[] cards, Predicate<Card> which) => Array.FindAll(cards, which) is { Length: > 0 } some ? some : cards;
}
