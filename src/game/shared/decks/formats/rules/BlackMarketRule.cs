using vantrel.cards.archetypes;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.switchboard;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

/// <summary>
/// What is in the market may not be in the main deck as well, in whatever version. By the older rules this holds only for decks with
/// cards that say so.
/// </summary>
public sealed class BlackMarketRule : IComplexDeckRule
{
    public bool Validate(IReadOnlyDictionary<string, IReadOnlyDictionary<ArchetypeID, int>> deck, List<ValidationError> failures)
    {
        if ((!Finder.FindOrThrow<FeatureSwitchboard>().GetStatus("newmarketrules")
                && !SpecialDeckRestriction.IsOn(deck.Values.SelectMany(static pile => pile.Keys), "BlackMarket"))
            || deck.GetValueOrDefault(DeckConstants.GENERAL_PILE) is not { Count: > 0 } cards
            || deck.GetValueOrDefault(DeckConstants.MARKET_PILE) is not { Count: > 0 } market)
        {
            return true;
        }

        var (archetypes, families) = (Archetypes.Find(), Finder.FindOrThrow<ArchetypeFamilyUtil>());

        if (!market.Keys.Any(card => !isExempt(card) && families.GetArchetypeFamilySet(card).Any(cards.ContainsKey)))
        {
            return true;
        }

        failures.Add(new ValidationError(ErrorCodes.BlackMarketRestrictionsErrorCode, BlackMarketRestrictionsErrorLocKey));
        return false;

        bool isExempt(ArchetypeID card) =>
            archetypes.TryGetArchetype(card, out var archetype) && archetype.GetAttribute(VantrelAttributes.MarketExempt).Value == true;
    }
}
