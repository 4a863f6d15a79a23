/*
 * Collects the predicates of those main deck cards that have market restrictions, then checks the
 * market's cards against them. Without a market, or without such a merchant, the rule passes.
 * Cards that the archetypes don't know are logged and take no part on either side.
 */
using vantrel.cards.archetypes;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.attributes;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

/// <summary>In the market there may only be what some merchant of the main deck can fetch.</summary>
public sealed class MarketRestrictionsRule : IComplexDeckRule
{
    public bool Validate(IReadOnlyDictionary<string, IReadOnlyDictionary<ArchetypeID, int>> deck, List<ValidationError> failures)
    {
        // Another rule says that a deck needs cards.
        if (deck.GetValueOrDefault(DeckConstants.GENERAL_PILE) is not { Count: > 0 } cards)
        {
            // The result is false although nothing is added to failures, so callers can't judge by
            // the list alone.
            return false;
        }

        if (deck.GetValueOrDefault(DeckConstants.MARKET_PILE) is not { Count: > 0 } market)
        {
            return true;
        }

        var merchants = find(cards.Keys, "general")
            .Select(static card => card.GetAttribute(VantrelAttributes.MarketRestrictions).Value)
            .OfType<AttributePredicate[]>()
            .ToArray();

        // One merchant's whole array has to match a card, but different cards can rely on
        // different merchants.
        if (merchants.Length == 0
            || find(market.Keys, "market").All(card => Array.Exists(merchants, merchant => AttributePredicateMatcher.MatchesAll(card, merchant))))
        {
            return true;
        }

        failures.Add(new ValidationError(ErrorCodes.MarketRestrictionsErrorCode, MarketRestrictionsErrorLocKey));
        return false;
    }

    /// <summary>
    /// Runs only while the caller enumerates it. All stops at the first card that no merchant
    /// matches, so unknown cards after that aren't logged.
    /// </summary>
    private static IEnumerable<ArchetypeComponent> find(IEnumerable<ArchetypeID> cards, string pile)
    {
        var archetypes = Archetypes.Find();

        foreach (var card in cards)
        {
            if (archetypes.TryGetArchetype(card, out var archetype))
            {
                yield return archetype;
            }
            else
            {
                Log.Error($"Couldn't find archetype {card}, but it is in a deck's {pile} pile.");
            }
        }
    }
}
