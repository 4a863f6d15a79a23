/*
 * Derives the limit from the main deck, then adds up the market's copies until they exceed it. The
 * limit is also open to other code through GetMaxMarketSize, which needs only the main deck's
 * cards.
 */
using vantrel.decks.model;
using vrk.core.archetypes;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

/// <summary>The market has few cards. Some cards of the main deck make it larger.</summary>
public sealed class MaxMarketCountRule : IComplexDeckRule
{
    public const int MaxStandardMarketSize = 5;
    public const int MaxRegalMarketSize = 7;

    /// <param name="mainDeck">The cards of the main deck.</param>
    public static int GetMaxMarketSize(IEnumerable<ArchetypeID> mainDeck) =>
        SpecialDeckRestriction.IsOn(mainDeck, "RegalMarket") ? MaxRegalMarketSize : MaxStandardMarketSize;

    public bool Validate(IReadOnlyDictionary<string, IReadOnlyDictionary<ArchetypeID, int>> deck, List<ValidationError> failures)
    {
        // Without either pile there is nothing to compare. A main deck that is there but empty
        // gets the standard limit.
        if (!deck.TryGetValue(DeckConstants.GENERAL_PILE, out var cards) || !deck.TryGetValue(DeckConstants.MARKET_PILE, out var market))
        {
            return true;
        }

        var (most, sum) = (GetMaxMarketSize(cards.Keys), 0);

        foreach (var count in market.Values)
        {
            sum += count;

            if (sum > most)
            {
                // The error carries the running total at this point: counts of 3, 3 and 4 with a
                // limit of 5 stop at 6.
                failures.Add(new ValidationError(ErrorCodes.MaxMarketCountErrorCode, MaxMarketCountErrorLocKey, sum, most));
                return false;
            }
        }

        return true;
    }
}
