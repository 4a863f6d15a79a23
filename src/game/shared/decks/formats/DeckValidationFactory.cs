using vantrel.decks.formats.rules;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.decks.formats;

/// <summary>Makes validators of the rules that the game itself knows.</summary>
public static class DeckValidationFactory
{
    /// <summary>For decks that come as text. They may lack cards, and the player need not own them.</summary>
    public static DeckValidator GetImportValidator()
    {
        var power = new PowerCards();
        power.Update(Archetypes.Find());
        return new DeckValidator(
            [new InstanceRule(DeckConstants.Default.MaxCardInstancesDefault, power.Basic), new DisabledCardsRule()],
            [
                new(DeckConstants.GENERAL_PILE, [new MaxCountRule(DeckConstants.Default.MaxDeckCount)]),
                new(DeckConstants.MARKET_PILE, [new InstanceRule(DeckConstants.Default.MaxCardInstancesMarket, [])]),
            ],
            [new MaxMarketCountRule()]);
    }

    /// <summary>For decks of a format with limits of its own.</summary>
    internal static DeckValidator Make(DeckConstants format, PowerCards power, Collection collection) => make(
        format,
        power,
        format.MinManaRatio,
        format.MaxManaRatio,
        [
            new InstanceRule(format.MaxCardInstancesDefault, power.Basic),
            .. format.RequiredOwned ? [new OwnedRule(collection, power.Basic)] : Array.Empty<IDeckRule>(),
            new DisabledCardsRule(),
        ]);

    /// <summary>For decks of a format for which the server says what cards it allows.</summary>
    internal static DeckValidator Make(AllowedCardsRule allowedCards, PowerCards power, Collection collection) => make(
        DeckConstants.Default,
        power,
        1f / 3,
        2f / 3,
        [new InstanceRule(DeckConstants.Default.MaxCardInstancesDefault, power.Basic), new OwnedRule(collection, power.Basic), allowedCards]);

    private static DeckValidator make(DeckConstants format, PowerCards power, float minRatio, float maxRatio, IDeckRule[] deckRules) => new(
        deckRules,
        [
            new(
                DeckConstants.GENERAL_PILE,
                [new MaxCountRule(format.MaxDeckCount), new MinCountRule(format.MinDeckCount), new ManaRule(minRatio, maxRatio, power.All)]),
            new(DeckConstants.MARKET_PILE, [new InstanceRule(format.MaxCardInstancesMarket, [])]),
        ],
        [new MaxMarketCountRule(), new MarketRestrictionsRule(), new BlackMarketRule()]);
}
