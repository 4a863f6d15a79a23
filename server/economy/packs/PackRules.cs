using vantrel.server.cards;
using vantrel.server.cards.live;

namespace vantrel.server.economy.packs;

/// <summary>What is in a pack, whatever set it is of.</summary>
/// <param name="Cards">How many of each rarity.</param>
/// <param name="Shards">For a card that the player chooses.</param>
/// <param name="LegendOneIn">How seldom a legend takes the place of the rare card: one time in so many.</param>
/// <param name="LegendWithin">After how many packs there was one in any case.</param>
internal sealed record PackRules(IReadOnlyDictionary<Rarity, int> Cards, int Shards, int LegendOneIn, int LegendWithin)
{
    /// <summary>Of a card, as many as a deck can hold. Nobody gets more as long as another card of the same rarity is missing.</summary>
    public const int Enough = 4;

    /// <summary>Draws the cards, the cheapest first.</summary>
    /// <param name="all">All cards of the game.</param>
    /// <param name="set">The pack's.</param>
    /// <param name="countOf">How many of a card the player has.</param>
    /// <param name="hasLegend">Whether a legend is in it.</param>
    public IReadOnlyList<Card> Draw(CardSet all, int set, Func<Guid, int> countOf, bool hasLegend, Random random)
    {
        var drawn = new List<Card>();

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
            choice = firstOf(Array.FindAll(choice, card => !drawn.Contains(card)), choice);
            var ofSet = Array.FindAll(choice, card => card.Number.Set == set);

            // Those that they lack come from the pack's set as long as there are any.
            return random.GetItems(firstOf(Array.FindAll(ofSet, isLacking), Array.FindAll(choice, isLacking), ofSet, choice), 1)[0];
        }

        bool isLacking(Card card) => countOf(card.ID) < Enough;
    }

    private static Card[] firstOf(params ReadOnlySpan<Card[]> choices)
    {
        foreach (var choice in choices)
        {
            if (choice.Length > 0)
            {
                return choice;
            }
        }

        return [];
    }
}
