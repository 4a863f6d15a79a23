using vantrel.cards;
using vantrel.cards.data;
using vantrel.decks.formats.rules;
using vantrel.decks.model;

namespace vantrel.decks.edit.lists;

/// <summary>A deck as it is built, with what players want to know of it at a glance.</summary>
/// <param name="canRemove">Whether cards can be taken out again.</param>
/// <param name="sources">Its piles.</param>
public sealed class DeckAndSideboardCards(bool canRemove, params ICardSource[] sources) : MultisourceDeckEditList(sources)
{
    /// <summary>How many kinds of cost are told apart; the last has all that cost more.</summary>
    public const int MaximumCost = DeckConstants.MAX_COST_FILTERED + 1;

    private readonly int[] costToCount = new int[MaximumCost];

    public bool CanRemove => canRemove;

    /// <summary>Whether the whole deck lies open in place of its list.</summary>
    public bool Expanded
    {
        get;
        set => change(ref field, value);
    }

    /// <summary>How many cards the market can have beside this deck.</summary>
    public int MaxMarketSize =>
        MaxMarketCountRule.GetMaxMarketSize(GetSourceItems(ArchetypeSourceData.Sources.Deck).Select(static stack => stack.CommonArchetypeID));

    /// <param name="pile">Where they are.</param>
    /// <param name="includeAdvanced">Whether those count that players have to collect.</param>
    public int SingleSourceTotalManaCardCount(ArchetypeSourceData.Sources pile, bool includeAdvanced) => GetSourceItems(pile)
        .Where(stack => typeOf(stack) is { CardType: CardTypes.Power } type && (includeAdvanced || !type.IsAdvancedMana))
        .Sum(static stack => stack.Count);

    /// <summary>How many cards there are of each cost, without power. The same array each time.</summary>
    public IReadOnlyList<int> GetCosts(ArchetypeSourceData.Sources pile)
    {
        Array.Clear(costToCount);

        foreach (var stack in GetSourceItems(pile))
        {
            if (typeOf(stack)?.CardType != CardTypes.Power)
            {
                costToCount[Math.Clamp(stack.RenderComposition.GetOne<CardCostData>().Cost, 0, MaximumCost - 1)] += stack.Count;
            }
        }

        return costToCount;
    }

    public int HighestCostCount(ArchetypeSourceData.Sources pile) => GetCosts(pile).Max();

    /// <summary>The colours that the deck is about, and those of which it has a few cards.</summary>
    public (List<Colors> Main, List<Colors> Partial) GetThresholdColors(bool includePower) => DeckUtil.GetColorsForDeck(
        GetSourceItems(ArchetypeSourceData.Sources.Deck).Select(static stack => KeyValuePair.Create(stack.ActiveArchetype, stack.Count)), includePower);

    public IEnumerable<Colors> GetAllColors()
    {
        var (main, partial) = GetThresholdColors(includePower: false);
        return main.Concat(partial);
    }

    /// <summary>The same piles, for a view that is about this moment's choice of its own.</summary>
    public override DataComponent Clone() => new DeckAndSideboardCards(canRemove, piles);

    private static CardTypeData? typeOf(ArchetypeStack stack) => CardTypeData.Get(stack.RenderComposition);
}
